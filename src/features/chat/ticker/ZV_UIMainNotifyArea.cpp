#include "features/chat/ticker/ZV_UIMainNotifyArea.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UILink.h"
#include "core/Screen.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/nodes/ZVParticleAround.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/nodes/Director.h"
#include "engine/text/Label.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "features/chat/window/ChatText.h"
#include "scene/SceneAccess.h"
#include "scene/hud/HudButton.h"
#include "scene/hud/UILayer_Main.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr int chatTouched = 10;
constexpr int rowCount = 4, rowPriority = -2;
constexpr float rowStep = 30, playerRowDrop = 15;
constexpr int mostLinesOfRow = 3;  // the chat has all of it
constexpr float slideSeconds = 0.1f, blinkSeconds = 1;
constexpr int dimmed = 40;
constexpr Point markAnchor(0.2f, 0.8f);
}  // namespace

ZV_UIMainNotifyArea::ZV_UIMainNotifyArea() : button_(ZVButton::object()), mark_(ZVUIBase::object()) {
    config();
    setAnchorPoint(bottomLeft);
    place(hudButton(button_, this, chatTouched), bottomLeft, getFloatConfig("chat_m"), getFloatConfig("chat_m"), this);
    place(mark_, markAnchor, 0, 0, this)->setVisible(false);
}

ChatTicker* ZV_UIMainNotifyArea::current() {
    const UILayer_Main* hud = currentHud();
    return hud ? hud->getNotifyArea() : nullptr;
}

void ZV_UIMainNotifyArea::config() {
    ChatTicker::config();
    setConstants({{"chat_m", 5}, {"chat_h_margin", 4}, {"chat_v_margin", 6}, {"record_x_s", 5}, {"record_2_y", 18}});
}

void ZV_UIMainNotifyArea::refresh_control_pos() {
    button_->setFrame("ui_chat", "聊天_按钮.png");
    mark_->set_frame("ui_chat", "聊天_感叹号.png");
    mark_->setY(button_->getContentSize().height);
    mark_->stopAllActions();
    mark_->run(RepeatForever::create(
        Sequence::create({FadeTo::create(blinkSeconds, dimmed), FadeTo::create(blinkSeconds, 255)})));
    scalePanel(this);
    showSignal();
    show_record();
}

// The lines

void ZV_UIMainNotifyArea::clear_record() {
    for (ZV_UILink* row : std::exchange(rows_, {})) row->removeFromParent();
}

void ZV_UIMainNotifyArea::show_record() {
    clear_record();
    const Array* lines = ZV_UIMainNotifyCache::_instance()->getCacheMessageWorld();
    const int shown = std::min(lines->count(), rowCount);
    // From the newest upwards: a line that wraps lifts the older ones.
    float y = getFloatConfig("record_2_y") + rowStep * float(rowCount - shown);
    for (int age = 1; age <= shown; ++age) {
        addRow(lines->at(lines->count() - age), y);
        y = std::max(y + rowStep, rows_.back()->boundingBox().maxY());
    }
    if (isAway_) hide();  // the lines may stand higher now
}

void ZV_UIMainNotifyArea::addRow(Object* line, float y) {
    const float x = button_->getX() + button_->getContentSize().width + getFloatConfig("record_x_s");
    ZV_UILink* text = rows_.emplace_back(place(Outlined<ZV_UILink>::object(), bottomLeft, x, y, this, -1));

    const std::string url = textOf(line, "url");
    text->setUrl(url);
    text->setTouchPriority(rowPriority);
    text->setEnableTouch(isWebAddress(url));

    const float widest = Director::getWindowSize().width / 2 / uiScale();
    if (isSystemLine(line)) {
        text->showRichText(systemMarkup(line));
        // A short line keeps its own width: a link takes touches no further than its words.
        if (text->getContentSize().width <= widest) return;
        text->setFixedWidth(widest);
        text->generate();
    } else {
        text->setFixedWidth(widest);
        text->setY(y - playerRowDrop);
        addSpeaker(text, line);
        text->addText("：" + shownMessage(textOf(line, "message")) + "\n");
        text->generate();
    }
    const float most = float(mostLinesOfRow) * label("")->getContentSize().height;
    if (text->getContentSize().height <= most + playerRowDrop) return;
    text->setPictureRect({0, 0, text->getContentSize().width, most});
    text->setY(y);
}

// Something to read

void ZV_UIMainNotifyArea::show_particle(bool show) {
    if (std::exchange(hasUnread_, show) != show) showSignal();
}

void ZV_UIMainNotifyArea::showSignal() {
    mark_->setVisible(hasUnread_);
    ZVParticleAround::removeParticleAround(button_);
    if (hasUnread_)
        ZVParticleAround::addRoundCircle(button_, getFloatConfig("chat_h_margin"), getFloatConfig("chat_v_margin"));
}

// Out of the menu's way

void ZV_UIMainNotifyArea::show() {
    isAway_ = false;
    slideTo(0);
}

void ZV_UIMainNotifyArea::hide() {
    isAway_ = true;
    float top = std::max(button_->boundingBox().maxY(), getFloatConfig("record_2_y") + rowStep * rowCount);
    for (const ZV_UILink* row : rows_) top = std::max(top, row->boundingBox().maxY());
    slideTo(-top * uiScale());
}

void ZV_UIMainNotifyArea::slideTo(float y) {
    stopAllActions();
    run(MoveTo::create(slideSeconds, {0, y}));
}

void ZV_UIMainNotifyArea::ZVOnTouch(Object*, int tag) {
    if (tag == chatTouched) event_chat();
}

void ZV_UIMainNotifyArea::event_chat() {
    openWithBackdrop(panel::chat);
}

}  // namespace Zelvan

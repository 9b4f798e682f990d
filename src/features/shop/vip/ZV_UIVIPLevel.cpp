#include "features/shop/vip/ZV_UIVIPLevel.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/panels/FullScreen.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "features/shop/vip/VipStanding.h"
#include "features/shop/vip/ZV_UIVIPLevelNavBar.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Vip.h"

namespace Zelvan {

namespace {
constexpr int rechargeTouched = 0;
constexpr Color3 cream(250, 250, 200);
constexpr Point standingAt(160, 450), listAt(50, 54);
constexpr float standingSize = 23, barY = 52, rechargeGap = 200, listWidth = 530, listHeight = 312;

ZV_UITextSprite* listText(const std::string& words) {
    auto* text = ZV_UITextSprite::object();
    text->setLayoutWidth(listWidth);
    text->setLineSpacing(0.5f);
    text->addText(words, cream);
    text->generate();
    return text;
}
}  // namespace

ZV_UIVIPLevel::ZV_UIVIPLevel() {
    setContentSize(getVirtualContentSize());
    setAnchorPoint(bottomLeft);
}

ZV_UIVIPLevel::~ZV_UIVIPLevel() = default;

void ZV_UIVIPLevel::config() {
    setConstants({{"progress_w", 400}, {"progress_h", 35}});
}

void ZV_UIVIPLevel::loadUIFace() {
    auto* bar = autoreleased(new ZV_UIVIPLevelNavBar);
    addContent(bar);
    const Size face = getContentSize();
    ZVUIBase* background = picture("ui_vip_level_bg", "VIP等级背景.png");
    place(background, topCenter, face.width / 2, face.height - bar->getHeight(), this);
    figures_ = place(ZVUIBase::object(), bottomLeft, 0, 0, background);
    watch(key::player_ingot, this, [this](int) {
        if (hasHeard(reply::vip::get_player_vip_info)) appearDidFinish();  // he recharges here
    });
    shrinkToScreen(background);
    scalePanel(this);
}

void ZV_UIVIPLevel::appearDidFinish() {
    Module_Vip::_instance()->sendGet_player_vip_info();
}

void ZV_UIVIPLevel::setBlock(CallAction* back) {
    back_ = back;
}

void ZV_UIVIPLevel::onExit() {
    ZVContentPlaneBase::onExit();
    setBlock(nullptr);
}

void ZV_UIVIPLevel::ZVOnTouch(Object*, int tag) {
    if (tag == rechargeTouched) ZVCommonFunctions::open_recharge_dialog();
}

void ZV_UIVIPLevel::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::vip::get_player_vip_info)
        layoutLevelInfo({numOf(reply, "player_vip_level"), numOf(reply, "money_to_next_level")});
}

void ZV_UIVIPLevel::layoutLevelInfo(const VipStanding& standing) {
    figures_->removeAllChildren();
    auto* text = ZV_UITextSprite::object();
    text->addText(standing.levelText(), cream, standingSize);
    text->addText("\n\n\n");  // room for the bar
    text->addText(standing.goalText(), orange, standingSize);
    text->generate();
    place(text, centerLeft, standingAt.x, standingAt.y, figures_);
    addProgress(standing, text);
    addVipPlane(standing);
}

void ZV_UIVIPLevel::addProgress(const VipStanding& standing, Node* parent) {
    const Size size(getFloatConfig("progress_w"), getFloatConfig("progress_h"));
    ZVProgressBar* bar = place(ZVProgressBar::getBlueProgressBar(), centerLeft, 0, barY, parent);
    bar->setContentSize(size);
    bar->setProgress(standing.progress());
    if (!standing.isTop()) place(richText(standing.progressText()), center, size.width / 2, size.height / 2, bar);
    place(bigButton("", this, rechargeTouched), center, size.width + rechargeGap, barY, parent)->setString("充值", 25);
}

void ZV_UIVIPLevel::addVipPlane(const VipStanding& standing) {
    RowList rows(place(rowScroll({listWidth, listHeight}), bottomLeft, listAt.x, listAt.y, figures_));
    for (int level = standing.nextLevel(); level >= 1; --level) {
        rows.add(listText(standing.headingOf(level)));
        rows.add(listText(VipStanding::privilegesOf(level)));
    }
    rows.done();
}

}  // namespace Zelvan

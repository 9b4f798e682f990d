#include "features/chat/flowers/ZV_UIFlowerRecord.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/flowers/FlowerRows.h"
#include "features/chat/window/ChatText.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Send_flower.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
using namespace flowers;

constexpr int numberRun = 1, viewTimer = 1;
constexpr float viewDelay = 0.2f, textWidth = 300;
constexpr Color3 totalColour(209, 170, 115), viewColour(55, 151, 227);

// Today and the five days before have a header each; all that is older shares one.
int dayGroupOf(long long age) {
    constexpr int secondsADay = 86400, longAgo = 6;
    return int(std::clamp<long long>(age / secondsADay, 0, longAgo));
}

ZV_UITextSprite* recordLine(Object* gift) {
    auto* line = ZV_UITextSprite::object();
    line->setFixedWidth(textWidth);
    line->addText(formatText("[%s]", textOf(gift, "nickname").c_str()), nameColour);
    line->addText("：送给你");
    addBouquet(line, gift);
    return line;
}
}  // namespace

void ZV_UIFlowerRecord::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 25}, {"total_x", 57}, {"total_y", 479}, {"view_x", 282}, {"view_y", 479}});
    setConstants({{"display_h", 435}, {"display_y", 464}});
    setConstants({{"cell_h", 56}, {"cell_role_x", 53}, {"cell_role_icon_sz", 44}});
}

void ZV_UIFlowerRecord::loadUIFace() {
    dressNarrowWindow(*this, "鲜花_鲜花记录.png");
    total_ = placeAt(ZV_UITextSprite::object(), centerLeft, "total", this);
    total_->setFixedWidth(textWidth);
    total_->addText("鲜花总数      ", totalColour);
    total_->addText("", totalColour);
    placeAt(textLink("查看总鲜花榜", viewColour, [this] { event_view(); }), centerLeft, "view", this);

    const float width = getContentSize().width;
    list_ =
        place(rowScroll({width, getFloatConfig("display_h")}), topCenter, width / 2, getFloatConfig("display_y"), this);
    scalePanel(this);
}

void ZV_UIFlowerRecord::appearDidFinish() {
    Module_Send_flower::_instance()->sendPlayer_send_flower_info(box(worldNum(key::main_player_id)));
}

void ZV_UIFlowerRecord::event_view() {
    const auto giveWayToRanking = [] {
        pushPanel(panel::flowerRanking);
        closePanel(panel::flowerRecord);
    };
    after(this, viewDelay, giveWayToRanking, viewTimer);
}

void ZV_UIFlowerRecord::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::send_flower::player_send_flower_info) async_handle_player_send_flower_info(reply);
}

void ZV_UIFlowerRecord::async_handle_player_send_flower_info(Dictionary* reply) {
    if (!isAbout("player_id", worldNum(key::main_player_id)) || !takesFlowers(*this, reply)) return;
    total_->setText(std::to_string(numOf(reply, "total_flower_count")), numberRun);
    total_->generate();

    RowList rows(list_);
    int group = -1;
    for (const Entry& gift : newestGiftsFirst(reply)) {
        const long long age = ageOf(gift.value);
        if (dayGroupOf(age) != group) rows.add(dayHeader(age));
        group = dayGroupOf(age);
        rows.add(underlined(giftRow(*this, list_->getWidth(), gift.value, recordLine(gift.value))));
    }
    rows.done();
}

ZVUIBase* ZV_UIFlowerRecord::dayHeader(long long age) const {
    ZVUIBase* row = emptyRow(list_->getWidth(), getFloatConfig("cell_h"));
    place(label(ZVCommonFunctions::time_text(age)), center, row->getWidth() / 2, row->getHeight() / 2, row);
    return underlined(row);
}

}  // namespace Zelvan

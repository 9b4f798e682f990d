#include "features/fate/hunt/ZV_UIFateNPC.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Tables.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

namespace {
enum Run { nameRun, priceRun };
constexpr Color3 priceColour(214, 206, 54);
}  // namespace

ZV_UIFateNPC::ZV_UIFateNPC()
    : grey_(ZVUIBase::object()),
      coloured_(ZVUIBase::object()),
      summon_(spendButton("召唤", nullptr, 0)),
      text_(ZV_UITextSprite::object()) {
    ZV_UIFateNPC::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    setTouchSize(getContentSize());
    ZV_UIFateNPC::initControls();
}

Dictionary* ZV_UIFateNPC::map_fate_npc(int id) {
    return tableRow("map_fate_npc.plist", id);
}

void ZV_UIFateNPC::config() {
    ZVButton::config();
    setConstants({{"width", 100}, {"height", 154}, {"icon_y", 104}, {"text_y", 12}, {"buy_y", 20}});
}

void ZV_UIFateNPC::initControls() {
    const float middle = getContentSize().width / 2;
    place(grey_, center, middle, getFloatConfig("icon_y"), this);
    place(coloured_, center, middle, getFloatConfig("icon_y"), this)->setVisible(false);
    place(summon_, center, middle, getFloatConfig("buy_y"), this)->setVisible(false);
    text_->addText("");
    text_->addText("", priceColour);
    text_->setAlignment(ZV_UITextSprite::centre);
    place(text_, center, middle, getFloatConfig("text_y"), this);
}

void ZV_UIFateNPC::setFateNPCID(int id) {
    if (id == 0) return;
    id_ = id;
    Dictionary* row = map_fate_npc(id);
    const std::string portrait = textOf(row, memberOf(row, "origin_name") ? "origin_name" : "name");
    if (row) {
        grey_->set_frame("ui_fateshop", portrait + "_黑白.png");
        coloured_->set_frame("ui_fateshop", portrait + "_彩色.png");
    }
    text_->setText(textOf(row, "name") + "\n", nameRun);
    text_->setText(textOf(row, "money") + "铜钱\n", priceRun);
    text_->generate();
}

void ZV_UIFateNPC::setCanBuyTimes(int times, int price) {
    canBuyTimes_ = times;
    buyPrice_ = price;
}

void ZV_UIFateNPC::setStatus(int status) {
    status_ = status;
    standsFor(id_ == 0 ? 0 : 1 + status);  // once he is known, a tap hires or summons him
    coloured_->setVisible(status == present);
    summon_->setVisible(status == absent && canBuyTimes_ != 0);
    text_->setVisible(!summon_->isVisible());
}

}  // namespace Zelvan

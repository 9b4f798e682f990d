#include "features/fate/souls/ZV_UIGetSoulCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/ZV_UIGetSoul.h"
#include "game/SoulText.h"
#include "protocol/Module_Item.h"

namespace Zelvan {

namespace {
constexpr int exchangeTouched = 11;
}

ZV_UIGetSoulCell::ZV_UIGetSoulCell(int soulId) : soulId_(soulId) {
    ZV_UIGetSoulCell::config();
    ZV_UIGetSoulCell::initControls();
}

void ZV_UIGetSoulCell::config() {
    ZVUIBase::config();
    setConstants({{"width", 291}, {"height", 75}, {"icon_bg_x", 37}, {"icon_sz", 67}, {"text_x", 82}});
}

void ZV_UIGetSoulCell::initControls() {
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    const float iconX = getFloatConfig("icon_bg_x"), iconSize = getFloatConfig("icon_sz"), y = getHeight() / 2;
    place(soulFrame(), center, iconX, y, this);
    ZVButton* button =
        pictureButton("ui_fateshop", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", this, exchangeTouched);
    place(button, centerRight, getWidth(), y, this)->setString("兑换", 21);

    Dictionary* kind = SoulText::getSoulItemInfo(soulId_);
    if (!kind) return;
    fitNode(place(soulPicture(kind), center, iconX, y, this), iconSize, iconSize);
    auto* text = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), y, this);
    text->addText(textOf(kind, "name") + "\n", yellow);
    text->addText("天地玉牌6");
    text->generate();
}

void ZV_UIGetSoulCell::ZVOnTouch(Object*, int tag) {
    if (tag == exchangeTouched) event_exchange();
}

void ZV_UIGetSoulCell::event_exchange() const {
    const auto* window = openPanel<ZV_UIGetSoul>(panel::getSoul);
    const int merchant = window ? window->getTownNpcId() : 0;
    if (merchant == 0 || !SoulText::getSoulItemInfo(soulId_)) return;
    askOk("花费6个天地玉牌兑换该灵件？",
          [merchant, soulId = soulId_] { Module_Item::_instance()->sendGet_soul(box(merchant), box(soulId)); });
}

}  // namespace Zelvan

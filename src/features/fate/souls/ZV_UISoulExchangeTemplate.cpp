#include "features/fate/souls/ZV_UISoulExchangeTemplate.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/Watch.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/SoulRules.h"
#include "game/SoulText.h"
#include "protocol/Module_Seal_soul.h"

namespace Zelvan {

namespace {
constexpr int exchangeTouched = 10, columns = 2, separators = 3;
constexpr int stonesPerPosition = 20;  // only shown: the server takes its own price
}  // namespace

void ZV_UISoulExchangeTemplate::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 722}, {"height", 456}, {"sep_y", 350}, {"sep_y_inc", 104}});
    setConstants({{"cell_x", 20}, {"cell_y", 400}, {"cell_x_inc", 358}, {"cell_y_inc", 102}});
    setConstants({{"info_string_x", 10}, {"exchange_btn_delta_x", 120}});
}

void ZV_UISoulExchangeTemplate::loadUIFace() {
    for (int i = 0; i < separators; ++i)
        place(soulSeparator(), bottomCenter, getWidth() / 2,
              getFloatConfig("sep_y") - float(i) * getFloatConfig("sep_y_inc"), this);
    watch(key::tower_key, this, [this](int towerKey) {
        const std::vector<int> souls = soulsOnOffer(towerKey);
        for (; offers_ < int(souls.size()); ++offers_) addOffer(offers_, souls[offers_]);
    });
}

void ZV_UISoulExchangeTemplate::addOffer(int position, int soulId) {
    Dictionary* kind = SoulText::getSoulItemInfo(soulId);
    const Point at = gridPlace(position, columns, {getFloatConfig("cell_x"), getFloatConfig("cell_y")},
                               {getFloatConfig("cell_x_inc"), -getFloatConfig("cell_y_inc")});
    ZVUIBase* cell = place(soulFrame(), centerLeft, at.x, at.y, this);
    const float right = cell->getWidth(), y = cell->getHeight() / 2;
    place(soulPicture(kind), center, right / 2, y, cell);

    auto* text = place(ZV_UITextSprite::object(), centerLeft, right + getFloatConfig("info_string_x"), y, cell);
    text->addText(textOf(kind, "name") + "\n", soulColour(kind));
    text->addText(formatText("灵石 %d", stonesPerPosition * (position + 1)));
    text->generate();
    place(smallButton("兑换", this, exchangeTouched, box(soulId)), centerLeft,
          right + getFloatConfig("exchange_btn_delta_x"), y, cell);
}

void ZV_UISoulExchangeTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag != exchangeTouched) return;
    Module_Seal_soul::_instance()->sendSwap_seal_soul(box(numOf(data)));
}

}  // namespace Zelvan

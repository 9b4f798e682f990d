/*
 * Shows an item's name, description and price above one or two buttons and passes on what the
 * player chooses. loadUIFace gives each button the grid id as its data and a tag of its own;
 * ZVOnTouch gets both back and calls the method for that tag. The two static helpers need no tip,
 * so other windows can share the wording and colours.
 */
#include "game/tips/ZV_NormalTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/ZVCommonFunctions.h"
#include "game/items/BagActions.h"
#include "game/items/ItemTypes.h"

namespace Zelvan {

namespace {
enum { useTouched = 5, dropTouched, sellTouched };
constexpr float roomWithButtons = 80, topMargin = 10;
}  // namespace

void ZV_NormalTipWndTemplate::config() {
    TipBody::config();
    setConstants({{"width", 235}, {"height", 166}, {"delta_w", 20}, {"remove_btn_y", 10}});
}

std::string ZV_NormalTipWndTemplate::parse_info(const std::string& text) {
    // The second group can't hold a comma, so the split falls at the last one: "[1,000金币,Y]" gives
    // the text "1,000金币" and the colour Y.
    return colourMarkup(text, {{"\\[([^\\]]*),([^,\\]]*)\\]", "$2"}});
}

ZV_UITextSprite* ZV_NormalTipWndTemplate::describe(Dictionary* row) {
    ZV_UITextSprite* text = textBlock();
    text->addText(textOf(row, "name") + "\n", ZVCommonFunctions::itemNameColorByQuality(numOf(row, "quality"), 0));
    text->addText(textOf(row, "description") + "\n");
    return text;
}

void ZV_NormalTipWndTemplate::loadUIFace() {
    Dictionary* data = templateData();
    ZV_UITextSprite* text = describe(dictOf(data, "item_info_db"));
    const int price = numOf(dictOf(data, "item_info"), "price");
    if (price > 0) text->addText(formatText("售价 %d铜币\n", price), yellow);
    text->generate();

    const float middle = getFloatConfig("width") / 2, buttonsY = getFloatConfig("remove_btn_y");
    // With a text 100 high the panel is 180 high; the text reaches from 170 down to 70, and the
    // buttons start at 10.
    setContentSize({2 * middle, text->getHeight() + roomWithButtons});
    place(text, topCenter, middle, getContentSize().height - topMargin, this);
    // Two buttons meet at the middle, the first ending where the other begins. If there is no
    // first one, the drop button is centred.
    const ZVButton* first = place(firstButton(), bottomRight, middle, buttonsY, this);
    place(smallButton("丢弃", this, dropTouched, memberOf(data, "grid_id")), first ? bottomLeft : bottomCenter, middle,
          buttonsY, this);
    scalePanel(this);
}

ZVButton* ZV_NormalTipWndTemplate::firstButton() {
    Dictionary* data = templateData();
    Object* grid = memberOf(data, "grid_id");
    if (!boolOf(data, "in_role_bag")) return smallButton("出售", this, sellTouched, grid);
    const int type = numOf(dictOf(data, "item_info_db"), "type_id");
    if (type == itemType::material || type == itemType::rareMaterial) return nullptr;
    // A reel differs in its caption alone: both captions carry the same tag and end in onItemUse.
    const bool isReel = type == itemType::elixirReel || type == itemType::equipmentReel;
    return smallButton(isReel ? "打开" : "使用", this, useTouched, grid);
}

void ZV_NormalTipWndTemplate::ZVOnTouch(Object* data, int tag) {
    const auto gridId = numOf<short>(data);
    if (tag == useTouched) onItemUse(gridId);
    if (tag == dropTouched) onItemDrop(gridId);
    if (tag == sellTouched) onItemSell(gridId);
}

void ZV_NormalTipWndTemplate::onItemUse(short gridId) {
    closeWindow();
    tellBag(boolOf(templateData(), "in_role_bag") ? panel::roleBag : panel::propShop, bagAction::use, gridId);
}

void ZV_NormalTipWndTemplate::onItemDrop(short gridId) {
    // The question may outlive this tip, so the answer keeps a copy of the grid id and no pointer
    // to the tip.
    askOk("确定要丢弃吗？", [gridId] {
        // Which panel is told is decided when the player answers, not when he is asked: the shop
        // if it is open then, otherwise the bag.
        tellBag(findPanel(panel::propShop) ? panel::propShop : panel::roleBag, bagAction::drop, gridId);
    });
}

void ZV_NormalTipWndTemplate::onItemSell(short gridId) {
    closeWindow();
    askToSell(gridId);
}

}  // namespace Zelvan

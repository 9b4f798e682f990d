#include "features/bag/reels/ZV_UIItemFactureReelContent.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVCheckBox.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/UserDefaults.h"
#include "engine/text/Label.h"
#include "features/bag/BagPanels.h"
#include "features/bag/PieceIcon.h"
#include "features/bag/reels/MaterialSource.h"
#include "features/bag/reels/ZV_UIItemFactureReel.h"
#include "game/ItemRules.h"
#include "game/ZVCommonFunctions.h"
#include "game/items/ItemTypes.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum Touched { materialTouched, keepLevelTouched };
constexpr char keepLevelSetting[] = "keepeqlvl.ZV_UIItemFactureReelContent";
constexpr float materialTextWidth = 200;
constexpr Color3 brown(150, 110, 60);

bool byItemId(Object* a, Object* b) {
    return numOf(a, "item_id") < numOf(b, "item_id");
}
}  // namespace

ZV_UIItemFactureReelContent::ZV_UIItemFactureReelContent(int reelType, int needEqItemId)
    : reelType_(reelType), needEqItemId_(needEqItemId) {
    config();
}

bool ZV_UIItemFactureReelContent::keepsLevel() {
    return UserDefaults::getBool(keepLevelSetting);
}

void ZV_UIItemFactureReelContent::setKeepsLevel(bool keepsLevel) {
    UserDefaults::setBool(keepLevelSetting, keepsLevel);
    UserDefaults::flush();
}

void ZV_UIItemFactureReelContent::config() {
    setConstants({{"grid_wh", 65}, {"product_x", 218}, {"product_y", 307}, {"product_intro_y", 142}});
    setConstants({{"scroll_w", 419}, {"scroll_h", 398}, {"scroll_x", 448}, {"scroll_y", 23}});
    setConstants({{"cell_h", 92}, {"cell_button_x", 66}, {"cell_desc_x", 136}});
    setConstants({{"checkbox_keep_lvl_x", 88}, {"checkbox_keep_lvl_y", 40}});
}

// The face

void ZV_UIItemFactureReelContent::loadUIFace() {
    if (reelType_ == itemType::equipmentReel) {
        setBackground("ui_item_facture_reel", "物品卷轴背景.png");
        addKeepLevelBox();
    } else {
        setBackground("ui_itemelixir_facture_reel", "丹药卷轴底图.png");
    }

    const float x = getFloatConfig("product_x"), size = getFloatConfig("grid_wh");
    product_ = place(picture("ui_common", "道具预览图.png"), center, x, getFloatConfig("product_y"), this);
    fitNode(product_, size, size);
    productText_ = place(ZV_UITextSprite::object(), topCenter, x, getFloatConfig("product_intro_y"), this);
    productText_->setAlignment(ZV_UITextSprite::centre);

    materials_ = placeAt(ZVScroll::object(), bottomLeft, "scroll", this);
    materials_->setFlipV(true);
    materials_->setContentSize({getFloatConfig("scroll_w"), getFloatConfig("scroll_h")});
}

void ZV_UIItemFactureReelContent::addKeepLevelBox() {
    const Point at(getFloatConfig("checkbox_keep_lvl_x"), getFloatConfig("checkbox_keep_lvl_y"));
    keepLevel_ = place(ZVCheckBox::object(), center, at.x, at.y, this);
    keepLevel_->setFrame("ui_common", "勾选框.png", "勾选框发光.png", "确认勾.png");
    keepLevel_->setIs_ticked(keepsLevel());
    keepLevel_->bindOnTouchWithTarget(this, nullptr, keepLevelTouched);
    touchWithCaption(keepLevel_,
                     place(label("花费50元宝保留强化等级"), centerLeft, at.x + keepLevel_->getWidth() / 2, at.y, this));
}

// The recipe

bool ZV_UIItemFactureReelContent::initContentPlane(Dictionary* recipe, int roleJob) {
    showProduct(recipe, roleJob);
    bool hasAll = true;
    RowList rows(materials_);
    for (const Entry& material : sortedEntries(dictOf(recipe, "require_items"), byItemId)) {
        if (!itemRow(numOf(material.value, "item_id"))) continue;
        if (owned(material.value) < numOf(material.value, "item_number")) hasAll = false;
        rows.add(materialRow(material.value, numOf(recipe, "gold_oil_id")));
    }
    rows.done(RowList::LastOnTop);
    return hasAll;
}

void ZV_UIItemFactureReelContent::showProduct(Dictionary* recipe, int roleJob) {
    Dictionary* item = itemRow(numOf(recipe, "product_id"));
    productText_->setVisible(item);
    if (!item) return;
    const float scale = numOf<float>(item, "scale");
    showPieceIcon(product_, item);
    product_->setScale(scale > 0 ? scale : 1);

    const int level = numOf(recipe, "product_level"), oil = numOf(recipe, "gold_oil_id");
    productText_->removeAllText();
    productText_->addText(textOf(item, "name") + "\n", pieceColour(item, oil));
    productText_->addText(formatText("强化等级 %s\n", ZVCommonFunctions::getEqLevelStringByLv(level).c_str()));
    for (Object* line : *ZVCommonFunctions::getEqInfoByItemDBInfo(item, level, oil, shownJobOfItem(item, roleJob)))
        productText_->addText(textOf(line) + "\n");
    productText_->generate();

    // A long text rises, clear of the box.
    const float floor = keepLevel_ ? keepLevel_->boundingBox().maxY() : 0;
    productText_->setY(std::max(getFloatConfig("product_intro_y"), floor + productText_->getHeight()));
}

int ZV_UIItemFactureReelContent::owned(Object* material) const {
    return numOf(material, "item_id") == needEqItemId_ ? 1 : numOf(material, "player_item_number");
}

ZVUIBase* ZV_UIItemFactureReelContent::materialRow(Object* material, int goldOilId) {
    Dictionary* item = itemRow(numOf(material, "item_id"));
    const std::optional<MaterialSource> source = sourceOfMaterial(material);
    const Size size(getFloatConfig("scroll_w"), getFloatConfig("cell_h"));
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize(size);
    place(picture("ui_common2", "制作卷轴_分割线.png"), bottomCenter, size.width / 2, 0, row);

    ZVButton* frame = place(pictureButton("ui_common2", "制作卷轴_物品框.png", nullptr, 0), center,
                            getFloatConfig("cell_button_x"), size.height / 2, row);
    if (source) frame->bindOnTouchWithTarget(this, box(source->mission), materialTouched);
    showPieceIcon(place(ZVUIBase::object(), center, frame->getWidth() / 2, frame->getHeight() / 2, frame), item);

    const int need = numOf(material, "item_number"), have = std::min(owned(material), need);
    ZV_UITextSprite* text =
        place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("cell_desc_x"), size.height / 2, row);
    text->setFixedWidth(materialTextWidth);
    text->addText(textOf(item, "name"), pieceColour(item, goldOilId));
    text->addText(formatText(" %d/%d\n", have, need), have < need ? white : green);
    if (source) text->addText(source->text, brown);
    text->generate();
    return row;
}

// Touches

void ZV_UIItemFactureReelContent::ZVOnTouch(Object* data, int tag) {
    if (tag == materialTouched) goToMaterial(textOf(data));
    if (tag == keepLevelTouched) onTouchKeepEQLvl();
}

// The server prices the recipe anew.
void ZV_UIItemFactureReelContent::onTouchKeepEQLvl() {
    setKeepsLevel(!keepsLevel());
    keepLevel_->setIs_ticked(keepsLevel());
    if (auto* window = openPanel<ZV_UIItemFactureReel>(panel::itemFactureReel)) window->refresh();
}

}  // namespace Zelvan

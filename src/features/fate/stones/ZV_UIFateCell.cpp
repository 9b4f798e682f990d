#include "features/fate/stones/ZV_UIFateCell.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animation.h"
#include "engine/actions/RepeatForever.h"
#include "features/fate/stones/FateTables.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr float pictureScale = 2, touchScale = 1.2f, frameSeconds = 0.1f;
constexpr float labelSize = 19, labelWidth = 120, labelSpacing = -3;

Animate* animationOf(const std::string& plist) {
    Animation* animation = ZVRoleHelper::_instance()->createAnimationWithPlistNew(plist, true);
    if (animation) animation->setDelay(frameSeconds);
    return Animate::create(animation);
}

Dictionary* tipData(Dictionary* stoneRecord, Dictionary* row, const Color3& colour) {
    const FateStone stone(stoneRecord);
    Dictionary* data = record({{"class_player_fate", stoneRecord},
                               {"fate_name", box(stone.name)},
                               {"fate_color", box<long long>(stone.colour)},
                               {"fate_quality", box(stone.quality)},
                               {"fate_description", row->get("description")},
                               {"fate_description2", row->get("description2")},
                               {"fate_type", row->get("type")},
                               {"fate_type2", row->get("type2")},
                               {"property_color", box<unsigned>(colour.r << 16 | colour.g << 8 | colour.b)}});
    for (const char* name : {"fate_level", "fate_level2", "actived_fate_id", "actived_fate_id2", "require_level"})
        if (Object* value = row->get(name)) data->set(value, name);
    return data;
}
}  // namespace

ZV_UIFateCell::ZV_UIFateCell()
    : bg_(ZVButton::object()), picture_(ZVUIBase::object()), label_(ZV_UITextSprite::object()) {
    ZV_UIFateCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    ZV_UIFateCell::initControls();
}

ZV_UIFateCell* ZV_UIFateCell::object() {
    return autoreleased(new ZV_UIFateCell);
}

void ZV_UIFateCell::config() {
    ZV_UIDragDropObject::config();
    setConstants({{"width", 104}, {"height", 104}, {"desc_y", 6}});
}

void ZV_UIFateCell::initControls() {
    const Size face = getContentSize();
    bg_->setContentSize(face);
    bg_->setTouchScale(touchScale, touchScale);
    bg_->setEnableTouch(false);
    placeInMiddle(bg_, this);
    placeInMiddle(picture_, this)->setScale(pictureScale);
    label_->setFontSize(labelSize);
    label_->setFixedWidth(labelWidth);
    label_->setAlignment(ZV_UITextSprite::centre);
    label_->setLineSpacing(labelSpacing);
    place(label_, center, face.width / 2, getFloatConfig("desc_y"), this);
}

void ZV_UIFateCell::setPlace(e_DragDropType area, int number) {
    area_ = area;
    place_ = number;
}

void ZV_UIFateCell::showDesc(bool visible) {
    label_->setVisible(visible);
}

// What it shows

void ZV_UIFateCell::set_class_player_fate(Dictionary* record) {
    if (record && record_ == record) return;
    record_ = record;
    const FateStone shown = stone();
    Dictionary* row = shown.kind != 0 ? FateTables::kind(FateStone::plainKind(shown.kind)) : nullptr;
    picture_->stopAllActions();
    if (row)
        showStone(shown, row);
    else
        showNothing();
    state_ = row ? filled : empty;
    bg_->setEnableTouch(state_ == filled);
    if (seal_) seal_->setVisible(false);
}

void ZV_UIFateCell::showStone(const FateStone& stone, Dictionary* row) {
    if (Animate* shimmer = animationOf(textOf(row, "plist"))) picture_->run(RepeatForever::create(shimmer));
    label_->removeAllText();
    label_->addText(stone.name, colourOf(stone.colour));
    if (stone.level != 0) label_->addText(formatText("\nLv.%d", stone.level), colourOf(stone.colour));
    label_->generate();
}

void ZV_UIFateCell::showNothing() {
    picture_->setDisplayFrame(nullptr);
    label_->removeAllText();
    label_->setDisplayFrame(nullptr);
}

void ZV_UIFateCell::setSeal() {
    if (state_ == sealed) return;
    set_class_player_fate(nullptr);
    state_ = sealed;
    if (!seal_) seal_ = placeInMiddle(picture("ui_fatebag", "命格_单元格_封.png"), this);
    seal_->setVisible(true);
}

void ZV_UIFateCell::addActivation(Dictionary* info) {
    if (!record_) return;
    record_ = Ref<Dictionary>::adopt(record_->copy());
    for (const char* name : {"need_actived", "wear_level", "actived_fate"})
        if (Object* value = memberOf(info, name)) record_->set(value, name);
}

// What it tells the player

bool ZV_UIFateCell::checkFateCanMerge(const ZV_UIFateCell* dragged, const ZV_UIFateCell* target) {
    const std::string refusal = mergeRefusal(dragged->stone(), target->stone());
    if (!refusal.empty()) showHint(refusal);
    return refusal.empty();
}

void ZV_UIFateCell::showTip(const ZV_UIFateCell* cell, const Color3& colour) {
    const int kind = cell && cell->getParent() ? cell->stone().kind : 0;
    Dictionary* row = kind != 0 ? FateTables::kind(kind) : nullptr;
    if (!row) return;
    const Point at = cell->getParent()->toWorld(cell->getPosition());
    openTip(panel::fateTipWndTemplate, tipData(cell->getRecord(), row, colour), &at);
}

}  // namespace Zelvan

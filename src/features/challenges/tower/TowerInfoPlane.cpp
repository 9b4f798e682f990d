#include "features/challenges/tower/TowerInfoPlane.h"

#include "UI/Build.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"
#include "engine/text/Label.h"
#include "game/SoulText.h"
#include "game/ZVCommonFunctions.h"

#include <ranges>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_towercommon";
constexpr int boxTouched = 10;
enum SaleBox { blueBox, allBox };
constexpr float captionX = 25, valueX = 125, titleY = 468, realmY = 420, firstRowY = 364, rowStep = 36;
constexpr float dropsY = 256, dropSpacing = 4, saleY = 157, saleStep = 55, boxGap = 3;
}  // namespace

TowerInfoPlane::TowerInfoPlane() {
    set_frame(sheet, "右边信息背景.png");
    const float middle = getContentSize().width / 2;
    place(picture(sheet, "文字_六道轮回之.png"), center, middle, titleY, this);
    realmTitle_ = place(ZVUIBase::object(), center, middle, realmY, this);

    floor_ = addRow(0, "当前位置", "第1层");
    monster_ = addRow(1, "当前怪物", "未知");
    soulBag_ = addRow(2, "封灵背包", "0");
    place(label("挑战奖励"), centerLeft, captionX, dropsY, this);
    drops_ = place(ZV_UITextSprite::object(), topLeft, valueX, dropsY, this);
    drops_->setLineSpacing(dropSpacing);

    place(label("自动售出"), centerLeft, captionX, saleY, this);
    saleBoxes_ = {addSaleBox(blueBox, "蓝色灵件"), addSaleBox(allBox, "所有灵件")};
}

Label* TowerInfoPlane::addRow(int row, const char* caption, const char* value) {
    const float y = firstRowY - rowStep * row;
    place(label(caption), centerLeft, captionX, y, this);
    return place(label(value), centerLeft, valueX, y, this);
}

ZVOption* TowerInfoPlane::addSaleBox(int index, const char* caption) {
    ZVOption* option = place(ZVOption::object(), centerLeft, valueX, saleY - saleStep * index, this);
    option->setFrame("ui_common", "勾选框.png", "勾选框选中.png");
    option->setSelCanTouch(true);
    option->bindOnTouchWithTarget(this, box(index), boxTouched);
    touchWithCaption(option,
                     place(label(caption), centerLeft, option->getWidth() + boxGap, option->getHeight() / 2, option));
    return option;
}

void TowerInfoPlane::showRealm(const std::string& name) {
    realmTitle_->set_frame(sheet, formatText("文字_%s.png", name.c_str()));
}

void TowerInfoPlane::showFloor(int floor, Dictionary* entry, int freeSoulSlots) {
    floor_->setString(formatText("第%d层", floor));
    soulBag_->setString(std::to_string(freeSoulSlots));
    if (const std::string name = textOf(entry, "monster_name"); !name.empty()) monster_->setString(name);
    showDrops(entry);
}

// There is room for two lines: the experience has one only beside a single soul.
void TowerInfoPlane::showDrops(Dictionary* entry) {
    std::vector<int> souls;
    if (const Array* drops = arrayOf(entry, "dropitem"))
        for (Object* drop : *drops) souls.push_back(numOf(drop, "soul_id"));
    drops_->removeAllText();
    for (const int id : souls | std::views::reverse) addSoulName(drops_, SoulText::getSoulItemInfo(id), " (概率)\n");
    const int experience = numOf(entry, "award_experience");
    if (experience != 0 && souls.size() == 1) drops_->addText(formatText("经验+%d", experience), green);
    drops_->generate();
}

void TowerInfoPlane::addSoulName(ZV_UITextSprite* text, Dictionary* soul, const std::string& ending) {
    if (!soul) return;
    text->addText(textOf(soul, "name") + ending,
                  ZVCommonFunctions::soulNameColorByQuality(numOf(soul, "soul_quality_id")));
}

bool TowerInfoPlane::sellsBlue() const {
    return !saleBoxes_[blueBox]->getStateNormal() || sellsAll();
}

bool TowerInfoPlane::sellsAll() const {
    return !saleBoxes_[allBox]->getStateNormal();
}

void TowerInfoPlane::ZVOnTouch(Object* data, int tag) {
    if (tag == boxTouched) onTouchCheckBox(numOf(data));
}

void TowerInfoPlane::onTouchCheckBox(int index) {
    ZVOption* other = saleBoxes_[index == blueBox ? allBox : blueBox];
    if (!other->getStateNormal()) other->switchState();
}

}  // namespace Zelvan

#include "features/fate/souls/SoulLooks.h"

#include "UI/Build.h"
#include "UI/widgets/SheetFrame.h"
#include "UI/widgets/ZVUIBase.h"
#include "features/fate/souls/SoulRules.h"
#include "game/SoulText.h"

namespace Zelvan {

namespace {
constexpr int firstStarTag = 500;
constexpr float starStep = 10;
}  // namespace

ZVUIBase* soulPicture(Dictionary* kind) {
    const std::string sheet = soulSheet(kind);
    return kind ? picture(sheet, onlyFrameOf(sheet)) : ZVUIBase::object();
}

ZVUIBase* soulFrame() {
    return picture("ui_fateshop", "命格兑换_命格单元格.png");
}

ZVUIBase* soulSeparator() {
    return picture("ui_fateshop", "命格兑换_分割线.png");
}

void addStarIcon(ZVUIBase* cell) {
    const Size size = cell->getContentSize();
    for (int i = 0; i < SoulText::linesPerSoul; ++i) {
        ZVUIBase* star = place(picture("ui_soulcommon", "五角星.png"), topRight, size.width - starStep * float(i),
                               size.height, cell);
        star->setTag(firstStarTag + i);
        star->setVisible(false);
    }
}

void setStar(ZVUIBase* cell, Dictionary* soul) {
    for (int i = 0; i < SoulText::linesPerSoul; ++i)
        if (Node* star = cell->childByTag(firstStarTag + i)) star->setVisible(hasLine(soul, i + 1));
}

}  // namespace Zelvan

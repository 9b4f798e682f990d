#include "features/fate/souls/ZV_UISoulBatchResultsTemplate.h"

#include "UI/Build.h"
#include "UI/controls/ZVOption.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/SoulRules.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

namespace {
constexpr int rowTouched = 10, lastPlainColour = 2;
constexpr float rowHeight = 65, radioX = 65, radioDrop = 55;
constexpr float thumbGap = 40, lineStep = 265, textGap = 10, textWidth = 200;
constexpr Point touchCorner(-20, -10);
}  // namespace

void ZV_UISoulBatchResultsTemplate::loadUIFace() {
    setContentSize({width, height});
    for (int number = 1; number <= rows; ++number) addRow(number);
}

void ZV_UISoulBatchResultsTemplate::addRow(int number) {
    Row& row = rows_[number - 1];
    const float top = height - float(number - 1) * rowHeight;
    place(soulSeparator(), bottomCenter, width / 2, top, this);
    row.frame = place(picture("ui_common", "批量习炼选中框.png"), topCenter, width / 2, top, this);
    row.frame->setVisible(false);

    row.radio = place(ZVOption::object(), bottomCenter, radioX, top - radioDrop, this);
    row.radio->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
    row.radio->setTouchArea({touchCorner, row.frame->getContentSize()});
    row.radio->bindOnTouchWithTarget(this, box(number), rowTouched);
    row.radio->setVisible(false);

    const Size radio = row.radio->getContentSize();
    for (int i = 0; i < SoulText::linesPerSoul; ++i) {
        const float x = radio.width + thumbGap + float(i) * lineStep, y = radio.height / 2;
        row.thumbs[i] = place(picture("ui_common", "大拇指.png"), center, x, y, row.radio);
        row.texts[i] =
            place(ZV_UITextSprite::object(), centerLeft, x + row.thumbs[i]->getWidth() / 2 + textGap, y, row.radio);
        row.texts[i]->setFixedWidth(textWidth);
    }
}

void ZV_UISoulBatchResultsTemplate::refreshAttrs(int number, Dictionary* result) {
    const Row& row = rows_.at(number - 1);
    Dictionary* kind = kindOfSoul(result);
    row.radio->setVisible(kind != nullptr);
    for (int i = 0; i < SoulText::linesPerSoul; ++i) {
        const auto line = SoulText::lineOf(result, i + 1, soulQuality(kind));
        row.thumbs[i]->setVisible(line && line->colorId > lastPlainColour);
        row.texts[i]->removeAllText();
        if (line) row.texts[i]->addText(line->text, ZVCommonFunctions::soulNameColorByQuality(line->colorId));
        row.texts[i]->generate();
    }
}

void ZV_UISoulBatchResultsTemplate::selOption(int number) {
    chosen_ = 0;
    for (int i = 1; i <= rows; ++i) {
        const Row& row = rows_[i - 1];
        const bool isChosen = i == number && row.radio->isVisible();
        if (isChosen) chosen_ = i;
        if (row.radio->getStateNormal() == isChosen) row.radio->switchState();
        row.frame->setVisible(isChosen);
    }
}

void ZV_UISoulBatchResultsTemplate::ZVOnTouch(Object* data, int tag) {
    if (tag != rowTouched) return;
    selOption(numOf(data));
    if (chosenByPlayer_) chosenByPlayer_();
}

}  // namespace Zelvan

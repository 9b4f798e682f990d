// Five results of a batch of rerolls, one a row, of which the player may choose one.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "game/SoulText.h"

#include <array>
#include <functional>

namespace Zelvan {

class ZVOption;
class ZV_UITextSprite;

class ZV_UISoulBatchResultsTemplate : public ZVContentPlaneBase {
public:
    static constexpr int rows = 5;
    static constexpr float width = 886, height = 334;

    // Rows count from 1.
    void refreshAttrs(int row, Dictionary* result);   // null, or a soul that the table lacks, hides the row
    void selOption(int row);                          // 0, or a hidden one: none
    int getCurrentOption() const { return chosen_; }  // 0: none
    void bindChosen(std::function<void()> touched) { chosenByPlayer_ = std::move(touched); }

    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    struct Row {
        ZVOption* radio = nullptr;  // it carries the texts and thumbs
        ZVUIBase* frame = nullptr;
        std::array<ZV_UITextSprite*, SoulText::linesPerSoul> texts{};
        std::array<ZVUIBase*, SoulText::linesPerSoul> thumbs{};
    };
    void addRow(int number);

    std::array<Row, rows> rows_;
    int chosen_ = 0;
    std::function<void()> chosenByPlayer_;
};

}  // namespace Zelvan

#include "features/faction/common/FactionFaces.h"

#include "UI/controls/ZVOption.h"
#include "core/ForeignTexts.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
constexpr std::size_t longestFact = 200;  // bytes; other players write some of them
}

void addHeadings(ZVUIBase* panel, const Color3& color, std::initializer_list<Heading> headings) {
    for (const Heading& heading : headings) placeAt(label(heading.text, 21, color), center, heading.place, panel);
}

ZVButton* wordsButton(const std::string& words, const Color3& color, float reach, ZVTouchSelector* target, int tag) {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->addText(words, color);
    text->generate();
    ZVButton* button = blankButton({text->getWidth() * reach, text->getHeight() * reach}, target, tag);
    placeInMiddle(text, button);
    return button;
}

ZVOption* optionButton(const char* sheet, const char* frame, const char* selectedFrame, ZVTouchSelector* target,
                       int tag, int index) {
    ZVOption* option = ZVOption::object();
    option->setFrame(sheet, frame, selectedFrame);
    option->bindOnTouchWithTarget(target, box(index), tag);
    option->setTag(index);
    return option;
}

ZVOption* factionTab(const std::string& caption, ZVTouchSelector* target, int tag, int index) {
    ZVOption* tab = optionButton("ui_faction", "帮派tab_未选中.png", "帮派tab_选中.png", target, tag, index);
    tab->setString(caption, 21);
    return tab;
}

ZV_UITextSprite* factSheet(std::initializer_list<const char*> captions, const Color3& color, float width,
                           float spacing) {
    ZV_UITextSprite* sheet = ZV_UITextSprite::object();
    sheet->setFixedWidth(width);
    sheet->setLineSpacing(spacing);
    for (const char* caption : captions) {
        sheet->addText(caption, color);
        sheet->addText("");
    }
    return sheet;
}

void showFacts(ZV_UITextSprite* sheet, std::initializer_list<std::string> facts) {
    for (int run = 1; const std::string& fact : facts) {
        sheet->setText(inOneLine(fact, longestFact), run);
        run += 2;
    }
    sheet->generate();
}

}  // namespace Zelvan

// The words with which the faction's pages build their faces.
#pragma once

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "engine/text/Label.h"

namespace Zelvan {

class ZVOption;

inline constexpr Color3 headingInk(242, 151, 0);

// Adds the node in the middle of the parent's width, at the height that the constant names.
template <class T>
T* placeMidway(T* node, const Point& anchor, const char* y, ZVUIBase* parent, int zOrder = 0) {
    return place(node, anchor, parent->getContentSize().width / 2, parent->getFloatConfig(y), parent, zOrder);
}

struct Heading {
    const char *text, *place;
};
void addHeadings(ZVUIBase* panel, const Color3& color, std::initializer_list<Heading> headings);

// A button of nothing but words, `reach` times as wide and high as they are.
ZVButton* wordsButton(const std::string& words, const Color3& color, float reach, ZVTouchSelector* target, int tag);

// Options tell their target their index.
ZVOption* optionButton(const char* sheet, const char* frame, const char* selectedFrame, ZVTouchSelector* target,
                       int tag, int index);
ZVOption* factionTab(const std::string& caption, ZVTouchSelector* target, int tag, int index);

// Facts under each other, each behind its caption; showFacts tells them in the same order.
ZV_UITextSprite* factSheet(std::initializer_list<const char*> captions, const Color3& color, float width,
                           float spacing);
void showFacts(ZV_UITextSprite* sheet, std::initializer_list<std::string> facts);

}  // namespace Zelvan

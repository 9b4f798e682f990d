// The words with which panels build their faces.
//
//     usesLeft_ = place(label("", 42, green), center, getContentSize().width / 2, getFloatConfig("uses_y"), this);
#pragma once

#include "UI/widgets/SheetFrame.h"
#include "engine/geometry/Color3.h"
#include "engine/geometry/Point.h"
#include "engine/geometry/Size.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
class Label;
class Node;
class Object;
struct KeyboardInfo;
}  // namespace engine

namespace Zelvan {

class ZVButton;
class ZVTouchSelector;
class ZVUIBase;
class ZV_UILink;

// Anchors.
inline constexpr Point bottomLeft(0, 0), bottomCenter(0.5f, 0), bottomRight(1, 0);
inline constexpr Point centerLeft(0, 0.5f), center(0.5f, 0.5f), centerRight(1, 0.5f);
inline constexpr Point topLeft(0, 1), topCenter(0.5f, 1), topRight(1, 1);

inline constexpr Color3 white(255, 255, 255), green(0, 255, 0), yellow(255, 255, 0);
inline constexpr Color3 orange(255, 127, 0), red(255, 0, 0);
// Of 0xRRGGBB, as texts and tables have it.
constexpr Color3 colourOf(unsigned rgb) {
    return {int(rgb >> 16 & 255), int(rgb >> 8 & 255), int(rgb & 255)};
}

// Placing. Every word skips a null node.

void placeNode(Node* node, const Point& anchor, const Point& at, Node* parent, int zOrder);
// Adds the node to the parent with its anchor at x, y, and returns it.
template <class T>
T* place(T* node, const Point& anchor, float x, float y, Node* parent, int zOrder = 0) {
    placeNode(node, anchor, {x, y}, parent, zOrder);
    return node;
}
// Labels and buttons also where their headers aren't needed.
Label* place(Label* node, const Point& anchor, float x, float y, Node* parent, int zOrder = 0);
ZVButton* place(ZVButton* node, const Point& anchor, float x, float y, Node* parent, int zOrder = 0);

// Side by side from x = start; hidden nodes take no room. Returns where the last one ends.
float rowOf(const std::vector<Node*>& nodes, float start, float gap);

// The place of the i-th cell in lines of so many, e.g. {110, -120} apart.
enum class GridOrder { RowFirst, ColumnFirst, Serpentine };  // Serpentine: every second row runs back
Point gridPlace(int i, int perLine, const Point& origin, const Point& step, GridOrder order = GridOrder::RowFirst);

// Scales the node to this size, each axis on its own. Nothing happens to a node without a size.
void fitNode(Node* node, float width, float height);

// Making.

ZVUIBase* picture(const std::string& sheet, const std::string& frame);  // an empty widget without that picture
SpriteFrame* pictureFrame(const std::string& name);                     // of a picture that has a sheet to itself
Label* label(const std::string& text, float fontSize = 21, const Color3& color = white);

// The common buttons. The target gets ZVOnTouch(data, tag).
ZVButton* smallButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data = nullptr);
ZVButton* bigButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data = nullptr);
ZVButton* spendButton(const std::string& caption, ZVTouchSelector* target, int tag, Object* data = nullptr);
ZVButton* backButton(ZVTouchSelector* target, int tag);

// A button with pictures of its own, the second for the pressed look; setString gives it a caption.
ZVButton* pictureButton(const std::string& sheet, const std::string& frame, const std::string& pressedFrame,
                        ZVTouchSelector* target, int tag, Object* data = nullptr);
ZVButton* pictureButton(const std::string& sheet, const std::string& frame, ZVTouchSelector* target, int tag,
                        Object* data = nullptr);
// One without any, to lay over a cell, a figure or a text.
ZVButton* blankButton(const Size& size, ZVTouchSelector* target, int tag, Object* data = nullptr);

// A text to touch, drawn already. The closure may name the panel in which the link stands.
ZV_UILink* textLink(const std::string& text, const Color3& color, std::function<void()> touched, float fontSize = 21);
ZV_UILink* underlinedLink(const std::string& text, const Color3& color, std::function<void()> touched,
                          float fontSize = 21);

// Changing.

void growTouchArea(ZVButton* button, float factor = 2);      // around its middle
void touchWithCaption(ZVButton* mark, const Node* caption);  // the words on a mark's right take touches too
// Of a group of buttons only this one has the selected look; null: none.
void selectOnly(const std::vector<ZVButton*>& buttons, ZVButton* chosen);

// A text that rises, fades and is gone. When the parent has closed meanwhile, a hint tells it.
void floatText(Node* parent, const Point& at, const std::string& text, const Color3& color, float rise, float seconds);

// For change_dialog_pos: moves the window so that the field stands on the keyboard, and home when that is hidden.
void liftAboveKeyboard(ZVUIBase* window, Node* field, const KeyboardInfo& info, float homeY);

}  // namespace Zelvan

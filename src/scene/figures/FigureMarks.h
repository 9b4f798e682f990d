// What stands above a figure's head and lies under its feet: name, quest mark, badge, dragon, title, shadow.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/geometry/Rect.h"

#include <string>

namespace engine {
class Node;
}

namespace Zelvan {

class ZVUIBase;
class ZV_UITextSprite;

enum SIGN_DIRECTION_ { aboveHead = 0, underFeet = 1 };

class FigureMarks {
public:
    explicit FigureMarks(Node* figure);  // its two areas become children of the figure

    ZVUIBase* top() const { return top_; }
    Node* symbol(SIGN_DIRECTION_ where) const;
    void setVisible(bool visible);

    void setName(const std::string& name, const Color3& colour, const std::string& second, const Color3& secondColour);
    void setNameSize(float size);
    void showName(bool show);
    // The name with its title, in the figure's space, where they stand unless lifted. No width without a name.
    Rect nameArea() const;
    void liftName(float height, bool isReadable, float seconds);  // a frame's step on the way there
    // `scale` is that of the screen for a fitted figure. An empty picture hides the symbol.
    void setSymbol(const std::string& picture, SIGN_DIRECTION_ where, bool bobbing, float scale);
    void setBadge(int job, float scale);
    void setDragon(int level);
    void placeDragon(bool facesRight);
    void setTitle(const std::string& title, bool show);  // the first one stays

private:
    ZV_UITextSprite* makeName(const Color3& colour, const Color3& secondColour);
    void placeTitle();

    ZVUIBase* const top_;
    ZVUIBase* const bottom_;
    float nameLift_ = 0;  // in the upper area's space
};

}  // namespace Zelvan

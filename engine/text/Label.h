// A text. Its size is right at once after any change; an empty one is 0 wide and one line high.
#pragma once

#include "engine/nodes/Sprite.h"
#include "engine/text/SharpText.h"
#include "engine/text/TextItem.h"

#include <string>

namespace engine {

class Label : public Sprite {
public:
    // Every font name gives the one font.
    explicit Label(const std::string& text = "", const std::string& font = "", float size = 21);
    static Label* create(const std::string& text, const std::string& font, float size);

    virtual void setString(const std::string& text);
    const std::string& getString() const { return item_.runs[0].text; }
    void setFontSize(float size);
    float getFontSize() const { return item_.size; }
    void setDimensions(const Size& dimensions);  // 0 = free; a width wraps, the text starts at the top
    Size getDimensions() const { return {item_.fixedWidth, item_.fixedHeight}; }
    void setHorizontalAlignment(int alignment);  // 0 left, 1 centre, 2 right
    int getHorizontalAlignment() const { return item_.alignment; }

    void draw() override;

private:
    void layOut();

    TextItem item_;
    SharpText sharp_;
};

}  // namespace engine

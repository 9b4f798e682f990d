// A text. Its size is right at once after any change; an empty one is 0 wide and one line high.
#pragma once

#include "engine/Sprite.h"

#include <string>

namespace engine {

class Label : public Sprite {
public:
    // Every font name gives the one font.
    explicit Label(const std::string& text = "", const std::string& font = "", float size = 21);
    static Label* create(const std::string& text, const std::string& font, float size);

    virtual void setString(const std::string& text);
    const std::string& getString() const { return text_; }
    void setFontSize(float size);
    float getFontSize() const { return fontSize_; }
    void setDimensions(const Size& dimensions);  // 0 = free; a width wraps, the text starts at the top
    const Size& getDimensions() const { return dimensions_; }
    void setHorizontalAlignment(int alignment);  // 0 left, 1 centre, 2 right
    int getHorizontalAlignment() const { return alignment_; }

    void draw() override;

private:
    void layOut();
    void paint();

    std::string text_;
    float fontSize_;
    Size dimensions_;
    int alignment_ = 1;
    bool painted_ = false;
};

}  // namespace engine

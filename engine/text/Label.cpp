/*
 * Shows a text as a sprite whose picture is painted from a TextItem. Setters that change the size
 * measure at once through layOut and mark the picture as outdated; draw asks SharpText whether
 * painting is due, makes a new texture if so, and then draws the sprite.
 */
#include "engine/text/Label.h"

#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"

namespace engine {

Label::Label(const std::string& text, const std::string&, float size) {
    setKind(kind::label);
    // The one run must stay: getString and setString use runs[0] without asking.
    item_.runs = {{text, {}, 0, false}};
    item_.size = size;
    item_.alignment = 1;
    layOut();
}

Label* Label::create(const std::string& text, const std::string& font, float size) {
    return autoreleased(new Label(text, font, size));
}

void Label::setString(const std::string& text) {
    if (text == getString()) return;
    item_.runs[0].text = text;
    layOut();
}

void Label::setFontSize(float size) {
    if (size == item_.size) return;
    item_.size = size;
    layOut();
}

void Label::setDimensions(const Size& dimensions) {
    if (dimensions == getDimensions()) return;
    item_.fixedWidth = dimensions.width;
    item_.fixedHeight = dimensions.height;
    layOut();
}

void Label::setHorizontalAlignment(int alignment) {
    item_.alignment = alignment;
    // Alignment leaves the measured size as it is, so there is no layOut, just a new painting.
    sharp_.textChanged();
}

// Panels change hundreds of labels before one of them is seen, so painting waits for the first look.
void Label::layOut() {
    int width = 0, height = 0;
    measureText(item_, 0, width, height);
    setPictureRect({0, 0, float(width), float(height)});
    sharp_.textChanged();
}

void Label::draw() {
    if (const float sharpness = sharp_.sharpnessDue(*this); sharpness > 0) {
        const Ref<Image> image = Ref<Image>::adopt(drawText(item_, 0, sharpness));
        setTexture(Texture::ofText(image.get(), sharpness));
    }
    // Sprite::draw is named outright, since a plain draw would call this method again.
    sharp_.draw(*this, [this] { Sprite::draw(); });
}

}  // namespace engine

#include "engine/text/Label.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Texture.h"

#include <cmath>

namespace engine {

Label::Label(const std::string& text, const std::string&, float size) {
    setKind(kind::label);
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
    painted_ = false;
}

// Panels change hundreds of labels before one of them is seen, so painting waits for the first look.
void Label::layOut() {
    int width = 0, height = 0;
    measureText(item_, 0, width, height);
    setPictureRect({0, 0, float(width), float(height)});
    painted_ = false;
}

void Label::paint() {
    painted_ = true;
    const Ref<Image> image = Ref<Image>::adopt(drawText(item_, 0));
    setTexture(image ? make<Texture>(image.get()).get() : nullptr);
}

// A centred text of odd width would stand between two pixels, which blurs its letters.
void Label::draw() {
    if (!painted_) paint();
    const Transform own = Draw::transform();
    Transform sharp = own;
    if (own.a == 1 && own.b == 0 && own.d == 1) {
        sharp.tx = std::round(own.tx);
        sharp.ty = std::round(own.ty);
    }
    Draw::setTransform(sharp);
    Sprite::draw();
    Draw::setTransform(own);
}

}  // namespace engine

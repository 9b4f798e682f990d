/*
 * Decides at each draw whether a text's picture fits its scale on the screen. sharpnessDue
 * compares the scale seen now with the painted one and waits until it has held still, except for a
 * new text; draw then moves an unturned, unstretched picture onto whole pixels.
 */
#include "engine/text/SharpText.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/Texture.h"
#include "engine/files/Budgets.h"
#include "engine/nodes/Sprite.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace engine {

namespace {
constexpr long long resting = 100'000;  // microseconds

bool areSame(float a, float b) {
    return std::abs(a - b) < 1e-4f * b;  // less than a pixel over the longest text
}

// A text that is shown smaller than designed is not painted smaller: most of those only fly in.
float sharpnessOnScreen(const Size& text) {
    const Transform& t = Draw::transform();
    const float width = std::max(text.width, 1.0f), height = std::max(text.height, 1.0f);
    const float most = std::min(float(Texture::largestSize() - 1) / std::max(width, height),
                                std::sqrt(budget::textPixels / (width * height)));
    // The longer axis of the transform counts, within the limits of texture side and pixel area; 1
    // is the least even where those limits are lower.
    return std::max(std::min(std::max(std::hypot(t.a, t.b), std::hypot(t.c, t.d)), most), 1.0f);
}
}  // namespace

void SharpText::textChanged(float sharpness) {
    painted_ = sharpness;
    isNew_ = true;
}

float SharpText::sharpnessDue(const Sprite& text) {
    if (text.getTexture() && text.getTexture()->isLost()) textChanged();
    const float seen = sharpnessOnScreen(text.getPictureRect().size);
    const bool isNew = std::exchange(isNew_, false), isOther = !areSame(seen, std::exchange(seen_, seen));
    if (areSame(seen, painted_)) return 0;
    const long long now = Clock::microseconds();
    if (isOther) since_ = now;
    // The scale is noted as painted here already, so the caller must paint whenever the result is
    // not 0.
    return isNew || now - since_ >= resting ? painted_ = seen : 0;
}

void SharpText::draw(const Sprite& text, const std::function<void()>& drawPicture) const {
    const Transform own = Draw::transform();
    Transform onPixels = own;
    if (own.b == 0 && own.c == 0 && areSame(own.a, painted_) && areSame(own.d, painted_)) {
        const float height = text.getPictureRect().size.height * own.d;  // the first row lies on the upper edge
        onPixels.tx = std::round(own.tx);
        // The lower edge is rounded: ty 10.3 and height 20.5 end at 30.8, so 31, and ty becomes
        // 10.5.
        onPixels.ty = std::round(own.ty + height) - height;
    }
    Draw::setTransform(onPixels);
    drawPicture();
    Draw::setTransform(own);
}

}  // namespace engine

#include "UI/controls/WaitingSign.h"

#include "UI/Layers.h"
#include "core/Names.h"
#include "engine/drawing/Draw.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

namespace Zelvan {

namespace {
constexpr long long unseen = 300'000, oneRound = 800'000;  // microseconds
constexpr int dots = 8;
constexpr float widest = 22, narrowest = 8, dotShare = 0.4f;
constexpr Color4 gold(255, 224, 140, 255), shade(20, 24, 24, 190);
}  // namespace

void WaitingSign::update(Node* node, Node*& sign, bool isWaiting) {
    if (isWaiting == (sign != nullptr)) return;
    if (!isWaiting) return std::exchange(sign, nullptr)->removeFromParent();
    sign = autoreleased(new WaitingSign);
    node->addChild(sign, layer::hint);
}

WaitingSign::WaitingSign() : since_(Clock::microseconds()) {}

void WaitingSign::draw() {
    const long long waited = Clock::microseconds() - since_;
    if (waited < unseen || !getParent()) return;
    const Size room = getParent()->getContentSize();
    const float radius = std::clamp(std::min(room.width, room.height) / 4, narrowest, widest), size = radius * dotShare;
    const Size plate(2 * radius + 3 * size, 2 * radius + 3 * size);
    Draw::rect({Point(room.width - plate.width, room.height - plate.height) * 0.5f, plate}, shade);
    const int first = static_cast<int>(waited * dots / oneRound) % dots;
    for (int i = 0; i < dots; ++i) {
        const float angle = 2 * std::numbers::pi_v<float> * float(i) / dots;
        const Point place(room.width / 2 + radius * std::sin(angle), room.height / 2 + radius * std::cos(angle));
        Color4 colour = gold;
        colour.a = static_cast<unsigned char>(255 * (1 + (i - first + dots - 1) % dots) / dots);
        Draw::rect({place - Point(size, size) * 0.5f, Size(size, size)}, colour);
    }
}

}  // namespace Zelvan

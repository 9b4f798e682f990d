#include "UI/controls/WaitingSign.h"

#include "UI/Layers.h"
#include "core/Names.h"
#include "engine/drawing/Draw.h"
#include "engine/platform/Clock.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr long long unseen = 300'000, oneWay = 600'000;  // microseconds
constexpr float longest = 160, thickness = 4, lightShare = 0.35f, highestControl = 130;
constexpr Color4 gold(255, 224, 140, 255), groove(10, 14, 14, 200);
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
    const float length = std::min(room.width * 0.6f, longest), light = length * lightShare;
    const float height = room.height < highestControl ? room.height * 0.17f : room.height / 2;  // below a caption
    const Point start((room.width - length) / 2, height - thickness / 2);
    const float way = float(waited % (2 * oneWay)) / oneWay, there = way < 1 ? way : 2 - way;
    Draw::rect({start - Point(1, 1), Size(length + 2, thickness + 2)}, groove);
    Draw::rect({start + Point(there * (length - light), 0), Size(light, thickness)}, gold);
}

}  // namespace Zelvan

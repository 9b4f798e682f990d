#include "features/challenges/zodiac/ZodiacCorridor.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/Spawn.h"
#include "engine/actions/changes/FadeTo.h"
#include "engine/actions/changes/MoveTo.h"
#include "engine/actions/changes/ScaleTo.h"

namespace Zelvan {

namespace {
constexpr int barriersInHeaven = 5;
constexpr float moveSeconds = 0.5f, fallSeconds = 0.2f, dimSeconds = 0.3f, brightenSeconds = 0.5f;
constexpr unsigned char opaque = 255, hazy = 180, dimmed = 20;

struct Stand {
    Point at;
    float scale;
};

// By depth, the nearest first. The towers' places are those of the right one.
constexpr Stand gateStands[] = {{{0, 187}, 1}, {{0, 282}, 0.72f}, {{0, 347}, 0.53f}, {{0, 408}, 0.36f}};
constexpr Stand towerStands[] = {{{458, 271}, 1}, {{306, 334}, 0.46f}, {{205, 364}, 0.27f}, {{149, 392}, 0.16f}};
constexpr Stand farthestStands[] = {
    {{0, 313}, 2.2f}, {{0, 313}, 2}, {{0, 359}, 1.56f}, {{0, 393}, 1.22f}, {{0, 423}, 0.89f}};

int barriersLeft(int nextBarrier) {
    return nextBarrier >= 1 && nextBarrier <= barriersInHeaven ? barriersInHeaven + 1 - nextBarrier : barriersInHeaven;
}

void showSolid(ZVButton* gate, int number) {
    gate->setFrame(formatText("ui_zodiac_barrier_%d", number), formatText("zodiac_barrier_%d_normal.png", number),
                   formatText("zodiac_barrier_%d_hilight.png", number));
}

void bringTo(Node* node, const Stand& stand, bool animate) {
    node->stopAllActions();
    if (animate) {
        node->run(Spawn::create({MoveTo::create(moveSeconds, stand.at), ScaleTo::create(moveSeconds, stand.scale)}));
        return;
    }
    node->setPosition(stand.at);
    node->setScale(stand.scale);
}

void letFall(Node* node) {
    if (!node) return;
    node->run(Sequence::create({FadeTo::create(fallSeconds, 0), callClosure([node] { node->removeFromParent(); })}));
}
}  // namespace

void ZodiacCorridor::advance(bool hasWon, int nextBarrier) {
    const bool animate = hasWon && barriers_.size() > 1;
    if (hasWon) pop_barrier();
    const int count = barriersLeft(nextBarrier);
    if (int(barriers_.size()) == count) return refresh_barrier_and_animate(animate);
    while (!barriers_.empty()) pop_barrier();
    for (int i = 0; i < count; ++i) push_barrier(count == 1);
    refresh_barrier_and_animate(false);
}

void ZodiacCorridor::push_barrier(bool single) {
    const bool isFarthest = barriers_.empty();
    ZVButton* gate = place(blankButton({}, target_, tag_), center, 0, 0, this);
    gate->setSwallowsTouches(true);
    if (isFarthest && !single)
        gate->setFrame("ui_zodiac_barrier_1", "zodiac_barrier_1_unreal.png");
    else
        showSolid(gate, int(barriers_.size()) + 1);
    const auto tower = [&] {
        return isFarthest ? nullptr : place(picture("ui_zodiac", "十二生肖_塔.png"), center, 0, 0, this);
    };
    barriers_.push_back({gate, tower(), tower()});
}

void ZodiacCorridor::pop_barrier() {
    if (barriers_.empty()) return;
    const auto [gate, leftTower, rightTower] = barriers_.back();
    barriers_.pop_back();
    gate->setEnableTouch(false);
    for (Node* part : std::initializer_list<Node*>{gate, leftTower, rightTower}) letFall(part);
}

void ZodiacCorridor::refresh_barrier_and_animate(bool animate) {
    std::size_t depth = barriers_.size();
    for (const auto& [gate, leftTower, rightTower] : barriers_) {
        --depth;
        const bool isFarthest = !leftTower;
        gate->setOpacity(isFarthest && depth > 0 ? hazy : opaque);
        gate->setEnableTouch(depth == 0);
        bringTo(gate, isFarthest ? farthestStands[depth] : gateStands[depth], animate);
        if (isFarthest) continue;
        const Stand& right = towerStands[depth];
        bringTo(leftTower, {{-right.at.x, right.at.y}, right.scale}, animate);
        bringTo(rightTower, right, animate);
    }
    if (animate)
        after(this, moveSeconds, [this] { post_refresh(true); });
    else
        post_refresh(false);
}

// The last barrier comes out of the haze when only one is left before it.
void ZodiacCorridor::post_refresh(bool animated) {
    if (barriers_.size() != 2) return;
    ZVButton* last = barriers_.front().gate;
    if (!animated) return showSolid(last, 1);
    last->run(Sequence::create({FadeTo::create(dimSeconds, dimmed), callClosure([last] { showSolid(last, 1); }),
                                FadeTo::create(brightenSeconds, opaque)}));
}

}  // namespace Zelvan

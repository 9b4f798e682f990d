/*
 * Keeps a stack of clipping boxes, each cut to the one below, and gives OpenGL the top one. While
 * the suspend count isn't 0 the stack still changes, but clipping is off.
 */
#include "engine/drawing/Scissor.h"

#include "engine/drawing/Draw.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <vector>

namespace engine {

namespace {
struct Box {
    int left, bottom, right, top;
};
std::vector<Box> boxes;
int suspended = 0;

void apply() {
    if (!View::shared()->canDraw()) return;
    // Collected quads belong to the box that was set before.
    Draw::flush();
    if (boxes.empty() || suspended) return glDisable(GL_SCISSOR_TEST);
    const Box& box = boxes.back();
    glEnable(GL_SCISSOR_TEST);
    glScissor(box.left, box.bottom, box.right - box.left, box.top - box.bottom);
}
}  // namespace

void Scissor::push(int x, int y, int width, int height) {
    Box box{x, y, x + std::max(width, 0), y + std::max(height, 0)};
    if (!boxes.empty()) {
        const Box& outer = boxes.back();
        // A box outside shrinks to nothing: 150 to 200 within 0 to 100 becomes 100 to 100. It is
        // pushed all the same, so pops still match.
        box.left = std::clamp(box.left, outer.left, outer.right);
        box.right = std::clamp(box.right, outer.left, outer.right);
        box.bottom = std::clamp(box.bottom, outer.bottom, outer.top);
        box.top = std::clamp(box.top, outer.bottom, outer.top);
    }
    boxes.push_back(box);
    apply();
}

void Scissor::pop() {
    if (boxes.empty()) return;
    boxes.pop_back();
    apply();
}

void Scissor::suspend(bool yes) {
    suspended += yes ? 1 : -1;
    apply();
}

}  // namespace engine

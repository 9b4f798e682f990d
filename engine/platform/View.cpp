/*
 * Picks a window or an off-screen surface, keeps its mode and size in one shared View and runs the
 * frame loop. makeSurface makes the bare surface; open also reloads shaders and textures and
 * attaches the Director. Pixels are read from GL, or for a window from the copy taken before each
 * swap.
 */
#include "engine/platform/View.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/drawing/Image.h"
#include "engine/drawing/Shaders.h"
#include "engine/drawing/Textures.h"
#include "engine/nodes/Director.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/OffscreenSurface.h"
#include "engine/platform/Window.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <chrono>
#include <thread>

namespace engine {

namespace {
std::vector<unsigned char> shownInWindow;

std::vector<unsigned char> readFrame(int width, int height) {
    std::vector<unsigned char> rows(std::size_t(width) * height * 4);
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, rows.data());
    const std::size_t row = std::size_t(width) * 4;
    // GL gives the bottom row first, so rows trade places from both ends: of five, 0 with 4 and 1
    // with 3, while 2 stays.
    for (int low = 0, high = height - 1; low < high; ++low, --high)
        std::swap_ranges(rows.begin() + low * row, rows.begin() + (low + 1) * row, rows.begin() + high * row);
    for (std::size_t alpha = 3; alpha < rows.size(); alpha += 4) rows[alpha] = 255;
    return rows;
}

View::Mode openSurface(View::Mode mode, int width, int height) {
    if (mode == View::best) {
        mode = Window::hasDisplay() ? View::window : View::offscreen;
        if (mode == View::offscreen) log("There is no display: the game plays unseen.");
    }
    // A window that can't be opened falls through to the off-screen surface; only none skips both.
    if (mode == View::window && Window::open(width, height)) return View::window;
    if (mode != View::none && OffscreenSurface::open(width, height)) return View::offscreen;
    return View::none;
}
}  // namespace

View* View::shared() {
    static View view;
    return &view;
}

void View::setFrameSize(float width, float height) {
    width_ = width;
    height_ = height;
    if (mode_ == none && !OffscreenSurface::isOpen() && OffscreenSurface::hasContext())
        mode_ = window;  // the host's own
    if (canDraw()) Draw::reload();
}

void View::makeSurface(Mode mode, int width, int height) {
    MainThread::claim();
    // What is remembered of the GL state belongs to the old context and would be wrong for a new
    // one.
    GL::forgetState();
    Window::close();
    OffscreenSurface::close();
    View* view = shared();
    view->mode_ = openSurface(mode, width, height);
    // Comes after the mode is set, because setFrameSize takes a mode of none as a hint to look for
    // a host's context.
    view->setFrameSize(float(width), float(height));
}

// A context of before is kept where it fits: tests open views by the hundred.
void View::open(Mode mode, int width, int height) {
    MainThread::claim();
    View* view = shared();
    const bool fits = mode == offscreen && view->mode_ == offscreen && view->width_ == width && view->height_ == height;
    if (!fits) {
        makeSurface(mode, width, height);
        // Shaders and textures went with the old context and must be made again before the
        // Director draws.
        Shaders::reload();
        Textures::reloadAll();
    }
    Director::attach(view);
}

void View::loop(double seconds) {
    using Time = std::chrono::steady_clock;
    const auto start = Time::now();
    auto next = start;
    while (!isClosed() && (seconds <= 0 || Time::now() - start < std::chrono::duration<double>(seconds))) {
        Director::mainLoop();
        next += std::chrono::duration_cast<Time::duration>(std::chrono::duration<double>(Director::getFrameInterval()));
        // With an interval of 16 ms and a frame of 40 ms, next would lie 24 ms back; moved up to
        // now, it causes no burst of frames.
        next = std::max(next, Time::now());  // a late frame is not made up for
        std::this_thread::sleep_until(next);
    }
}

bool View::isClosed() {
    return !Window::poll();
}

// A window's own picture is undefined after the swap, so it is kept before.
void View::swapBuffers() {
    View* view = shared();
    if (!view->canDraw()) return;
    Draw::flush();
    if (!Window::isOpen()) return glFlush();
    shownInWindow = readFrame(int(view->width_), int(view->height_));
    Window::swap();
}

std::vector<unsigned char> View::pixels() {
    View* view = shared();
    if (!view->canDraw()) return {};
    // The frame last swapped; empty before the first swap, and then savePng returns false.
    if (Window::isOpen()) return shownInWindow;
    Draw::flush();
    return readFrame(int(view->width_), int(view->height_));
}

bool View::savePng(const std::string& path) {
    std::vector<unsigned char> rows = pixels();
    if (rows.empty()) return false;
    return make<Image>(int(shared()->width_), int(shared()->height_), std::move(rows))->savePng(path);
}

}  // namespace engine

/*
 * Runs one SDL window with an OpenGL ES 2 context and turns its events into calls of Input. The
 * window, its context, the closed flag and the last function key are shared by the whole process,
 * without a lock. open replaces what was there before; after that poll empties the event queue,
 * which is where the closed flag and the function key get set, and swap shows what was drawn.
 */
#include "engine/platform/Window.h"

#include "engine/input/Input.h"
#include "engine/platform/Log.h"

#include <SDL.h>

#include <cstdlib>
#include <string_view>
#include <utility>

namespace engine {

namespace {
SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;
bool closed = false;
int functionKey = 0;

void handleButton(const SDL_MouseButtonEvent& button) {
    if (button.button != SDL_BUTTON_LEFT) return;
    Input::touch(button.type == SDL_MOUSEBUTTONDOWN ? Input::began : Input::ended, 0, float(button.x), float(button.y));
}

void handleKey(SDL_Keycode key) {
    // These keys bring no SDL_TEXTINPUT, so they have to be passed on from here.
    if (key == SDLK_BACKSPACE) Input::backspace();
    if (key == SDLK_RETURN || key == SDLK_KP_ENTER) Input::type("\n");
    // The codes of F1 to F12 follow one another, so F5 gives 5. A later press replaces one not yet
    // taken.
    if (key >= SDLK_F1 && key <= SDLK_F12) functionKey = key - SDLK_F1 + 1;
}

void handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT: closed = true; break;
        case SDL_MOUSEBUTTONDOWN:
        case SDL_MOUSEBUTTONUP: handleButton(event.button); break;
        case SDL_MOUSEMOTION:
            // Without the left button held no finger is down, so the motion is dropped.
            if (event.motion.state & SDL_BUTTON_LMASK)
                Input::touch(Input::moved, 0, float(event.motion.x), float(event.motion.y));
            break;
        case SDL_TEXTINPUT: Input::type(event.text.text); break;
        case SDL_KEYDOWN: handleKey(event.key.keysym.sym); break;
        default: break;
    }
}
}  // namespace

// Initialising succeeds without a display too; only the driver's name tells. Not asking at all spares its complaints.
bool Window::hasDisplay() {
    if (!std::getenv("DISPLAY") && !std::getenv("WAYLAND_DISPLAY")) return false;
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
    const char* driver = SDL_GetCurrentVideoDriver();
    const std::string_view name = driver ? driver : "";
    const bool shown = name == "x11" || name == "wayland";
    // SDL counts the starts of a subsystem, so this takes back just the one above.
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    return shown;
}

bool Window::open(int width, int height) {
    close();
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
    // Otherwise SDL would turn SIGINT and SIGTERM into SDL_QUIT events.
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        log("No window: %s", SDL_GetError());
        return false;
    }
    // These must be set before the window is created to have an effect on it.
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 2);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    window = SDL_CreateWindow("game", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height, SDL_WINDOW_OPENGL);
    context = window ? SDL_GL_CreateContext(window) : nullptr;
    // The flag outlives the window it was set for and would make poll report the new one as
    // closed.
    closed = false;
    if (context) return true;
    log("No window: %s", SDL_GetError());
    close();
    return false;
}

void Window::close() {
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    if (window) SDL_QuitSubSystem(SDL_INIT_VIDEO);
    context = nullptr;
    window = nullptr;
}

bool Window::isOpen() {
    return context != nullptr;
}

void Window::swap() {
    SDL_GL_SwapWindow(window);
}

bool Window::poll() {
    SDL_Event event;
    while (window && SDL_PollEvent(&event)) handle(event);
    return !closed;
}

int Window::takeFunctionKey() {
    return std::exchange(functionKey, 0);
}

}  // namespace engine

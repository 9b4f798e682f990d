/*
 * Makes an OpenGL ES 2 context with a pixel buffer in memory through EGL. Opening first closes
 * what was there, then finds the display, which is kept for later calls, and makes context and
 * surface anew. The handles are plain globals without a lock, so calls belong on the thread that
 * draws.
 */
#include "engine/platform/OffscreenSurface.h"

#include "engine/platform/Log.h"

#include <EGL/egl.h>
#include <EGL/eglext.h>

namespace engine {

namespace {
EGLDisplay display = EGL_NO_DISPLAY;
EGLContext context = EGL_NO_CONTEXT;
EGLSurface surface = EGL_NO_SURFACE;

// The default display fails where there is none. Never terminated: that would unload the driver under its own memory.
bool findDisplay() {
    if (display != EGL_NO_DISPLAY) return true;
    // An extension's function has to be asked for at run time; without it there is no display to
    // be had here.
    auto getDisplay = reinterpret_cast<PFNEGLGETPLATFORMDISPLAYEXTPROC>(eglGetProcAddress("eglGetPlatformDisplayEXT"));
    if (!getDisplay) return false;
    EGLDisplay found = getDisplay(EGL_PLATFORM_SURFACELESS_MESA, EGL_DEFAULT_DISPLAY, nullptr);
    if (found == EGL_NO_DISPLAY || !eglInitialize(found, nullptr, nullptr)) return false;
    // Kept only once it is initialized, so that a later open tries again after a failure.
    display = found;
    return true;
}

bool makeContext(int width, int height) {
    const EGLint wanted[] = {EGL_SURFACE_TYPE,
                             EGL_PBUFFER_BIT,
                             EGL_RENDERABLE_TYPE,
                             EGL_OPENGL_ES2_BIT,
                             EGL_RED_SIZE,
                             8,
                             EGL_GREEN_SIZE,
                             8,
                             EGL_BLUE_SIZE,
                             8,
                             EGL_ALPHA_SIZE,
                             8,
                             EGL_NONE};
    const EGLint version[] = {EGL_CONTEXT_CLIENT_VERSION, 2, EGL_NONE};
    const EGLint size[] = {EGL_WIDTH, width, EGL_HEIGHT, height, EGL_NONE};
    EGLConfig config;
    EGLint count = 0;
    // The call also succeeds when no configuration matches, so the count decides too.
    if (!eglChooseConfig(display, wanted, &config, 1, &count) || !count) return false;
    eglBindAPI(EGL_OPENGL_ES_API);
    context = eglCreateContext(display, config, EGL_NO_CONTEXT, version);
    surface = eglCreatePbufferSurface(display, config, size);
    // Either handle may be missing; both are stored already, so that close can destroy the one
    // that was made.
    return context != EGL_NO_CONTEXT && surface != EGL_NO_SURFACE && eglMakeCurrent(display, surface, surface, context);
}
}  // namespace

bool OffscreenSurface::open(int width, int height) {
    close();
    if (findDisplay() && makeContext(width, height)) return true;
    // eglGetError tells only of the latest EGL call, so it is read before close makes more of
    // them.
    log("No off-screen OpenGL ES 2 surface of %d x %d (EGL error %x)", width, height, unsigned(eglGetError()));
    close();
    return false;
}

void OffscreenSurface::close() {
    if (display == EGL_NO_DISPLAY) return;
    // EGL puts off destroying what is still current, so the context is released first.
    if (context != EGL_NO_CONTEXT) eglMakeCurrent(display, EGL_NO_SURFACE, EGL_NO_SURFACE, EGL_NO_CONTEXT);
    if (surface != EGL_NO_SURFACE) eglDestroySurface(display, surface);
    if (context != EGL_NO_CONTEXT) eglDestroyContext(display, context);
    surface = EGL_NO_SURFACE;
    context = EGL_NO_CONTEXT;
}

bool OffscreenSurface::isOpen() {
    return context != EGL_NO_CONTEXT;
}

bool OffscreenSurface::hasContext() {
    // Asks EGL for this thread's context, whoever made it, while isOpen knows only the one made
    // here.
    return eglGetCurrentContext() != EGL_NO_CONTEXT;
}

}  // namespace engine

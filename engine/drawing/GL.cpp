/*
 * Remembers the program, textures and blending last set and drops calls that would set them again.
 * Setting or deleting something first flushes the layer's batch, even when the value turns out to
 * be the same. Draw::flush() itself calls back into here, which ends at once because its batch is
 * already counted as empty.
 */
#include "engine/drawing/GL.h"

#include "engine/drawing/Draw.h"

#include <GLES2/gl2.h>

namespace engine {

namespace {
// Equals no value in use, so the next call reaches OpenGL.
constexpr unsigned unknown = ~0u;
constexpr int units = 2;
unsigned usedProgram = unknown;
unsigned boundTexture[units] = {unknown, unknown};
unsigned blendSource = unknown, blendDestination = unknown;
}  // namespace

void GL::useProgram(unsigned program) {
    Draw::flush();
    if (program == usedProgram) return;
    usedProgram = program;
    glUseProgram(program);
}

void GL::bindTexture(unsigned texture, int unit) {
    Draw::flush();
    if (unit < 0 || unit >= units || boundTexture[unit] == texture) return;
    boundTexture[unit] = texture;
    // Unit 0 is active between calls, so just the other one needs switching, there and back.
    if (unit) glActiveTexture(GLenum(GL_TEXTURE0 + unit));
    glBindTexture(GL_TEXTURE_2D, texture);
    if (unit) glActiveTexture(GL_TEXTURE0);
}

void GL::blend(unsigned source, unsigned destination) {
    Draw::flush();
    if (source == blendSource && destination == blendDestination) return;
    blendSource = source;
    blendDestination = destination;
    glBlendFunc(source, destination);
}

// A name that GL gives out again must not count as bound.
void GL::deleteTexture(unsigned texture) {
    if (!texture) return;
    Draw::flush();
    for (unsigned& bound : boundTexture)
        if (bound == texture) bound = unknown;
    glDeleteTextures(1, &texture);
}

void GL::deleteProgram(unsigned program) {
    if (!program) return;
    // Collected quads may still need the program.
    Draw::flush();
    if (usedProgram == program) usedProgram = unknown;
    glDeleteProgram(program);
}

void GL::forgetState() {
    usedProgram = blendSource = blendDestination = unknown;
    for (unsigned& bound : boundTexture) bound = unknown;
}

}  // namespace engine

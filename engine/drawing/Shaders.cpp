/*
 * Finds shader programs by key and rebuilds them after a lost context. The standard program lives
 * outside the map and is made at its first use. Since get() looks into the map first, a program
 * added under the standard key is returned in its place, while reload() still rebuilds both.
 */
#include "engine/drawing/Shaders.h"

#include "engine/drawing/ShaderProgram.h"
#include "engine/objects/Ref.h"

#include <map>

namespace engine {

namespace {
constexpr const char* standardVertexText = R"(
attribute vec4 a_position;
attribute vec4 a_color;
attribute vec2 a_texCoord;
uniform mat4 u_matrix;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    gl_Position = u_matrix * a_position;
    v_color = a_color;
    v_texCoord = a_texCoord;
}
)";

constexpr const char* standardFragmentText = R"(
precision lowp float;
uniform sampler2D u_texture;
varying lowp vec4 v_color;
varying mediump vec2 v_texCoord;
void main() {
    gl_FragColor = v_color * texture2D(u_texture, v_texCoord);
}
)";

std::map<std::string, Ref<ShaderProgram>>& programs() {
    static std::map<std::string, Ref<ShaderProgram>> all;
    return all;
}

ShaderProgram* standardProgram() {
    static ShaderProgram* program = [] {
        // Never released, so the pointer holds until the program ends. If linking fails it is
        // returned all the same, with the GL name 0.
        auto* made = new ShaderProgram(standardVertexText, standardFragmentText);
        made->link();
        return made;
    }();
    return program;
}
}  // namespace

ShaderProgram* Shaders::get(const std::string& key) {
    const auto found = programs().find(key);
    if (found != programs().end()) return found->second.get();
    return key == standard ? standardProgram() : nullptr;
}

void Shaders::add(const std::string& key, ShaderProgram* program) {
    // A known key gets the new program. Null is refused, so reload() can call each entry
    // unchecked.
    if (program) programs()[key] = program;
}

void Shaders::reload() {
    standardProgram()->rebuild();
    for (auto& [key, program] : programs()) program->rebuild();
}

const char* Shaders::vertexText() {
    return standardVertexText;
}

}  // namespace engine

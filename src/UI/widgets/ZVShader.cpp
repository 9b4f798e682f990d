#include "UI/widgets/ZVShader.h"

#include "engine/drawing/ShaderProgram.h"
#include "engine/drawing/Shaders.h"
#include "engine/files/Files.h"
#include "engine/objects/Ref.h"

#include <string>

namespace Zelvan {

namespace {
constexpr struct {
    const char* key;
    const char* vertexFile;  // null: the engine's standard one
    const char* fragmentFile;
} programs[] = {
    {ZVShader::grey, nullptr, "frag_PositionTextureColorGrayscale.glsl"},
    {ZVShader::white, nullptr, "frag_PositionTextureColorWhite.glsl"},
    {ZVShader::masked, "vert_PositionTextureColorMask.glsl", "frag_PositionTextureColorMask.glsl"},
    {ZVShader::bright, nullptr, "frag_PositionTextureColorBrightness.glsl"},
};
}  // namespace

ZVShader* ZVShader::_instance() {
    static ZVShader shader;
    return &shader;
}

void ZVShader::loadDefaultShaders() {
    for (const auto& [key, vertexFile, fragmentFile] : programs) {
        std::string vertex = Shaders::vertexText(), fragment;
        if (vertexFile && !Files::read(vertexFile, vertex)) continue;
        if (!Files::read(fragmentFile, fragment) || vertex.empty() || fragment.empty()) continue;
        const auto program = make<ShaderProgram>(vertex, fragment);
        if (program->link()) Shaders::add(key, program.get());
    }
}

ShaderProgram* ZVShader::programForKey(const char* key) const {
    return key ? Shaders::get(key) : nullptr;
}

}  // namespace Zelvan

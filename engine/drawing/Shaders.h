// Programs by key. "ShaderPositionTextureColor", which sprites use, is always there.
#pragma once

#include <string>

namespace engine {

class ShaderProgram;

class Shaders {
public:
    static constexpr const char* standard = "ShaderPositionTextureColor";
    static ShaderProgram* get(const std::string& key);
    static void add(const std::string& key, ShaderProgram* program);
    static void reload();             // all programs, the game's own too
    static const char* vertexText();  // of the standard program, for programs that differ only in their colours
};

}  // namespace engine

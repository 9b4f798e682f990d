// The shader programs that widgets use beside the engine's own. Made at the first use, from files of the game's data; a
// program without its file is missing.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"

namespace engine {
class ShaderProgram;
}

namespace Zelvan {

class ZVShader : public Object {
public:
    static constexpr char grey[] = "ShaderPositionTextureColorGrayscale";
    static constexpr char white[] = "ShaderPositionTextureColorWhite";  // a hit flash
    static constexpr char masked[] = "ShaderPositionTextureColorMask";
    static constexpr char bright[] = "ShaderPositionTextureColorBrightness";

    static ZVShader* _instance();
    void loadDefaultShaders();
    ShaderProgram* programForKey(const char* key) const;  // the engine's too; null when there is none

private:
    ZVShader() { loadDefaultShaders(); }
};

}  // namespace Zelvan

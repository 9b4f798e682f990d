// A GL program. Fixed names: attributes a_position, a_color, a_texCoord; uniforms u_matrix, u_texture (unit 0).
#pragma once

#include "engine/geometry/Transform.h"
#include "engine/objects/Object.h"

#include <map>
#include <string>

namespace engine {

class ShaderProgram : public Object {
public:
    enum Attribute { position = 0, color = 1, texCoord = 2 };

    ShaderProgram(std::string vertexText, std::string fragmentText);
    ~ShaderProgram() override;

    void bindAttribute(const std::string& name, int place);  // before link; the fixed names have their places already
    bool link();                                             // false: the log says why
    void use();
    void setMatrices();  // of the node that is being drawn
    unsigned glName() const { return name_; }

    void setUniform(const std::string& name, float value);
    void setUniform(const std::string& name, int value);
    void setUniform2(const std::string& name, const float* pairs, int count);
    void setUniform3(const std::string& name, const float* triples, int count);

    void rebuild();  // after a lost context, in place

protected:
    void destroy() override;

private:
    friend class Draw;
    void setMatrix(const Transform& toClip);
    int useFor(const std::string& uniform);

    std::string vertexText_, fragmentText_;
    std::map<std::string, int> attributes_, uniforms_;
    Transform matrix_;
    int matrixPlace_ = -1;
    unsigned name_ = 0;
};

}  // namespace engine

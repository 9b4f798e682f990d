/*
 * Builds a GL program from two source texts and sets its uniforms. The texts and attribute places
 * are kept, so link() can run again after a lost context. GL writes a uniform into the program in
 * use, so the setters go through useFor(), which puts this one in use and finds the uniform's
 * place. Places and the last matrix hold for one link, and link() starts them anew.
 */
#include "engine/drawing/ShaderProgram.h"

#include "engine/drawing/Draw.h"
#include "engine/drawing/GL.h"
#include "engine/platform/Log.h"
#include "engine/platform/MainThread.h"
#include "engine/platform/View.h"

#include <GLES2/gl2.h>

#include <utility>

namespace engine {

namespace {
// Returns 0 after a failure, with the reason in the log and the shader deleted, so the caller has
// nothing to free.
unsigned compile(GLenum kind, const std::string& text) {
    const unsigned shader = glCreateShader(kind);
    const char* source = text.c_str();
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    GLint done = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &done);
    if (done) return shader;
    char reason[512] = "";
    glGetShaderInfoLog(shader, sizeof reason, nullptr, reason);
    log("A shader does not compile: %s", reason);
    glDeleteShader(shader);
    return 0;
}

bool isLinked(unsigned program) {
    GLint done = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &done);
    if (done) return true;
    char reason[512] = "";
    glGetProgramInfoLog(program, sizeof reason, nullptr, reason);
    log("A shader program does not link: %s", reason);
    return false;
}
}  // namespace

ShaderProgram::ShaderProgram(std::string vertexText, std::string fragmentText)
    : vertexText_(std::move(vertexText)),
      fragmentText_(std::move(fragmentText)),
      attributes_{{"a_position", position}, {"a_color", color}, {"a_texCoord", texCoord}} {}

ShaderProgram::~ShaderProgram() {
    GL::deleteProgram(name_);
}

void ShaderProgram::destroy() {
    // The destructor calls GL, which needs a thread with a current context.
    MainThread::destroy(this);
}

void ShaderProgram::bindAttribute(const std::string& name, int place) {
    attributes_[name] = place;
}

bool ShaderProgram::link() {
    // Without GL this counts as success, though name_ stays 0 and the setters then do nothing.
    if (!View::shared()->canDraw()) return true;
    // Set to 0 first, so that a failure below leaves no deleted name behind.
    GL::deleteProgram(std::exchange(name_, 0));
    const unsigned vertex = compile(GL_VERTEX_SHADER, vertexText_);
    const unsigned fragment = compile(GL_FRAGMENT_SHADER, fragmentText_);
    const unsigned program = glCreateProgram();
    // GL applies these places at the next link, so they must be set before glLinkProgram.
    for (const auto& [name, place] : attributes_) glBindAttribLocation(program, unsigned(place), name.c_str());
    for (unsigned shader : {vertex, fragment}) {
        // Attaching 0 is a GL error; deleting 0 is ignored.
        if (shader) glAttachShader(program, shader);
        glDeleteShader(shader);  // lives on in the program
    }
    glLinkProgram(program);
    if (!vertex || !fragment || !isLinked(program)) {
        glDeleteProgram(program);
        return false;
    }
    // Must precede setUniform below, because useFor() gives up while the name is 0.
    name_ = program;
    uniforms_.clear();
    // With the old value kept, setMatrix would skip an equal matrix and the new program would stay
    // at zeros.
    matrix_ = {0, 0, 0, 0, 0, 0};  // what GL starts with
    matrixPlace_ = glGetUniformLocation(program, "u_matrix");
    setUniform("u_texture", 0);
    return true;
}

// The old name belonged to the lost context; by now it may be somebody else's.
void ShaderProgram::rebuild() {
    name_ = 0;
    link();
}

void ShaderProgram::use() {
    GL::useProgram(name_);
}

void ShaderProgram::setMatrices() {
    use();
    setMatrix(Draw::transform().within(Draw::projection()));
}

void ShaderProgram::setMatrix(const Transform& t) {
    // Relies on this program being in use already, as setMatrices() sees to.
    if (t == matrix_) return;
    matrix_ = t;
    // Column by column: x becomes a*x + c*y + tx, y becomes b*x + d*y + ty. With a = d = 2, b = c
    // = 0 and tx = ty = -1, the point (0.5, 1) lands on (0, 1).
    const float columns[] = {t.a, t.b, 0, 0, t.c, t.d, 0, 0, 0, 0, 1, 0, t.tx, t.ty, 0, 1};
    glUniformMatrix4fv(matrixPlace_, 1, GL_FALSE, columns);
}

int ShaderProgram::useFor(const std::string& uniform) {
    if (!name_) return -1;
    use();
    const auto known = uniforms_.find(uniform);
    if (known != uniforms_.end()) return known->second;
    // A -1 for a name the program lacks is remembered too, so GL is asked once per link.
    return uniforms_[uniform] = glGetUniformLocation(name_, uniform.c_str());
}

void ShaderProgram::setUniform(const std::string& name, float value) {
    if (const int place = useFor(name); place >= 0) glUniform1f(place, value);
}

void ShaderProgram::setUniform(const std::string& name, int value) {
    if (const int place = useFor(name); place >= 0) glUniform1i(place, value);
}

void ShaderProgram::setUniform2(const std::string& name, const float* pairs, int count) {
    // The count is of pairs, not floats: 3 reads 6 floats.
    if (const int place = useFor(name); place >= 0) glUniform2fv(place, count, pairs);
}

void ShaderProgram::setUniform3(const std::string& name, const float* triples, int count) {
    if (const int place = useFor(name); place >= 0) glUniform3fv(place, count, triples);
}

}  // namespace engine

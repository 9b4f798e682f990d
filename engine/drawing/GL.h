// What the graphics card is set to, so that nothing is set twice. Whoever calls GL directly tells it here: what the
// layer had collected is drawn before the change.
#pragma once

namespace engine {

class GL {
public:
    static void useProgram(unsigned program);
    static void bindTexture(unsigned texture, int unit = 0);  // unit 0 is the active one afterwards
    static void blend(unsigned source, unsigned destination);
    static void deleteTexture(unsigned texture);
    static void deleteProgram(unsigned program);
    static void forgetState();  // after a lost context, or after foreign GL calls
};

}  // namespace engine

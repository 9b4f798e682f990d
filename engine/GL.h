// What the graphics card is set to, so that nothing is set twice. Whoever calls GL directly tells it here.
#pragma once

namespace engine {

class GL {
public:
    static void useProgram(unsigned program);
    static void bindTexture(unsigned texture, int unit = 0);
    static void blend(unsigned source, unsigned destination);
    static void forgetState();  // after a lost context, or after foreign GL calls
};

}  // namespace engine

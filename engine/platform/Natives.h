// What the layer itself answers to the Java side: frames, input, life cycle, texts and regular expressions.
#pragma once

namespace engine {

void bindNatives();

}  // namespace engine

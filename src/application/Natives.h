// What the Java side calls in the game.
#pragma once

namespace Zelvan {

void bindNatives();

}  // namespace Zelvan

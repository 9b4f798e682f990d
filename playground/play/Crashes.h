// A crash, and a frame that never ends, print the stack and end the process.
#pragma once

namespace play {

// On the game's thread. `report` then tells what the player was doing.
void watchForCrashes(void (*report)());
void noteProgress();

}  // namespace play

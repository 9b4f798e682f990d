// The way into the world faction war, which the game itself lacks.
#pragma once

namespace play {

// Registers its panels, and from now on hands them the replies that the game ignores.
void connectTournament();

}  // namespace play

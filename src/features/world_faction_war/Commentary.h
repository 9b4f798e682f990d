// What the two presenters of the tournament say before and after its last matches.
#pragma once

#include <string>
#include <vector>

namespace Zelvan {

class TournamentState;

enum class Presenter { dada, scholar };

struct CommentaryLine {
    Presenter speaker;
    std::string text;
};

// With the factions' names put in; those that the state (or null) doesn't tell are left out. Most steps have no lines.
std::vector<CommentaryLine> commentaryOn(const TournamentState* state, int step, int team);

}  // namespace Zelvan

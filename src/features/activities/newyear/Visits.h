// The two NPCs of the day who have a red envelope for a visitor.
#pragma once

#include "core/Names.h"

#include <array>
#include <string>

namespace engine {
class Object;
}

namespace Zelvan {

struct Visit {
    int npc;
    bool done;
};
// Those whom the server lists are visited; the others are drawn, in different towns, and stay the same from then on.
// The NPCs' dialogues find them under key::new_year_npc_visit.
std::array<Visit, 2> settleVisits(Object* visitedList);

int visitQuestOf(int npc);             // 0: he has no envelope
std::string npcWithTownName(int npc);  // "" when he stands nowhere

}  // namespace Zelvan

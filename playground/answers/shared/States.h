// The states of cultivation of a role, three stages each. A role counts its "stages", and keeps the "state_points" that
// were paid for the next.
#pragma once

#include "playground/server/Call.h"

namespace server {

struct Stage {
    int state = 0, level = 0;  // state 0: there is none; levels 1 to 3
    int price = 0, roleLevel = 0, health = 0;

    bool takesTribulation() const { return level == 1; }
};

Stage stageOf(const json& role);
Stage nextStageOf(const json& role);
bool hasPaidForNextStage(const json& role);
json promote(json& role);  // gives the fields of the reply to dujie.go_dujie

}  // namespace server

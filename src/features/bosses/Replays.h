// Recorded battles of the arena and the melee.
#pragma once

#include "core/Names.h"

namespace engine {
class Object;
}

namespace Zelvan {

// The report reaches the panel as that reply before this returns. The player is told when there is none.
void fetchReplay(Object* panel, int reportId, int module, int action);

// For a reply that should have carried a battle.
inline constexpr char noReportHint[] = "未获取到战报，请稍后再试";

}  // namespace Zelvan

// The tournament of the factions of all servers. The game has no way to it yet: it neither registers these panels nor
// hands them replies. Tests and plays do both (playground/play/Tournament.h).
#pragma once

namespace Zelvan {

void registerWorldFactionWarPanels();

}  // namespace Zelvan

// Partners and their cultivation: where they join the game.
#pragma once

namespace Zelvan {

void registerPartnersPanels();

}  // namespace Zelvan

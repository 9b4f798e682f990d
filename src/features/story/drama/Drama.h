// Stories: where their player joins the game.
#pragma once

namespace Zelvan {

void registerDrama();

}  // namespace Zelvan

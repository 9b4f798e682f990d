// The engine's names are visible in the game's own namespace.
#pragma once

namespace engine {}
namespace Zelvan {
using namespace engine;
}

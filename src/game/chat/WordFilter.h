// What the player writes passes through here before it is sent.
#pragma once

#include <string>

namespace Zelvan {

std::string filterMessage(std::string text);

}  // namespace Zelvan

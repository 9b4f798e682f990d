// The panels by number, as the `namespace panel` of each header in src/ names them.
#pragma once

#include <map>
#include <string>

namespace messages {

const std::map<int, std::string>& panelNames();

}  // namespace messages

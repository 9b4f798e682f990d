// Writes the C++ of the protocol classes.
#pragma once

#include "Messages.h"

namespace messages {

std::string headerOf(const Module& module);

// The request builders, and every handler that is not written in the module's own source.
std::string sourceOf(const Module& module);

std::string dispatchOf(const std::vector<Module>& modules);
// visitEveryRequest(visit) calls visit("Module_Farm::sendHarvest", &Module_Farm::sendHarvest) for each.
std::string everyRequestOf(const std::vector<Module>& modules);

}  // namespace messages

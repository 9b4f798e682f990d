// Writes the C++ of the protocol classes.
#pragma once

#include "Messages.h"

namespace messages {

std::string headerOf(const Module& module);

// The request builders, and every handler that needs no code of its own. hasOwnSource: the
// handlers marked "own" stand in src/protocol/<class>.cpp.
std::string sourceOf(const Module& module, bool hasOwnSource);

std::string dispatchOf(const std::vector<Module>& modules);

}  // namespace messages

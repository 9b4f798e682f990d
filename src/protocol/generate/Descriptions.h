// Writes the descriptions by which the client packs its requests and unpacks the replies.
#pragma once

#include "Messages.h"

#include <map>

namespace messages {

// File name and text, one file for each request and each reply.
std::map<std::string, std::string> descriptionsOf(const Module& module);

}  // namespace messages

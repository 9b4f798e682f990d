// The customer service's web host. Both calls wait for its answer.
#pragma once

#include "core/Names.h"

#include <optional>
#include <string>
#include <vector>

namespace Zelvan {

struct ServiceReport {
    std::string text;
    std::string answer;  // "": none yet
};

// The player's own, the oldest first. Nothing when the host can't be reached.
std::optional<std::vector<ServiceReport>> fetchReports();

enum class Submitted { accepted, refused, unreachable };
Submitted submitReport(int kind, const std::string& text);

}  // namespace Zelvan

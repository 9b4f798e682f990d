// Battle reports that wait on the game's web server: fetched during the call, then handled like a gateway's reply.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Object;
}

namespace Zelvan {

enum class Fetched {
    Handed,  // the reply's handler has run
    Empty,   // there is no report
    Failed
};

// Only the awaited reply is taken. The owner, usually the panel that shows it, is held meanwhile.
Fetched fetchWarReport(Object* owner, const std::string& url, int module, int action);

// Where reports usually lie. The word names their kind: "wr", "wwr". Empty, which fetches as no report, when the
// server has named something other than a host.
std::string warReportUrl(const std::string& word, int id);

}  // namespace Zelvan

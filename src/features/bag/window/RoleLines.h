// How a role's page words his attributes, and pictures his job.
#pragma once

#include <string>

namespace Zelvan {

// In the order of reading, two a row.
enum LeftContentInfoTag_ { jobLine, forceLine, healthLine, stuntLine, tacticLine, magicLine, roleLines };

std::string getRoleInfoString(LeftContentInfoTag_ line, const std::string& value);  // 武力 120
const char* getEqBgIconWithJobId(int job);  // under his weapon, in the sheet "ui_rolebag"

}  // namespace Zelvan

// The daily chores: which there are, how their rows read, and where their buttons lead.
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>
#include <vector>

namespace engine {
class Object;
}

namespace Zelvan {

std::vector<int> openChores();  // their types, in the order of the list

struct ChoreLine {
    std::string text{};
    bool done = false;
    std::string button{};  // none when empty
    bool spendsIngots = false;
    std::function<void()> action{};

    // What was missed yesterday may be bought back once today's is done. 0: not this chore, or not now.
    int backType = 0;
    std::string backName{};
};
// The counters are named as in the server's info on all chores.
ChoreLine choreLine(int type, Object* counters);

}  // namespace Zelvan

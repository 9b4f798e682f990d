// What came of an inspiration: a word in green or red that fades in and out.
#pragma once

#include "core/Names.h"

#include <initializer_list>

namespace engine {
class Node;
}

namespace Zelvan {

struct Verdict {
    int result;
    const char* text;
    bool isSuccess = false;
};

// With its left end at x, y. Results without a text are silent.
void showVerdict(int result, std::initializer_list<Verdict> verdicts, float x, float y, Node* parent);

}  // namespace Zelvan

// The answers that are written as JSON; the README of the playground describes them.
#pragma once

#include <string>

namespace messages {
class Wire;
}

namespace server {

struct AnswerBook;

// Those of the folder and of all below it. Throws std::runtime_error when one is none of the game's messages.
void readAnswerTexts(const std::string& folder, const messages::Wire& wire, AnswerBook& book);

}  // namespace server

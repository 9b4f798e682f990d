// Stories address the player by what he is: "(少侠|女侠)" for man and woman, "(剑客^弓手^武者)" for the three callings.
#pragma once

#include <string>

namespace Zelvan {

// Every group becomes what the first one offers to this role. "" when it offers nothing: the words are not for him.
std::string parseMsg(const std::string& text, const std::string& roleSign);

}  // namespace Zelvan

// Elixirs come in seven grades; which of them a role may take, and how often.
#pragma once

#include <string_view>

namespace Zelvan {

namespace elixir {
inline constexpr int grades = 7;

int gradeOf(std::string_view plist);  // told by the name of its icon; 0: it is no elixir

constexpr int mostUses(int grade) {
    return grade + 1;
}

// The highest grade allowed, from the bag and for ingots; 0: none.
int gradeAtLevel(int roleLevel);
int gradeAtVip(int vipLevel);
}  // namespace elixir

}  // namespace Zelvan

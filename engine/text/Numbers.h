// Numbers in the texts of data files: "{{0,0},{24,31.5}}" or "255, 200, 0".
#pragma once

#include <string_view>

namespace engine {

// How many of the wanted numbers the text begins with; the others stay untouched.
int readNumbers(std::string_view text, float* numbers, int wanted);

}  // namespace engine

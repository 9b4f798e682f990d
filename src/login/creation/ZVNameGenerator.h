// Names for those who can't think of one: a surname and two characters. Each seeds the random numbers anew.
#pragma once

#include <string>

namespace Zelvan {

class ZVNameGenerator {
public:
    ZVNameGenerator() = delete;

    static std::string getMaleName();
    static std::string getFemaleName();
    static std::string nameFromSeed(long seed, bool isMale);
};

}  // namespace Zelvan

// Equal seeds give equal names, lanes and faces on every phone: the 48-bit generator of the C library.
#pragma once

namespace engine {

class Random {
public:
    static void seed(long n);
    static long next();               // 0 to 2^31 - 1
    static long any();                // unseeded, for what need not repeat
    static void seedAny(unsigned n);  // tests: on this thread it repeats all the same
};

}  // namespace engine

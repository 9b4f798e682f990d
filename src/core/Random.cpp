#include "core/Random.h"

#include "engine/platform/Random.h"

namespace Zelvan {

double random01() {
    return static_cast<double>(engine::Random::next()) / 2147483648.0;
}

int randomSign() {
    return random01() < 0.5 ? -1 : 1;
}

}  // namespace Zelvan

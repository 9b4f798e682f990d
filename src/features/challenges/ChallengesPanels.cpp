#include "features/challenges/ChallengesPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerChallengesPanels() {}

}  // namespace Zelvan

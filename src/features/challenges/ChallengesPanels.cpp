#include "features/challenges/ChallengesPanels.h"

#include "UI/Registry.h"
#include "features/challenges/zodiac/ZV_UIZodiac.h"

namespace Zelvan {

void registerChallengesPanels() {
    registerPanel<ZV_UIZodiac>(panel::zodiac);
}

}  // namespace Zelvan

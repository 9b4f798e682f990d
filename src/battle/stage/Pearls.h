// The dragon pearls that open a bout. Both steps of one answer how many seconds they take.
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_FightStage;

void load_pearl();                                            // their pictures
float showPearl(ZV_FightStage* stage, Dictionary* pearl);     // its card, then the dragon
float pearl_effect(ZV_FightStage* stage, Dictionary* pearl);  // what it does to the actors

}  // namespace Zelvan

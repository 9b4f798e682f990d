#include "scene/ZVScene_City.h"

#include "protocol/Module_Quest.h"

namespace Zelvan {

void ZVScene_City::reqTraceQuest() {
    Module_Quest::_instance()->sendTown_quest_show();
}

}  // namespace Zelvan

#include "features/story/StoryPanels.h"

#include "features/story/drama/Drama.h"
#include "features/story/missions/MissionPanels.h"
#include "features/story/quests/QuestPanels.h"

namespace Zelvan {

void registerStoryPanels() {
    registerDrama();
    registerQuestPanels();
    registerMissionPanels();
}

}  // namespace Zelvan

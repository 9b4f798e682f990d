#include "features/story/StoryPanels.h"

#include "features/story/missions/MissionPanels.h"
#include "features/story/quests/QuestPanels.h"

namespace Zelvan {

void registerStoryPanels() {
    registerQuestPanels();
    registerMissionPanels();
}

}  // namespace Zelvan

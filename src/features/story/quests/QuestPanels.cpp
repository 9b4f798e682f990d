#include "features/story/quests/QuestPanels.h"

#include "UI/ContentTypes.h"
#include "UI/Registry.h"
#include "features/story/StoryPanels.h"
#include "features/story/quests/ZV_UINPCDialog.h"
#include "features/story/quests/ZV_UIQuest.h"
#include "features/story/quests/ZV_UIQuestContent.h"
#include "features/story/quests/ZV_UIQuestPage.h"

namespace Zelvan {

void registerQuestPanels() {
    registerPanel<ZV_UINPCDialog>(panel::npcDialog);
    registerPanel<ZV_UIQuest>(panel::quest);
    registerPanel<ZV_UIQuestContent>(panel::questContent);
    registerPanel<ZV_UIQuestPage>(panel::questPage);
}

}  // namespace Zelvan

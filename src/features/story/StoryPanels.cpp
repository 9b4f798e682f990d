#include "features/story/StoryPanels.h"

#include "UI/Registry.h"

namespace Zelvan {

void registerStoryPanels() {}

}  // namespace Zelvan

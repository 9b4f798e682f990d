#include "features/story/drama/Drama.h"

#include "features/story/drama/ZVDramaLayer.h"
#include "scene/seams/Stories.h"

namespace Zelvan {

namespace {
void playOverScene(const Story& story, std::function<void()> ended) {
    const auto layer = make<ZVDramaLayer>();
    layer->initWithDramaFile(story.file);
    layer->setNoProgress(story.noProgress);
    layer->setNoRolelayer(story.noRolelayer);
    layer->setNoDramascale(story.noDramascale);
    layer->play(std::move(ended));
}
}  // namespace

void registerDrama() {
    registerStoryPlayer(playOverScene);
}

}  // namespace Zelvan

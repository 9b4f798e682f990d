/*
 * Hands stories to the registered player and sees that the game goes on afterwards. playStory asks
 * canPlayStory first, then wraps the continuation so that the player may report the end in its own
 * time.
 */
#include "scene/seams/Stories.h"

#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/files/Files.h"
#include "engine/platform/Log.h"
#include "scene/ZVScene.h"

#include <memory>
#include <utility>

namespace Zelvan {

namespace {
StoryPlayer storyPlayer = nullptr;
}

void registerStoryPlayer(StoryPlayer player) {
    storyPlayer = player;
}

bool canPlayStory(const std::string& file) {
    if (!storyPlayer) return false;
    if (isPlainName(file) && Files::exists(file)) return true;
    log("no story %s", file.c_str());
    return false;
}

void playStory(ZVScene* scene, const Story& story, std::function<void()> then) {
    if (!canPlayStory(story.file)) return then();
    // Shared, so that copies of the lambda have one continuation between them; the exchange
    // empties it before the call, and a second report finds nothing to run.
    const auto waiting = std::make_shared<std::function<void()>>(std::move(then));
    storyPlayer(story, ifAlive(scene, [scene, waiting] {
                    const auto next = std::exchange(*waiting, nullptr);
                    // A scene can still be alive after it has been left, hence the second test.
                    if (next && scene->isRunning()) next();
                }));
}

}  // namespace Zelvan

// How towns and dungeons have their stories played. The story feature registers the player.
#pragma once

#include "core/Names.h"

#include <functional>
#include <string>

namespace Zelvan {

class ZVScene;

struct Story {
    std::string file;           // "story_<name>.plist"
    bool noProgress = false;    // no loading notice, however long it takes
    bool noRolelayer = true;    // the scene's figures are hidden meanwhile
    bool noDramascale = false;  // the map is neither scaled nor moved
};

// Plays over the current scene, and calls `ended` on the main thread, also when the story turns out to be unreadable.
// What is to follow a dungeon's story it tells the dungeon before that (setDramaToWar, setNextDrama, setNextBattle).
using StoryPlayer = void (*)(const Story& story, std::function<void()> ended);
void registerStoryPlayer(StoryPlayer player);

bool canPlayStory(const std::string& file);  // the log names one that is missing
// `then` runs exactly once, unless the scene has been left; at once when there is no such story, or no player.
void playStory(ZVScene* scene, const Story& story, std::function<void()> then);

}  // namespace Zelvan

// The files of a story. All here may download, and runs on the worker.
//
// "info_<script>" lists, each with an "md5", the script and what else of it may be fetched ahead.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

// The player as the actor "user".
struct StoryHero {
    std::string name, sign, originSign, plist;
    int appearance = 0;
};

// Null when the script is not listed or can't be read. Else what it needs is on the phone, as far as it could be had.
Ref<Dictionary> loadStory(const std::string& file, const StoryHero& hero);

// Any thread.
std::vector<Dictionary*> eventsOf(Dictionary* script, const char* channel);
std::string roleFileOf(Dictionary* actor);  // without ".plist"; "" when it may not name a file
std::string headSheetOf(const std::string& sign);
std::string animationFileOf(const std::string& sign);
bool isVideo(Dictionary* event);

}  // namespace Zelvan

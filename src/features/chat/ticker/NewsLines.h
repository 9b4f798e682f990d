// The game's own lines in the world channel, as markup. "": there is nothing to tell.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Object;
}

namespace Zelvan {

struct Announcement {
    std::string line, url;
};
Announcement announcementOf(const std::string& content);  // which may hold a link in HTML

std::string craftedItemLine(Object* push);
std::string goodFateLine(Object* push);
std::string rollCakeLine(Object* push);

}  // namespace Zelvan

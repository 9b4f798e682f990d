// Recorded battles: a story's fights that come with the resources, played as if they were the player's own. A file is
// the body of the reply mission.fight_monster, in which the id 1 stands for the player and for his main role.
#pragma once

#include "core/Names.h"

#include <string>
#include <vector>

namespace engine {
class Array;
class Dictionary;
}  // namespace engine

namespace Zelvan {

class ZV_UIInteractive {
public:
    static ZV_UIInteractive* _instance();

    // Files are named with their ".bin". False when it holds no battle; else the dungeon's next story follows the end.
    bool play_war(const std::string& file);
    void exit_fight();  // for the stage

    // Autoreleased, with the player written in; null when a file holds no battle.
    Dictionary* parse_war(const std::string& file);
    Array* parse_war_multi(const std::vector<std::string>& files);  // as the stage's waves
};

}  // namespace Zelvan

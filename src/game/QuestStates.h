// What the server and the quest table say of a quest.
#pragma once

namespace Zelvan::quests {

enum State { levelTooLow = -1, acceptable = 0, accepted = 1, done = 2 };
enum Type { mainQuest = 1, branchQuest = 2, untracedQuest = 4 };

}  // namespace Zelvan::quests

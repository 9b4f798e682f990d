// What the faction's pages know about records, jobs and the order of lists.
#pragma once

#include "core/Values.h"

namespace Zelvan {

inline constexpr int factionDone = 2;  // the result of most of the faction's requests that succeed

enum FactionJob { factionMember = 0, factionMaster = 1, factionViceMaster = 2 };
const char* factionJobName(int job);

// The player's own faction in a reply; null when he is in none.
Dictionary* factionRecordOf(Dictionary* reply);

// Of two elements of a member list: the master, then the vice masters, then who has contributed more.
bool sort_member_list(Object* a, Object* b);
bool sort_contribution_list(Object* a, Object* b);  // the newest first

// How long ago that time of the server's was, as the player reads it.
std::string ageText(long long serverTime);

}  // namespace Zelvan

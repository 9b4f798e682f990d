// The factions, and who is in which. A faction is a record with the fields of "faction" in the messages, less those
// that depend on its members. A person has faction_id (0: none), faction_job and faction_contribution.
#pragma once

#include "playground/server/Call.h"

namespace server {

enum FactionJob { plainMember = 0, factionMaster = 1, viceMaster = 2 };

json& factions(Call& call);                       // the highest first
json* factionOf(Call& call, const json& person);  // null: he is in none
std::vector<json*> membersOf(Call& call, int faction);
json* masterOf(Call& call, int faction);  // or who stands in for him; null: it has none who plays here
// The lesser factions are filled with "strangers", who exist in lists only. The first of them is the master.
inline constexpr int firstStrangerId = 20000;
std::string strangerName(const json& faction, int index);
int headcountOf(Call& call, const json& faction);  // with the strangers

json& foundFaction(Call& call, const std::string& name);                                // nobody is in it yet
void joinFaction(Call& call, json& person, int faction, FactionJob job = plainMember);  // faction 0: he leaves his
void admit(Call& call, json& person, int faction);                                      // who has asked is told
void contribute(Call& call, int fame);  // what a member gains in fame his faction gains in experience

json myFaction(Call& call);  // the list "faction_list" of faction.my_faction_info

}  // namespace server

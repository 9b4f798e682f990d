// The player's seal souls. Each is remembered in "souls" as the game gets it, with "weapon": the player_item_id of the
// one it sits in, or 0. There its "pack_location" is the socket.
#pragma once

#include "playground/server/Call.h"

namespace server::souls {

inline constexpr int packCells = 16, lines = 3, weaponSlot = 202;

const json& kindOfSoul(const json& soul);  // its row in the table
int qualityOf(const json& soul);
std::string field(int line, const char* name);
void roll(Call& call, json& soul, int line);

json& soulsOf(Call& call);
json* soulAt(Call& call, int weapon, int place);
bool holdsSoul(Call& call, const json& piece);
int freeCell(Call& call);  // of the pack; 0 when it is full
int freeCells(Call& call);
void addSoul(Call& call, int kind, int openLines, int place, int weapon = 0);

}  // namespace server::souls

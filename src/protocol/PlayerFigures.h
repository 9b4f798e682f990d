// What the player has and has reached: kept in the world, where `watch` hears of it (core/Watch.h).
#pragma once

#include "core/Names.h"

namespace engine {
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan {

// The numbers under which the server tells and is asked for single figures (Module_Player::sendUpdate_player_data).
namespace figure {
inline constexpr int level = 10;
inline constexpr int ingots = 11;
inline constexpr int coins = 12;
inline constexpr int maxHealth = 14;
inline constexpr int power = 15;
inline constexpr int maxPower = 16;
inline constexpr int experience = 17;
inline constexpr int maxExperience = 18;
inline constexpr int mount = 21;
inline constexpr int transformation = 22;
inline constexpr int emptyGrids = 24;
inline constexpr int camp = 27;
inline constexpr int fame = 28;
inline constexpr int vipLevel = 30;
inline constexpr int skill = 33;
inline constexpr int statePoints = 35;
inline constexpr int townKey = 37;
inline constexpr int extraPower = 43;
inline constexpr int maxExtraPower = 44;
}  // namespace figure

// All of them at once, as the player logs in.
void keepPlayerInfo(Dictionary* reply);
// One that has changed.
void updateFigure(int figure, Object* value);

}  // namespace Zelvan

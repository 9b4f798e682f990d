// The functions of the game that open as the player advances: isFunctionOpen(function::pet).
#pragma once

namespace Zelvan::function {

inline constexpr int upgrade = 1;
inline constexpr int training = 2;
inline constexpr int deploy = 3;
inline constexpr int worldMap = 5;
inline constexpr int research = 8;
inline constexpr int friends = 9;
inline constexpr int mounts = 9;  // they open together
inline constexpr int chat = 11;
inline constexpr int faction = 13;
inline constexpr int assistant = 14;
inline constexpr int farm = 15;
inline constexpr int heroDungeons = 23;
inline constexpr int fate = 24;
inline constexpr int moneyRune = 26;
inline constexpr int tactics = 28;
inline constexpr int salary = 33;
inline constexpr int practice = 35;
inline constexpr int melee = 37;
inline constexpr int sweep = 38;
inline constexpr int worldBoss = 39;
inline constexpr int buyPower = 40;  // and the lantern festival
inline constexpr int arena = 41;
inline constexpr int coinTree = 43;
inline constexpr int escort = 44;
inline constexpr int flowers = 45;
inline constexpr int tower = 46;
inline constexpr int inheritance = 47;
inline constexpr int sealSoul = 48;
inline constexpr int heroSweep = 51;
inline constexpr int tribulation = 53;
inline constexpr int rollCake = 54;
inline constexpr int worship = 55;
inline constexpr int peaches = 56;
inline constexpr int zodiac = 58;
inline constexpr int pet = 60;
inline constexpr int library = 62;
inline constexpr int findImmortal = 63;
inline constexpr int nineRegions = 64;
inline constexpr int nimbus = 65;
inline constexpr int superNatural = 66;
inline constexpr int autoRune = 67;
inline constexpr int fairyGarden = 70;
inline constexpr int dragonball = 99999;

}  // namespace Zelvan::function

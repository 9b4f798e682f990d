// The "type_id" of an item.
#pragma once

namespace Zelvan::itemType {

// Tested as a range by its two ends, so every number from 1 to 6 counts as equipment.
inline constexpr int firstEquipment = 1, lastEquipment = 6;
inline constexpr int mount = 7, pet = 8;
inline constexpr int elixirReel = 1001, equipmentReel = 1002;
inline constexpr int material = 10003, rareMaterial = 10004;
inline constexpr int consumable = 10005;
inline constexpr int token = 10006;  // traded at the treasure merchant's
// The numbers are not consecutive, so these are listed one by one where they are handled, not
// tested as a range.
inline constexpr int giftPack = 10007, levelGiftPack = 10009, eventGiftPack = 10010;
inline constexpr int strengthElixir = 11001, stuntElixir = 11002, magicElixir = 11003;
inline constexpr int honour = 11004;
inline constexpr int reforgeStone = 14000;
inline constexpr int goldOil = 15000;

}  // namespace Zelvan::itemType

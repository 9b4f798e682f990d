// What follows from a ball's record, as the server sends it, and from its kind. A kind that the table lacks has a blank
// name and costs nothing.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <string>
#include <tuple>
#include <vector>

namespace engine {
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan::dragonballs {

inline constexpr int highestLevel = 10;

int idOf(Object* ball);
Dictionary* kindOfBall(Object* ball);  // or null
bool isOnlySold(Object* ball);
Color3 colourOfKind(Dictionary* kind);
std::string animationOf(Dictionary* kind);
int expOfLevel(Dictionary* kind, int level);

// Balls of the same effect that have to be merged in before a ball grows on.
struct Requirement {
    int quality, merged, required;
};
std::vector<Requirement> requirementsOf(Object* ball);  // none that asks for nothing
bool meetsRequirements(Object* ball);
bool needsUnlocking(Object* ball);
Dictionary* find_unlock_ball_info_with(int quality, int effect);  // the kind, or null

// How much would be lost with a ball: whether it is unlocked, its level and its experience.
using Growth = std::tuple<bool, int, int>;
Growth growthOf(Object* ball);

// Merging. The server is told in whose grid the stronger ball is to lie.
enum MergePlace { atEater = 10, atEaten = 11 };
bool isDraggedEaten(int draggedQuality, int targetQuality, bool isTargetGrownFurther);
std::string mergeQuestion(Object* eater, Object* eaten);

int highOfferingIngots(int vipLevel, int offeringsLeft);

// The bag's cells: five slots, then the storage.
inline constexpr int slotCount = 5, bagCellCount = 21;
int grid_id_to_index(int gridId);  // -1 where there is no such grid
int index_to_grid_id(int index);

struct CardTexts {
    int level;
    std::string effect, experience;
};
CardTexts cardTextsOf(Object* ball);

}  // namespace Zelvan::dragonballs

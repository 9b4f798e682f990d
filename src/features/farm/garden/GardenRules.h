// The prices, yields and orders of the herb garden.
#pragma once

#include <array>
#include <string>
#include <vector>

namespace Zelvan {

inline constexpr char gardenSheet[] = "ui_farmland";

enum TreeType { experienceTree = 2, fortuneTree = 3 };
enum LandLevel { yellowLand = 1, redLand, blackLand };
inline constexpr int topSeedQuality = 5, topSeedPrice = 100;
inline constexpr int storeCapacity = 24;  // of pills, and of copper bags

int cooldownPrice(int seconds);  // in ingots
long long copperBagWorth(int playerLevel);

// Which plot is improved next, and to what; level 0: none. The levels are those of the open plots, in their order.
struct LandUpgrade {
    int level = 0, index = 0;
};
LandUpgrade nextUpgrade(const std::vector<int>& levels, bool allOpen);

double landFactor(int level);
long long batchHarvest(long long perPlant, const std::vector<float>& factors);
const char* landBonusText(int level);  // "(+20%)"

std::string gainText(int pills, int bags);  // empty when a fairy tree gave nothing
std::array<int, 3> pillPortions(int pills);

}  // namespace Zelvan

#include "features/challenges/dragonballs/DragonballRules.h"

#include <gtest/gtest.h>

using namespace Zelvan::dragonballs;

TEST(Dragonballs, AHighOfferingCostsMoreAsTheDaysOfferingsRunOut) {
    constexpr struct {
        int vip, left, ingots;
    } cases[] = {{2, 1, 50},  {4, 16, 50}, {4, 15, 60}, {7, 56, 50},
                 {7, 53, 60}, {7, 50, 60}, {7, 30, 80}, {7, 10, 100}};
    for (const auto& [vip, left, ingots] : cases)
        EXPECT_EQ(highOfferingIngots(vip, left), ingots) << vip << " " << left;
}

TEST(Dragonballs, OnlyTheBagsGridsHaveCells) {
    for (int index = 0; index < bagCellCount; ++index) EXPECT_EQ(grid_id_to_index(index_to_grid_id(index)), index);
    for (const int grid : {-1, 0, 6, 9, 26}) EXPECT_EQ(grid_id_to_index(grid), -1) << grid;
}

TEST(Dragonballs, TheBetterBallEatsButARedOneIsAlwaysEaten) {
    EXPECT_TRUE(isDraggedEaten(3, 5));
    EXPECT_TRUE(isDraggedEaten(6, 2));
    EXPECT_FALSE(isDraggedEaten(3, 3));
    EXPECT_FALSE(isDraggedEaten(2, 6));
}

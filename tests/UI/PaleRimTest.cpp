#include "UI/text/PaleRim.h"

#include "engine/drawing/Image.h"
#include "engine/geometry/Color3.h"
#include "engine/objects/Ref.h"

#include <gtest/gtest.h>

using namespace Zelvan;

TEST(PaleRim, LiesAroundPureBlueAndDarkRedAloneAndLeavesTheirColour) {
    const struct {
        Color3 ink;
        int rim;
    } cases[] = {{{0, 0, 255}, 255}, {{164, 0, 0}, 255}, {{255, 0, 0}, 0}, {{0, 0, 0}, 0}, {{86, 32, 32}, 0}};
    for (const auto& [ink, rim] : cases) {
        const auto dot =
            make<Image>(3, 1, std::vector<unsigned char>{ink.r, ink.g, ink.b, 255, 0, 0, 0, 0, 0, 0, 0, 0});
        const std::vector<unsigned char> pixels = withPaleRim(dot.get())->pixels();
        EXPECT_EQ(Color3(pixels[0], pixels[1], pixels[2]), ink);
        EXPECT_EQ(pixels[7], rim);
        EXPECT_EQ(pixels[11], 0);
    }
}

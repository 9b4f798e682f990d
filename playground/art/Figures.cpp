/*
 * Draws simple townspeople out of a few flat shapes and writes the action files that go with them.
 * For each role of the table, makeFigures first saves two sheets of six frames, standing and
 * walking, and then the action file, whose entries point back at those sheets by name. The
 * constants for size and feet serve both the drawing and the anchor in the action file, so a
 * change to one of them moves both together.
 */
#include "playground/art/Figures.h"

#include "core/Files.h"
#include "playground/art/Canvas.h"
#include "playground/art/Sheet.h"
#include "playground/convert/PropertyListText.h"

#include <cmath>
#include <fstream>

using namespace engine;
using json = nlohmann::ordered_json;

namespace {
constexpr int width = 160, height = 200, feet = 184, frames = 6;
constexpr int chosenByPlayers = 6, tiers = 6;  // roles 1 to 6 have a look for each tier of garments

// The walker's legs swing, the one who stands breathes.
Ref<Image> figure(Color3 robe, bool walks, int frame) {
    constexpr Color3 skin{240, 208, 176}, hair{52, 44, 44}, boots{70, 58, 52};
    // One turn of the sine is spread over the six frames, so the last runs on into the first.
    // Frame 1 gives swing 0.87: a walker's legs stand 14 pixels to either side and the body sinks
    // by 2.6, as y points down.
    const float swing = std::sin(frame * 6.2832f / frames), lift = walks ? 3 * std::abs(swing) : 1.5f * swing;
    const float middle = width / 2.0f, step = walks ? 16 * swing : 8;
    Canvas canvas(width, height);
    for (const float side : {step, -step}) canvas.fill(box(middle + side - 7, feet - 34, 14, 34, 5), boots);
    canvas.fill(
        [=](float x, float y) {
            // The robe reaches 15 pixels to either side at the top and 15 + 88 * 0.24 = 36 at the
            // hem. It is painted after the legs and hides their upper ends.
            const float down = y - 78 - lift;
            return std::max({std::abs(x - middle) - 15 - down * 0.24f, -down, down - 88});
        },
        robe);
    canvas.fill(box(middle - 24, 118 + lift, 48, 7, 3), {222, 190, 120});
    canvas.fill(oval(middle, 54 + lift, 22, 24), skin);
    canvas.fill(oval(middle - 3, 38 + lift, 24, 15), hair);
    canvas.fill(oval(middle - 4, 22 + lift, 8, 8), hair);
    canvas.fill(oval(middle + 10, 55 + lift, 2.5f, 3.5f), hair);
    return canvas.image();
}

json actionOf(const std::string& sheet, double seconds) {
    const json box = {{"width", width}, {"height", height}, {"x", width / 2}, {"y", feet},
                      {"namey", 176},   {"shadowx", 70},    {"shadowy", 30}};
    return {{"scale", 1}, {"duration", seconds}, {"face", 1}, {"attrs", box}, {"actionplist", sheet + ".plist"}};
}

// Nobody has drawn them riding, flying or fishing yet.
std::string actionsOf(const std::string& sign) {
    json actions;
    for (const char* name : {"stand", "stand_battle", "rest", "ride_cloud", "stand_ride", "fish", "fly", "wolf_stand"})
        actions[name] = actionOf(sign + "_stand", 1.6);
    for (const char* name : {"walk", "ride_run", "fly_run", "wolf_walk", "wolf_run"})
        actions[name] = actionOf(sign + "_walk", 0.7);
    return propertyListOf({{"action", actions}});
}
}  // namespace

void makeFigures(const std::string& rolesTable, const std::string& folder, const std::string& program) {
    constexpr Color3 robes[] = {{86, 120, 150},  {150, 96, 110},  {150, 116, 74},
                                {104, 134, 104}, {112, 104, 148}, {170, 130, 90}};
    std::ifstream table(rolesTable);
    // The last argument lets the table hold comments. A missing or malformed table throws.
    const json roles = json::parse(table, nullptr, true, true);
    for (const auto& [id, role] : roles.items()) {
        const std::string sign = role["sign"];
        const int number = std::stoi(id);
        for (const bool walks : {false, true}) {
            const std::string name = sign + (walks ? "_walk" : "_stand");
            Sheet sheet;
            for (int i = 0; i < frames; ++i)
                sheet.add("png_output_" + name + "_" + std::to_string(i) + ".png", {width, height});
            sheet.save(folder + "/" + name, program, [&](const std::string& frame, PictureSize) {
                // The step is the digit before ".png", which works for up to ten frames. Robes
                // repeat after six roles: 7 wears the same as 1.
                return figure(robes[number % std::size(robes)], walks, frame[frame.size() - 5] - '0');
            });
        }
        const std::string actions = actionsOf(sign);
        const std::string file = folder + "/role_" + sign;
        // The tiers of a role that players can choose all get the same text, as _T0 to _T5; other
        // roles get one file without a tier.
        if (number > chosenByPlayers)
            Zelvan::writeAtomically(file + ".plist", actions);
        else
            for (int tier = 0; tier < tiers; ++tier)
                Zelvan::writeAtomically(file + "_T" + std::to_string(tier) + ".plist", actions);
    }
}

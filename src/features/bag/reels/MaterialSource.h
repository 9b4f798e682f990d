// Where the materials of a reel are found.
#pragma once

#include "core/Values.h"

#include <optional>
#include <string>

namespace Zelvan {

struct MaterialSource {
    std::string mission;  // its id; empty when there is none for the player's camp
    std::string text;     // "黑风寨 掉落"
};

// Of an entry of "require_items". Nothing without the tables of missions and towns.
std::optional<MaterialSource> sourceOfMaterial(Object* material);

// Closes all panels and sets out, or tells the player why he can't.
void goToMaterial(const std::string& mission);

}  // namespace Zelvan

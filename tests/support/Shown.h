// What a player sees on the screen: nodes that are visible, within the window and not clipped away. Tests and
// plays find things by it.
#pragma once

#include "engine/nodes/Sprite.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

struct Shown {
    engine::Ref<engine::Node> node;
    engine::Rect place;  // the part that is seen, in the scene's coordinates
    std::string text, picture;

    engine::Point middle() const { return {place.midX(), place.midY()}; }

    // Those that answer best to the words: with that text; else with the words in their text; else with a picture so
    // named ("menu_WORDS.png" too); else with the words in their picture's name. Blanks don't count.
    static std::vector<const Shown*> named(const std::vector<const Shown*>& among, const std::string& wanted);
    static const Shown* find(const std::vector<Shown>& all, const std::string& wanted);  // of those, the one in front

    // Who knows the names of pictures, if they don't come from a sheet's file.
    static inline std::string (*namePicture)(const engine::Texture* texture) = nullptr;
};

// Behind first.
std::vector<Shown> shownIn(engine::Node* root);

std::string withoutBlanks(std::string text);

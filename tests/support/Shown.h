// What a player sees on the screen: nodes that are visible, within the window and not clipped away.
#pragma once

#include "engine/drawing/SpriteFrame.h"
#include "engine/nodes/Node.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

struct Shown {
    engine::Ref<engine::Node> node;
    engine::Rect place;  // the part that is seen, in the scene's coordinates
    std::string text, picture;

    // Pictures are found by a part of their names, texts too when no text is the wanted one.
    static const Shown* find(const std::vector<Shown>& all, const std::string& wanted);
};

// Behind first.
std::vector<Shown> shownIn(engine::Node* root);

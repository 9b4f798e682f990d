// Small drawings of things, chosen by a word: "sword", "pill", "ingot".
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

bool hasEmblem(const Picture& picture);
// The one that its words name, else a treasure by chance.
void paintEmblem(Brush& brush, const Picture& picture, Spot middle, double size);
// In a square of 100 from (0, 0). Weapons lie from the bottom left to the top right.
void paintEmblem(Brush& brush, const std::string& name, const Colour& tint);
std::vector<std::string> emblemNames();

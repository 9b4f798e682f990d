// Beasts, birds and dragons, and what is ridden.
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

bool isCreature(const Picture& portrait);
void paintCreatureFace(Brush& brush, const Picture& portrait, Spot middle, double scale);

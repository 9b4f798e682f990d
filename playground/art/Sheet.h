// A sprite sheet: frames side by side in one picture, and the property list that tells where.
#pragma once

#include "playground/art/PictureList.h"

#include <string>

// Paints the pictures into PATH.png, and returns the text of the property list.
std::string paintSheet(const Pictures& pictures, const std::string& path);

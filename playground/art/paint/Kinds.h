// Gives each picture to the painter of its kind.
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

bool isKind(const std::string& kind);
Brush painted(const Picture& picture);

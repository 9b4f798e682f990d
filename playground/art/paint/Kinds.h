// Gives each picture to the painter of its kind.
#pragma once

#include "playground/art/PictureList.h"
#include "playground/art/paint/Brush.h"

bool isKind(const std::string& kind);
Brush painted(const Picture& picture);

// By kind. Each group has a source file of its name.
using Painters = std::map<std::string, void (*)(Brush&, const Picture&)>;
Painters surfaces();
Painters controls();
Painters writing();
Painters things();
Painters dice();
Painters scenery();
Painters opening();
Painters effects();
Painters people();
Painters creatures();

// Skies, mountains and grounds. All go round at the picture's sides, so that columns of one size join.
#pragma once

#include "playground/art/paint/Brush.h"

// A row of mountains that rise from the mist at their foot.
void paintPeaks(Brush& brush, const std::string& seed, double foot, double height, const Colour& top,
                const Colour& mist);

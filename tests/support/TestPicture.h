// Pictures for tests, as large as the picture lists say. Nothing is drawn.
#pragma once

#include "engine/drawing/SpriteFrame.h"
#include "engine/drawing/Texture.h"

#include <string>

// For setFrameLoader. A picture that no list names fails the test, unless "missing" stands in the name of its sheet or
// its own. Sheets that begin with "test" or "ui_test" have every picture: "window_400_300.png", else 64 x 64.
engine::SpriteFrame* testPicture(const std::string& sheet, const std::string& frame);

// The frame's name, or "".
std::string nameOfTestPicture(const engine::Texture* texture);

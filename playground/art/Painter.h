// How a placeholder looks: its name tells what it stands for.
#pragma once

#include "engine/drawing/Image.h"
#include "engine/objects/Ref.h"

#include <string>

struct PictureSize {
    int width, height;
};

// By the numbers in the frame's or the sheet's name ("小消费按钮104_47", "ui_windows_941_626"), else by what it is.
PictureSize sizeOf(const std::string& sheet, const std::string& frame);
engine::Ref<engine::Image> paint(const std::string& frame, PictureSize size);

#include "UI/widgets/SheetFrame.h"

#include "engine/drawing/SpriteFrames.h"

namespace Zelvan {

namespace {
FrameLoader load = [](const std::string&, const std::string& frame) { return SpriteFrames::frame(frame); };
}

SpriteFrame* sheetFrame(const std::string& sheet, const std::string& frame) {
    return sheet.empty() || frame.empty() ? nullptr : load(sheet, frame);
}

std::string onlyFrameOf(const std::string& sheet) {
    return "png_output_" + sheet + ".png";
}

void setFrameLoader(FrameLoader loader) {
    load = loader;
}

}  // namespace Zelvan

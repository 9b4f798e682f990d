#include "scene/hud/ZVLeftGoodsCell.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Text.h"
#include "scene/hud/HudButton.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float cellSize = 51, iconSize = 38.7f;
constexpr float fullCircle = 360, maskStep = 30;
}  // namespace

ZVLeftGoodsCell::ZVLeftGoodsCell(ZVLeftGoodsCellType type) : type_(type) {
    const float side = cellSize * lineScale(), middle = side / 2;
    setContentSize({side, side});
    setVisible(false);

    auto* background = hudButton(ZVButton::object(), this);
    background->setFrame("ui_main_interface", "leftcell_bg.png");
    fitNode(place(background, center, middle, middle, this, layer::background), side, side);
    shade_ = place(ZVUIBase::object(), center, middle, middle, this);
    icon_ = place(ZVUIBase::object(), center, middle, middle, this);
}

void ZVLeftGoodsCell::setImage(const std::string& sheet, const std::string& frame) {
    icon_->set_frame(sheet, frame);
    fitNode(icon_, iconSize * lineScale(), iconSize * lineScale());
}

void ZVLeftGoodsCell::setMaskAngle(int angle) {
    maskAngle_ = angle;
    const std::string frame = maskResByAngle(float(angle));
    shade_->setDisplayFrame(frame.empty() ? nullptr : sheetFrame("ui_main_interface", frame));
}

std::string ZVLeftGoodsCell::maskResByAngle(float angle) {
    if (angle < 0 || angle >= fullCircle) return "";
    return formatText("主界面_左边遮罩_%d.png", int(std::max(angle, maskStep) / maskStep));
}

std::string ZVLeftGoodsCell::blessingText(const char* name, int times, const char* gain, int percent) {
    return formatText("%s\n<c:G>%s%d，%s+%d%%</c>", name, "祝福次数", times, gain, percent);
}

void ZVLeftGoodsCell::ZVOnTouch(Object*, int) {
    showTextTip(this, {TipDir_Right, TipDir_Down}, tipText());
}

}  // namespace Zelvan

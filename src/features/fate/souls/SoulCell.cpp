#include "features/fate/souls/SoulCell.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/SoulRules.h"

namespace Zelvan {

namespace {
constexpr float nameDrop = 17;  // a soul's name reaches that far below its cell
}

SoulCell::SoulCell(e_DragDropType type, int number, Handler dropped)
    : ZV_UIEasyDragDrop(type, type == dragKind::soulBag ? dragKind::soulSlot : dragKind::soulBag, std::move(dropped)) {
    setTag(number);
}

void SoulCell::addTo(ZVUIBase* parent, const Point& middle, const Size& size) {
    setContentSize(size);
    getIcon()->setPosition(size.width / 2, size.height / 2);
    name_ = place(ZV_UITextSprite::object(), {0.5f, 0.7f}, size.width / 2, 0, this);
    name_->setFontSize(soulNameSize);
    addStarIcon(this);
    place(this, center, middle.x, middle.y, parent);
    ZVButton* pad = place(blankButton(size, parent, touched, this), center, middle.x, middle.y, parent);
    const Rect withName(0, -nameDrop, size.width, size.height + nameDrop);
    setTouchArea(withName);
    pad->setTouchArea(withName);
    pad->bindDBOnTouchWithTarget(parent, this);
}

Dictionary* SoulCell::soul() const {
    return dictOf(getOBJData("soul_info"));
}

Dictionary* SoulCell::kind() const {
    return dictOf(getOBJData("soul_base_info"));
}

int SoulCell::soulId() const {
    return numOf(soul(), "id");
}

void SoulCell::setSoul(Dictionary* soul) {
    setDragDropData(
        record({{"id", box(numOf(soul, "id"))}, {"soul_info", soul}, {"soul_base_info", kindOfSoul(soul)}}));
    setAcceptDrag(soul != nullptr);
    redraw();
}

void SoulCell::setEmptyPicture(const std::string& frame) {
    emptyFrame_ = frame;
    redraw();
}

void SoulCell::redraw() {
    setStar(this, soul());
    name_->removeAllText();
    setIconWithPlist("", "");  // a missing picture would leave the old one
    setDragingIconWithPlist("", "");
    if (kind()) {
        setIconWithPlist(soulSheet(kind()));
        setDragingIconWithPlist(soulSheet(kind()));
        name_->addText(textOf(kind(), "name"), soulColour(kind()));
    } else {
        setIconWithPlist("ui_soulcommon", emptyFrame_);
    }
    name_->generate();
}

void SoulCell::showTipWindows() {
    if (!kind() || !isVisible()) return;
    const Point at = getParent()->toWorld(getPosition());
    openTip(panel::soulTipWndTemplate,
            record({{"soul_info", soul()},
                    {"soul_base_info", kind()},
                    {"remove_soul", box(isSocket())},
                    {"location_id", box(getTag())}}),
            &at);
}

}  // namespace Zelvan

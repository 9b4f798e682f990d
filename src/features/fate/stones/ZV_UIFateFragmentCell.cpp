#include "features/fate/stones/ZV_UIFateFragmentCell.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "features/fate/stones/FateTables.h"
#include "features/fate/stones/ZV_UIFateCell.h"

namespace Zelvan {

namespace {
enum { exchangeTouched = 1, stoneTouched };

// So that the tip shows a heaven stone as it will be at its best.
Dictionary* fullActivation(int kind) {
    const auto activator = [=](const char* column) {
        return record({{"fate_id", box(numOf<short>(FateTables::kind(kind), column))}});
    };
    return record(
        {{"need_actived", box<unsigned char>(0)},
         {"wear_level", box(1)},
         {"actived_fate", record({{"0", activator("actived_fate_id")}, {"1", activator("actived_fate_id2")}})}});
}
}  // namespace

ZV_UIFateFragmentCell::ZV_UIFateFragmentCell(const FateOffer& offer) : offer_(offer), stone_(ZV_UIFateCell::object()) {
    ZV_UIFateFragmentCell::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    ZV_UIFateFragmentCell::initControls();
}

void ZV_UIFateFragmentCell::config() {
    ZVUIBase::config();
    setConstants({{"width", 291}, {"height", 75}, {"fate_x", 37}, {"text_x", 82}});
}

void ZV_UIFateFragmentCell::initControls() {
    addStone();
    addText();
    ZVButton* button =
        pictureButton("ui_fateshop", "命格兑换_按钮.png", "命格兑换_按钮_高亮.png", this, exchangeTouched);
    button->setString("兑换", 21);
    place(button, centerRight, getContentSize().width, getContentSize().height / 2, this);
}

void ZV_UIFateFragmentCell::addStone() {
    const Point at(getFloatConfig("fate_x"), getContentSize().height / 2);
    place(picture("ui_fateshop", "命格兑换_命格单元格.png"), center, at.x, at.y, this, layer::background);
    place(stone_, center, at.x, at.y, this);
    stone_->showDesc(false);
    stone_->set_class_player_fate(FateStone::sampleRecord(offer_.kind, 1));
    stone_->addActivation(fullActivation(offer_.kind));
    stone_->getBg()->setTouchScale(getHeight() / stone_->getHeight(), 1);  // not into the next row
    stone_->getBg()->bindOnTouchWithTarget(this, nullptr, stoneTouched);
}

void ZV_UIFateFragmentCell::addText() {
    const FateStone stone = stone_->stone();
    auto* text =
        place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), getContentSize().height / 2, this);
    text->addText((offer_.count > 1 ? std::to_string(offer_.count) : "") + stone.name + "\n", colourOf(stone.colour));
    text->addText(offer_.priceText());
    text->generate();
}

void ZV_UIFateFragmentCell::ZVOnTouch(Object*, int tag) {
    if (tag == exchangeTouched) event_exchange();
    if (tag == stoneTouched) ZV_UIFateCell::showTip(stone_, white);
}

void ZV_UIFateFragmentCell::event_exchange() const {
    askOk(offer_.question(), [offer = offer_] { offer.send(); });
}

}  // namespace Zelvan

/*
 * Shows a player's figures, partners and dragon, and lights the name it was opened from. The
 * constructor already sets the constants and makes the children, so the set_ methods can be called
 * at once. They only fill the rows; layout measures them and sizes the panel, and show comes last
 * because placement depends on that size. Leaving the stage gives the name its white back.
 */
#include "game/floating/ZV_UITipServerWar.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "game/RolePictures.h"
#include "game/tables/PetLevels.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float petLineWidth = 300;
}

ZV_UITipServerWar::ZV_UITipServerWar() {
    config();
    initControls();
}

void ZV_UITipServerWar::config() {
    ZV_UITip::config();
    setConstants({{"margin", 9}, {"role_sz", 59}, {"basic_s", 14}});
}

void ZV_UITipServerWar::initControls() {
    basic_ = place(ZV_UITextSprite::object(), bottomLeft, 0, 0, this);
    line_ = place(picture("ui_serverwar", "澜星赛_人物信息框线.png"), bottomLeft, 0, 0, this);
    partnersCaption_ = place(richText("出战伙伴"), bottomLeft, 0, 0, this);
    pet_ = place(ZV_UITextSprite::object(), bottomLeft, 0, 0, this);
}

// The old text is removed first, since addText appends.
void ZV_UITipServerWar::set_basic(int level, long long worth) {
    basic_->removeAllText();
    basic_->setLineSpacing(getFloatConfig("basic_s"));
    basic_->addText(formatText("等级 %d级\n", level));
    basic_->addText(formatText("身价 %lld\n", worth));
    basic_->generate();
}

// The list is emptied as the old heads are taken off, so it keeps no removed child. An id without
// a head is skipped, so layout finds no null in it.
void ZV_UITipServerWar::set_role(const std::vector<int>& roleIds) {
    for (ZVUIBase* head : std::exchange(heads_, {})) head->removeFromParent();
    for (const int id : roleIds)
        if (ZVUIBase* head = roleHead(id, getFloatConfig("role_sz")))
            heads_.push_back(place(head, bottomLeft, 0, 0, this));
}

// A dragon needs both a level and a stage; if either is zero the line says there is none. Only the
// grade takes the colour of its level.
void ZV_UITipServerWar::set_pet(int level, int stage) {
    pet_->removeAllText();
    pet_->addText("龙王等级  ");
    if (level != 0 && stage != 0)
        pet_->addText(
            formatText("%s阶%s\n", chineseNumeral(stage).c_str(), PetLevels::display_name_by_lv(level).c_str()),
            PetLevels::color_by_lv(level));
    else
        pet_->addText("暂无");
    pet_->setFixedWidth(petLineWidth);
    pet_->generate();
}

// From the bottom up.
void ZV_UITipServerWar::layout() {
    const float margin = getFloatConfig("margin"), edge = 1.5f * margin;
    pet_->setPosition(edge, edge);
    float x = edge, y = edge + pet_->getHeight() + margin;
    for (ZVUIBase* head : heads_) {
        head->setPosition(x, y);
        x += head->getWidth() + margin;
    }
    // One head's height stands for the whole row, as all are made with the same role_sz. Without
    // heads the caption moves down into their place.
    if (!heads_.empty()) y += heads_.back()->getHeight();
    for (ZVUIBase* row : std::initializer_list<ZVUIBase*>{partnersCaption_, line_, basic_}) {
        row->setPosition(edge, y + margin);
        y += margin + row->getHeight();
    }
    setContentSize({std::max(x + margin, line_->getWidth() + 2 * edge), y + edge});
    scalePanel(this);
}

// The reference keeps the anchor alive until onExit, which still has to change its colour.
void ZV_UITipServerWar::show(Node* anchor) {
    anchor_ = anchor;
    ZV_UITip::show(anchor);
    colourAnchor(orange);
}

void ZV_UITipServerWar::onExit() {
    colourAnchor(white);
    anchor_ = nullptr;
    ZV_UITip::onExit();
}

// Does nothing for an anchor that is not a text sprite. The count is checked because the piece at
// index 0 is coloured, and generate builds the text anew with the colour.
void ZV_UITipServerWar::colourAnchor(const Color3& colour) {
    auto* name = dynamic_cast<ZV_UITextSprite*>(anchor_.get());
    if (!name || name->count() == 0) return;
    name->setFontColor(colour, 0);
    name->generate();
}

}  // namespace Zelvan

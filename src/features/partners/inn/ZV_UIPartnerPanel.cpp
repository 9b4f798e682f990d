#include "features/partners/inn/ZV_UIPartnerPanel.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/partners/inn/ZV_UIPartners.h"
#include "game/RolePictures.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_partners_common";
constexpr int inviteTouched = 1;
constexpr float textSize = 18.9f, captionSize = 21, badgeScale = 1.2f, headSize = 110, buttonY = 38, tipWidth = 250;
constexpr Point headAt(70, 382), nameAt(128, 408), jobAt(24, 310), conditionsAt(24, 134);

constexpr struct {
    const char *caption, *field;
} attributes[] = {{"生命", "max_health"}, {"武力", "strength"}, {"绝技", "agile"}, {"法术", "intellect"}};

Point below(const Point& first, int lines) {
    constexpr float lineHeight = 26;
    return {first.x, first.y - lineHeight * float(lines)};
}
}  // namespace

ZV_UIPartnerPanel::ZV_UIPartnerPanel() {
    setBackground(sheet, "人物底框.png");
    const Point stuntAt = below(jobAt, 1);
    stunt_ = place(ZV_UILink::object(), centerLeft, stuntAt.x, stuntAt.y, this);
    invite_ = place(smallButton("", this, inviteTouched), center, getContentSize().width / 2, buttonY, this);
}

void ZV_UIPartnerPanel::addLine(const std::string& text, const Point& at, const Color3& color) {
    place(label(text, textSize, color), centerLeft, at.x, at.y, this);
}

void ZV_UIPartnerPanel::updateParterInfo(Object* partner) {
    roleId_ = numOf(partner, "rold_id");
    showPerson(partner);
    showStunt(partner);
    showConditions(partner);
    if (numOf(partner, "is_recommend") == 1)
        place(picture(sheet, "推荐.png"), topLeft, 0, getContentSize().height, this)->setScale(badgeScale);
}

void ZV_UIPartnerPanel::showPerson(Object* partner) {
    Dictionary* kind = roleRow(roleId_);
    place(roleHead(roleId_, headSize), center, headAt.x, headAt.y, this);
    addLine(textOf(kind, "name"), nameAt, white);
    addLine(formatText("等级：%d", numOf(partner, "level")), below(nameAt, 1), white);
    addLine(formatText("职业：%s", textOf(kind, "job_name").c_str()), jobAt, white);
    for (int line = 2; const auto& [caption, field] : attributes)
        addLine(formatText("%s：%d", caption, numOf(partner, field)), below(jobAt, line++), white);
}

void ZV_UIPartnerPanel::showStunt(Object* partner) {
    const std::string name = textOf(partner, "stunt_name");
    stunt_->setFontSize(textSize);
    stunt_->addText(formatText("绝招：%s", name.c_str()), green, true);
    stunt_->generate();
    const Size size = stunt_->getContentSize();
    stunt_->setTouchArea({-size.width / 2, -size.height / 2, size.width * 2, size.height * 2});

    const std::string tip =
        formatText("<c:G>%s</c>\n%s", escapeMarkup(name).c_str(), textOf(partner, "stunt_info").c_str());
    stunt_->setBlock(callClosure([this, tip] { showTextTip(stunt_, {TipDir_Up, TipDir_Right}, tip, tipWidth); }));
}

void ZV_UIPartnerPanel::showConditions(Object* partner) {
    const bool lacksFame = numOf(partner, "fame") > worldNum(key::player_fame);
    addLine("邀请条件", conditionsAt, white);
    addLine(formatText("铜钱：%d", numOf(partner, "fees")), below(conditionsAt, 1), yellow);
    addLine(formatText("声望：%d", numOf(partner, "fame")), below(conditionsAt, 2), lacksFame ? red : orange);
    if (lacksFame) greyButton();

    // One who has left may be asked back whatever the player's fame.
    const bool hasLeft = numOf(partner, "is_invite_before") == 0;
    invite_->setString(hasLeft ? "归队" : "邀请", captionSize);
    if (hasLeft) invite_->setEnableTouch(true);
}

void ZV_UIPartnerPanel::greyButton() {
    invite_->setFrame(sheet, "灰色按钮.png");
    invite_->setEnableTouch(false);
}

void ZV_UIPartnerPanel::showInvited() {
    greyButton();
    invite_->setString("已邀请", captionSize);
}

void ZV_UIPartnerPanel::ZVOnTouch(Object*, int tag) {
    if (tag == inviteTouched) onInvite();
}

void ZV_UIPartnerPanel::onInvite() {
    if (auto* inn = openPanel<ZV_UIPartners>(panel::partners)) inn->invite(this);
}

}  // namespace Zelvan

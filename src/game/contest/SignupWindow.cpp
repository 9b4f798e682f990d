#include "game/contest/SignupWindow.h"

#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UILink.h"
#include "core/Text.h"

namespace Zelvan {

namespace {
constexpr Color3 rulesColour(177, 130, 86);
}

void SignupWindow::buildFace(const SheetPicture& title, const SheetPicture& inset) {
    buildWideFrame(title, inset);
    const float x = getFloatConfig("text_x");
    rules_ = place(ZV_UITextSprite::object(), topLeft, x, getFloatConfig("desc_y"), this);
    rules_->setFixedWidth(getContentSize().width);
    if (get("desc_s")) rules_->setLineSpacing(getFloatConfig("desc_s"));

    award_ = place(richText("冠军奖励"), centerLeft, x, 0, this);
    gift_ = place(textLink("〈黄金礼包〉", yellow, [this] { event_link(gift_); }), centerLeft, x + award_->getWidth(),
                  0, this);
    gift_->setTouchArea({0, -gift_->getHeight(), gift_->getWidth(), 3 * gift_->getHeight()});
    showAward(false);

    status_ = place(ZV_UITextSprite::object(), topLeft, x, 0, this);
    apply_ = place(bigButton("报名参加", this, applyTouched), center, middle(), getFloatConfig("apply_y"), this);
    showApplyButton(false);
}

void SignupWindow::showRules(const std::string& heading, float headingSize, const std::vector<std::string>& lines) {
    rules_->removeAllText();
    rules_->addText(heading, rulesColour, headingSize);
    int number = 0;
    for (const std::string& line : lines) rules_->addText(formatText("%d、%s", ++number, line.c_str()), rulesColour);
    rules_->generate();

    const float gap = getFloatConfig("desc_award_s"), halfLine = award_->getHeight() / 2;
    award_->setY(rules_->getY() - rules_->getHeight() - gap - halfLine);
    gift_->setY(award_->getY());
    status_->setY(award_->getY() - halfLine - gap);
}

void SignupWindow::showAward(bool shown) {
    award_->setVisible(shown);
    gift_->setVisible(shown);
}

void SignupWindow::set_status(const std::string& text, const Color3& colour) {
    status_->removeAllText();
    status_->addText(text, colour);
    status_->generate();
}

void SignupWindow::showApplyButton(bool shown) {
    apply_->setVisible(shown);
}

void SignupWindow::ZVOnTouch(Object* data, int tag) {
    if (tag != applyTouched) return ContestWindow::ZVOnTouch(data, tag);
    event_apply();
}

}  // namespace Zelvan

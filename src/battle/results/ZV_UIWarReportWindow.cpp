#include "battle/results/ZV_UIWarReportWindow.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

void ZV_UIWarReportWindow::config() {
    ZVWindows::config();
    setConstants({{"text_y", 152}, {"playback_x", 460}, {"button_y", 52}});
}

void ZV_UIWarReportWindow::loadUIFace() {
    setBackground("ui_pk_result", "pk结果对话框_背景.png");
    const float middle = getContentSize().width / 2;
    addButtons(getFloatConfig("button_y"), getFloatConfig("button_y"));
    text_ = place(ZV_UITextSprite::object(), center, middle, getFloatConfig("text_y"), this);
    text_->setFontSize(27.3f);
    text_->setFixedWidth(middle + 100);
    text_->setAlignment(ZV_UITextSprite::centre);
    scalePanel(this);
}

void ZV_UIWarReportWindow::set_result(const std::string& winner, const std::string& loser) {
    text_->removeAllText();
    text_->addText(winner, white);
    text_->addText("战胜了", green);
    text_->addText(loser, white);
    text_->generate();
}

}  // namespace Zelvan

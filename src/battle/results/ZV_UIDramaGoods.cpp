#include "battle/results/ZV_UIDramaGoods.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "engine/actions/Delay.h"
#include "engine/nodes/Director.h"

namespace Zelvan {

void ZV_UIDramaGoods::config() {
    setConstants({{"text_y", 166}, {"ok_y", 56}});
}

void ZV_UIDramaGoods::loadUIFace() {
    setBackground("ui_dramagoods.et", "剧情物品框_960.png");
    const float width = getContentSize().width;
    text_ = place(ZV_UITextSprite::object(), center, width / 2, getFloatConfig("text_y"), this);
    text_->setLayoutWidth(0.8f * width);
    text_->setAlignment(ZV_UITextSprite::centre);
    ok_ = place(bigButton("确定", this, 0), center, width / 2, getFloatConfig("ok_y"), this);
    ok_->setCloses();
    scalePanel(this);
}

IntervalAction* ZV_UIDramaGoods::appearAnimate(UIAnimateTag_) {
    const Size window = Director::getWindowSize();
    setAnchorPoint(center);
    setPosition(window.width / 2, window.height / 2);
    return Delay::create(0);
}

void ZV_UIDramaGoods::setText(const std::string& text) {
    text_->addText(text);
    text_->generate();
}

}  // namespace Zelvan

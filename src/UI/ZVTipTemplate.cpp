#include "UI/ZVTipTemplate.h"

#include "UI/Panels.h"
#include "UI/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Text.h"

namespace Zelvan {

namespace {
const Color3 countdownColor(150, 100, 0);
}

ZVTipTemplate::ZVTipTemplate() {
    config();
    setEnableTouch(true);
}

ZVTipTemplate* ZVTipTemplate::object() {
    return autoreleased(new ZVTipTemplate);
}

void ZVTipTemplate::config() {
    ZVUIBase::config();
    setConstants({{"image_w", 590}, {"image_h", 186}, {"image_x", 185}, {"labelfontsize", 30}});
    setConstants({{"mention_x", 436}, {"mention_w", 160}, {"mention_h", 40}, {"fontsize", 18}});
}

void ZVTipTemplate::showText(const std::string& markup, int icon, float seconds) {
    if (shown_) return;
    shown_ = true;
    const float width = getFloatConfig("image_w"), height = getFloatConfig("image_h"), middle = height / 2;
    const Size screen = getContentSize();
    auto* box = ZVUIBase::object();
    box->setContentSize({width, height});
    box->setPosition(screen.width / 2, screen.height / 2);
    addChild(box);
    const auto put = [box](Node* node, float x, float y) {
        if (!node) return;
        node->setPosition(x, y);
        box->addChild(node);
    };

    put(Sprite::createWithFile("提示框大.png"), width / 2, middle);
    put(Sprite::createWithFile(icon == success ? "操作成功.png" : "操作提示.png"), getFloatConfig("image_x"), middle);
    auto* text = richText(markup, getFloatConfig("labelfontsize"), width * 3 / 4);
    text->setAnchorPoint({0, 0.5f});
    put(text, width / 5, middle);

    auto* end = ZV_UITextSprite::object();
    end->setFontSize(getFloatConfig("fontsize"));
    end->addText(formatText("%d秒后自动退出...", int(seconds)), countdownColor);
    end->generate();
    put(end, getFloatConfig("mention_x") + getFloatConfig("mention_w") / 2, getFloatConfig("mention_h") / 2);

    after(this, seconds, [this] { close(); });
    scalePanel(this);
}

void ZVTipTemplate::close() {
    removeFromParent();
}

bool ZVTipTemplate::touchBegan(Touch*) {
    close();
    return true;
}

}  // namespace Zelvan

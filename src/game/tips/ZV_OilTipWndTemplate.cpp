/*
 * Builds a title, a body with the required level and a line with the required quality, and stacks
 * them from top to bottom. The panel's size and each position come from the measured blocks, so
 * these must be generated before they are placed.
 */
#include "game/tips/ZV_OilTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
constexpr Color3 magenta(255, 0, 255);

ZV_UITextSprite* bodyOf(Dictionary* oil) {
    auto* body = ZV_UITextSprite::object();
    body->setLineSpacing(3);
    body->addText("镀金可大幅度提升装备强化属性\n");
    body->addText("镀金需求：\n");
    body->addText(formatText("装备等级 %d级", numOf(oil, "item_lv")));
    body->generate();
    return body;
}

ZV_UITextSprite* qualityOf(Dictionary* oil) {
    auto* quality = ZV_UITextSprite::object();
    quality->addText("装备品质：");
    quality->addText(textOf(oil, "equip"), numOf(oil, "oil_lv") == 1 ? magenta : yellow);
    quality->setFixedWidth(200);
    quality->generate();
    return quality;
}
}  // namespace

// The title's size gives the margins.
void ZV_OilTipWndTemplate::loadUIFace() {
    Dictionary* oil = templateData();
    // Escaped, so that a name with markup characters can't break the colour tag around it.
    ZV_UITextSprite* title = richText(formatText("<c:Y>%s</c>", escapeMarkup(textOf(oil, "name")).c_str()));
    ZV_UITextSprite *body = bodyOf(oil), *quality = qualityOf(oil);
    const float margin = title->getHeight();
    const float height = margin + body->getHeight() + quality->getHeight() + title->getWidth();
    setContentSize({body->getWidth() + title->getWidth(), height});

    place(title, bottomLeft, margin, height - 2 * margin, this);
    place(body, topLeft, margin, title->getY() - margin, this);
    place(quality, topLeft, margin, body->getY() - body->getHeight(), this);
    scalePanel(this);
}

}  // namespace Zelvan

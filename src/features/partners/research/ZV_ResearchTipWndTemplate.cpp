#include "features/partners/research/ZV_ResearchTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/partners/research/ResearchAddListInfo.h"

#include <algorithm>
#include <cmath>

namespace Zelvan {

namespace {
constexpr std::size_t bytesPerLine = 27;
constexpr float widthPerByte = 10, shiftPerLine = 5, descriptionMargin = 10;

float extraWidth(const std::string& description) {
    return widthPerByte * float(std::max(description.size(), bytesPerLine) % bytesPerLine);
}

// How far a description of several lines pushes down what follows.
float shiftBelow(float descriptionHeight, float lineHeight) {
    return lineHeight > 0 && descriptionHeight > lineHeight ? shiftPerLine * std::ceil(descriptionHeight / lineHeight)
                                                            : 0;
}
}  // namespace

void ZV_ResearchTipWndTemplate::config() {
    TipBody::config();
    setConstants({{"width", 240}, {"height", 208}, {"line_y", 116}, {"text_x", 24}});
    setConstants({{"text1_y", 184}, {"text2_y", 154}, {"text3_y", 100}, {"text4_y", 70}, {"text5_y", 40}});
}

void ZV_ResearchTipWndTemplate::loadUIFace() {
    Dictionary* data = templateData();
    const auto* art = dynamic_cast<ResearchAddListInfo*>(
        memberOf(dictOf(data, "research_list_tip_info"), textOf(data, "cur_research_id")));
    if (!art) return;
    const std::string description = textOf(tableRow(artTable, art->researchId), "description");
    const float width = getFloatConfig("width") + extraWidth(description), height = getFloatConfig("height");

    ZVUIBase* divider = picture("ui_rolebag_common", "分割线.png");
    divider->setScale(width / height);
    const auto* title = addLine(formatText("%s(%d)", art->name.c_str(), art->level), white, getFloatConfig("text1_y"));
    const auto* told = addLine(description, orange, getFloatConfig("text2_y"), divider->getWidth() - descriptionMargin);

    const float shift = shiftBelow(told->getHeight(), title->getHeight());
    place(divider, center, width / 2, getFloatConfig("line_y") - shift, this);
    addLine("升级需求：", white, getFloatConfig("text3_y") - shift);
    addLine(formatText("人物等级%d级", art->playerLevelRequired), white, getFloatConfig("text4_y") - shift);
    addLine(formatText("阅历%d", art->skill), white, getFloatConfig("text5_y") - shift);
    setContentSize({width, height + shift});
    scalePanel(this);
}

ZV_UITextSprite* ZV_ResearchTipWndTemplate::addLine(const std::string& words, const Color3& color, float y,
                                                    float width) {
    auto* text = ZV_UITextSprite::object();
    text->addText(words, color);
    text->generate(width);
    return place(text, topLeft, getFloatConfig("text_x"), y, this);
}

bool ZV_ResearchTipWndTemplate::touchBegan(Touch* touch) {
    for (const Entry& entry : entriesOf(dictOf(templateData(), "research_list_tip_info")))
        if (auto* art = dynamic_cast<ResearchAddListInfo*>(entry.value)) art->glow->setVisible(false);
    return TipBody::touchBegan(touch);
}

}  // namespace Zelvan

#include "features/fate/souls/ZV_SoulTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulRules.h"
#include "game/SoulText.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/Replies.h"

namespace Zelvan {

namespace {
enum { moveTouched = 10, rerollTouched };
constexpr float nameSize = 21, lineSize = 16, gapBelowName = 10.5f;

ZV_UITextSprite* textOfSize(float size) {
    auto* text = ZV_UITextSprite::object();
    text->setLineSpacing(1);
    text->setFontSize(size);
    return text;
}
}  // namespace

void ZV_SoulTipWndTemplate::config() {
    ZV_NormalTipWndTemplate::config();
    setConstants({{"width", 220}, {"height", 245}, {"delta_w", 20}, {"remove_btn_y", 10}});
}

void ZV_SoulTipWndTemplate::loadUIFace() {
    const Size face = getContentSize();
    const float left = getFloatConfig("delta_w"), buttonsY = getFloatConfig("remove_btn_y");
    Dictionary* kind = dictOf(templateData(), "soul_base_info");

    ZV_UITextSprite* name = place(textOfSize(nameSize), topLeft, left, face.height, this);
    name->addText("\n" + textOf(kind, "name"), soulColour(kind));
    name->generate();

    ZV_UITextSprite* lines =
        place(textOfSize(lineSize), topLeft, left, face.height - name->getHeight() - gapBelowName, this);
    for (const SoulText::Line& line : SoulText::linesOf(dictOf(templateData(), "soul_info"), soulQuality(kind)))
        lines->addText(line.text + "\n", ZVCommonFunctions::soulNameColorByQuality(line.colorId));
    lines->addText(formatText("售价 %s铜币\n", textOf(kind, "saleprice").c_str()), yellow);
    lines->generate();

    const char* move = boolOf(templateData(), "remove_soul") ? "卸下" : "装备";
    place(smallButton(move, this, moveTouched), bottomRight, face.width / 2, buttonsY, this);
    place(smallButton("洗炼", this, rerollTouched), bottomLeft, face.width / 2, buttonsY, this);
    scalePanel(this);
}

void ZV_SoulTipWndTemplate::ZVOnTouch(Object*, int tag) {
    if (tag == moveTouched) onTouchBtn1();
    if (tag == rerollTouched) onTouchBtn2();
}

// The panel waits for the same, but a button that has gone with its tip can't go on.
void ZV_SoulTipWndTemplate::onTouchBtn1() {
    if (awaits(findPanel(panel::soulPlane), reply::seal_soul::get_item_info_by_role_id)) return;
    closeWindow();
    forwardReply(templateData(), {{panel::soulPlane, moveAsked}});
}

void ZV_SoulTipWndTemplate::onTouchBtn2() {
    Dictionary* data = templateData();
    closeWindow();
    pushPanel(panel::soulRestWnd, ZV_DLG_INFO::with(record({{"soul_info", memberOf(data, "soul_info")},
                                                            {"soul_base_info", memberOf(data, "soul_base_info")}})));
}

}  // namespace Zelvan

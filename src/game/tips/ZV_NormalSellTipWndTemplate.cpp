/*
 * Shows a shop item's name and description in a panel of fixed width, whose height follows the
 * text.
 */
#include "game/tips/ZV_NormalSellTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "game/tips/ZV_NormalTipWndTemplate.h"

namespace Zelvan {

namespace {
constexpr float width = 235, room = 40;
}

void ZV_NormalSellTipWndTemplate::loadUIFace() {
    ZV_UITextSprite* text = ZV_NormalTipWndTemplate::describe(dictOf(valueAt(templateData(), "info/db_info")));
    text->generate();
    // The text stands on the bottom edge, so all the spare height lies above it.
    setContentSize({width, text->getHeight() + room});
    place(text, bottomCenter, width / 2, 0, this);
    scalePanel(this);
}

}  // namespace Zelvan

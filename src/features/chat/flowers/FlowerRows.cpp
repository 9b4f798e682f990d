#include "features/chat/flowers/FlowerRows.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/panels/ZVWindows.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Clock.h"
#include "core/Text.h"
#include "engine/objects/Dictionary.h"
#include "game/RolePictures.h"

namespace Zelvan::flowers {

bool takesFlowers(const ZVWindows& window, Dictionary* info) {
    constexpr int closed = 1;
    if (showResult(info, {{closed, "对方功能未开启"}}) != closed) return true;
    closePanelAround(&window);
    return false;
}

std::vector<Entry> newestGiftsFirst(Dictionary* info) {
    return sortedEntries(dictOf(info, "send_flower_log_list"),
                         [](Object* a, Object* b) { return numOf(a, "send_time") > numOf(b, "send_time"); });
}

long long ageOf(Object* gift) {
    return serverNow() - numOf<long long>(gift, "send_time");
}

ZVUIBase* giftRow(const ZVWindows& window, float width, Object* gift, ZV_UITextSprite* text) {
    constexpr float gap = 4;
    ZVUIBase* row = emptyRow(width, window.getFloatConfig("cell_h"));
    const float middle = row->getHeight() / 2;
    ZVUIBase* frame = picture("ui_flower", "鲜花_小头像框.png");
    place(frame, centerLeft, window.getFloatConfig("cell_role_x"), middle, row);
    place(roleHead(numOf(gift, "role_id"), window.getFloatConfig("cell_role_icon_sz")), center, frame->getWidth() / 2,
          frame->getHeight() / 2, frame);
    text->generate();
    place(text, centerLeft, frame->getX() + frame->getWidth() + gap, middle, row);
    return row;
}

void addBouquet(ZV_UITextSprite* text, Object* gift) {
    const int type = numOf(gift, "flower_type");
    const int count = type == nine ? 9 : type == ninetyNine ? 99 : 1;
    text->addText(formatText("[%d朵鲜花]", count), count == 1 ? linkColour : yellow);
}

ZVUIBase* emptyRow(float width, float height) {
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize({width, height});
    return row;
}

ZVUIBase* underlined(ZVUIBase* row) {
    place(picture("ui_faction_manage", "帮派管理_帮派转让线.png"), bottomCenter, row->getWidth() / 2, 0, row);
    return row;
}

void dressNarrowWindow(ZVWindows& window, const char* titleFrame) {
    window.setBackground("ui_windows_464_588", "windows_464_588.png");
    window.setTitle("ui_flower", titleFrame);
    place(picture("ui_bg_405_482", "背景_405_482.png"), bottomCenter, window.getContentSize().width / 2,
          window.getFloatConfig("bg_y"), &window, layer::background);
}

}  // namespace Zelvan::flowers

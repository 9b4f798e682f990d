// What the three flower windows have in common. A gift is an entry of "send_flower_log_list".
#pragma once

#include "core/Values.h"
#include "engine/geometry/Color3.h"

namespace Zelvan {

class ZVUIBase;
class ZVWindows;
class ZV_UITextSprite;

namespace flowers {

enum Bouquet { one = 1, nine, ninetyNine };  // as "flower_type"

inline constexpr Color3 nameColour(198, 161, 90), linkColour(54, 146, 229);

// False when the player takes no flowers: the window, which has nothing to show, tells so and closes.
bool takesFlowers(const ZVWindows& window, Dictionary* info);
std::vector<Entry> newestGiftsFirst(Dictionary* info);
long long ageOf(Object* gift);  // in seconds

// A row with the sender's head and, beside it, the text, which gets drawn. Its measures are the window's constants.
ZVUIBase* giftRow(const ZVWindows& window, float width, Object* gift, ZV_UITextSprite* text);
void addBouquet(ZV_UITextSprite* text, Object* gift);  // "[9朵鲜花]"

ZVUIBase* emptyRow(float width, float height);
ZVUIBase* underlined(ZVUIBase* row);

void dressNarrowWindow(ZVWindows& window, const char* titleFrame);

}  // namespace flowers
}  // namespace Zelvan

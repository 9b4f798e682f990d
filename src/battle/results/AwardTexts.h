// What was won, in words: the rows of the result windows and the entries of the sweeps' logs. Every sprite is drawn
// already, exactly `width` wide, and autoreleased.
#pragma once

#include "core/Names.h"

#include <string>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZV_UITextSprite;

ZV_UITextSprite* roleGainText(const std::string& name, int experience, int skill, float width);

// `roles` is the player's "role_list", which knows their names.
void parseAwardExperience(Dictionary* awards, Dictionary* roles, ZV_UITextSprite* text);  // 甲、乙经验+50
void parseAwardItem(Dictionary* items, ZV_UITextSprite* text);                            // 〈铁剑〉 〈布衣〉

// One battle of a sweep. Stages 1 to 3 are named in a line above it.
ZV_UITextSprite* warReportEntry(Dictionary* report, Dictionary* roles, float width, int stage = 0);
// The rating and the box that end a round.
ZV_UITextSprite* rankAwardEntry(Dictionary* award, Dictionary* roles, float width);

}  // namespace Zelvan

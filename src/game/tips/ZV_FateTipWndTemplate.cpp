/*
 * Writes the whole tip into one text sprite and then sizes the panel around it. loadUIFace adds
 * the title and the level the player still lacks; addWhatItGives chooses between plain experience,
 * one attribute and two; build_tian_fate_info shows one of the two as awake or asleep. They all
 * read the same template data, in which a suffix of "" or "2" picks the keys of the first or
 * second attribute.
 */
#include "game/tips/ZV_FateTipWndTemplate.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/tables/GameRows.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int experienceQuality = 6, twoAttributeQuality = 8;
constexpr float frameRatio = 1.2f;
constexpr Color3 asleep(166, 166, 166);

// What an experience stone is worth before it has swallowed any. Long ids carry the kind in their thousands.
int baseExperience(int fateId) {
    // 52003 becomes 52 and is worth 1000, as the short id 52 is; a kind other than 52 and 35 adds
    // nothing.
    const int kind = fateId > 1000 ? fateId / 1000 : fateId;
    if (kind == 52) return 1000;
    return kind == 35 ? 1200 : 0;
}

// The table has rates in tenths of what is shown.
int valueFactor(int type) {
    // A table value of 25 is shown as 250 for types 8 to 11 and from 13 on, and as 25 for the
    // others.
    return type < 8 || type == 12 ? 1 : 10;
}

bool hasSwallowed(Dictionary* stone, int fateId) {
    return std::ranges::any_of(entriesOf(dictOf(stone, "actived_fate")),
                               [=](const Entry& other) { return numOf(other.value, "fate_id") == fateId; });
}
}  // namespace

void ZV_FateTipWndTemplate::loadUIFace() {
    Dictionary *data = templateData(), *stone = dictOf(data, "class_player_fate");
    auto* text = ZV_UITextSprite::object();
    text->addText(formatText("%s Lv.%d\n", textOf(data, "fate_name").c_str(), numOf(stone, "fate_level")),
                  colourOf(numOf<unsigned>(data, "fate_color")));
    addWhatItGives(text, stone);
    const int requiredLevel = numOf(data, "require_level");
    // The line break comes first because addWhatItGives leaves its last line open. A player who
    // has the level sees no requirement.
    if (worldNum(key::player_level) < requiredLevel) text->addText(formatText("\n等级需求%d级", requiredLevel), red);
    text->generate();

    // A text of 200 by 100 gets a face of 240 by 120 and, being centred, margins of 20 at the
    // sides and 10 above and below.
    const Size face(text->getWidth() * frameRatio, text->getHeight() * frameRatio);
    setContentSize(face);
    place(text, center, face.width / 2, face.height / 2, this);
    scalePanel(this);
}

void ZV_FateTipWndTemplate::addWhatItGives(ZV_UITextSprite* text, Dictionary* stone) const {
    const int quality = numOf(templateData(), "fate_quality");
    const int experience = numOf(stone, "fate_experience"), nextLevel = numOf(stone, "update_experience");
    if (quality == experienceQuality) {
        const long long worth = static_cast<long long>(experience) + baseExperience(numOf(stone, "fate_id"));
        return text->addText(formatText("增加%lld经验", worth), attributeColour());
    }
    // The progress line is left out only if both numbers are zero, so a fresh stone with 0 of 500
    // still shows it.
    if (experience != 0 || nextLevel != 0) text->addText(formatText("命格经验 %d/%d\n", experience, nextLevel));
    if (quality != twoAttributeQuality)
        return text->addText(attributeText("", numOf(stone, "fate_level")), attributeColour());
    build_tian_fate_info(text, stone, "");
    // build_tian_fate_info doesn't end its line, so the break between the two attributes has to
    // come from here.
    text->addText("\n");
    build_tian_fate_info(text, stone, "2");
}

void ZV_FateTipWndTemplate::build_tian_fate_info(ZV_UITextSprite* text, Dictionary* stone,
                                                 const std::string& suffix) const {
    const int waker = numOf(templateData(), "actived_fate_id" + suffix);
    if (hasSwallowed(stone, waker))
        return text->addText(attributeText(suffix, numOf(stone, "fate_level")), attributeColour());
    // While asleep the attribute shows its value for level 1, whatever level the stone has.
    text->addText(attributeText(suffix, 1), asleep);
    const std::string name = fateName(waker);
    // Without a name for the waking stone the grey attribute stands alone, with no hint how to
    // wake it.
    if (!name.empty()) text->addText(formatText(" 需要吞噬[%s]激活", name.c_str()), orange);
}

std::string ZV_FateTipWndTemplate::attributeText(const std::string& suffix, int level) const {
    Dictionary* data = templateData();
    // The values are keyed by the level as text: level 3 of the second attribute is "3" in
    // "fate_level2".
    const long long value = numOf(dictOf(data, "fate_level" + suffix), std::to_string(level));
    return formatText("%s %lld", textOf(data, "fate_description" + suffix).c_str(),
                      value * valueFactor(numOf(data, "fate_type" + suffix)));
}

Color3 ZV_FateTipWndTemplate::attributeColour() const {
    return colourOf(numOf<unsigned>(templateData(), "property_color"));
}

}  // namespace Zelvan

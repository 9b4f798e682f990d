/*
 * Builds the coloured texts that list what a battle or a mission brings: experience, items, skill,
 * coins and blessings. The parse functions only append to a text that is handed to them, while the
 * functions that return a text also create it and generate it once everything has been added.
 * Amounts of zero are mostly left out, but experience is always shown.
 */
#include "battle/results/AwardTexts.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "game/items/ZVGoodsConfig.h"

namespace Zelvan {

namespace {
constexpr Color3 headingColour(120, 94, 61), skillColour(241, 145, 73), ingotColour(235, 97, 0);
constexpr Color3 blessingColour(240, 226, 1);
// Indexed by stage minus one; each line carries its own line break.
constexpr const char* stageLines[] = {"关卡一\n", "关卡二\n", "关卡三\n"};

ZV_UITextSprite* textOfWidth(float width) {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setFixedWidth(width);
    return text;
}

void addGains(Dictionary* entry, Dictionary* roles, const char* itemsCaption, ZV_UITextSprite* text) {
    parseAwardExperience(dictOf(entry, "award_experience"), roles, text);
    text->addText(itemsCaption);
    parseAwardItem(dictOf(entry, "award_item"), text);
}

ZV_UITextSprite* finished(ZV_UITextSprite* entry) {
    // The blank line at the end sets entries apart when they are stacked. It must be added before
    // generate, which comes last.
    entry->addText("\n\n");
    entry->generate();
    return entry;
}
}  // namespace

ZV_UITextSprite* roleGainText(const std::string& name, int experience, int skill, float width) {
    ZV_UITextSprite* text = textOfWidth(width);
    text->addText(name + " ", white);
    text->addText(formatText("经验+%d ", experience), green);
    if (skill != 0) text->addText(formatText(" 阅历+%d", skill), orange);
    text->generate();
    return text;
}

// All gain the same.
void parseAwardExperience(Dictionary* awards, Dictionary* roles, ZV_UITextSprite* text) {
    std::string names;
    int experience = 0;
    for (const Entry& award : entriesOf(awards)) {
        // Each award overwrites the one before, so the last one's number is shown for the whole
        // group. Two roles A and B with 50 each give "A、B经验+50"; without awards it reads "经验+0".
        experience = numOf(award.value, "experience");
        // Awards carry only ids, so names are looked up among the roles. An award whose role is
        // not there adds no name.
        for (const Entry& role : entriesOf(roles))
            if (numOf(role.value, "role_id") == numOf(award.value, "role_id"))
                names += (names.empty() ? "" : "、") + textOf(role.value, "role_name");
    }
    text->addText(names);
    text->addText(formatText("经验+%d", experience), green);
}

void parseAwardItem(Dictionary* items, ZV_UITextSprite* text) {
    for (const Entry& entry : entriesOf(items)) {
        const int id = numOf(dictOf(entry.value, "mission.award_item_level_item_props"), "item_id");
        // An id that the goods config does not know is passed over without a trace in the text.
        if (const ZVGoodsInfo* item = ZVGoodsConfig::getInfoByItemId(id))
            text->addText(formatText("〈%s〉 ", item->getName().c_str()),
                          ZVGoodsConfig::itemColorByQuality(item->getQuality()));
    }
}

ZV_UITextSprite* warReportEntry(Dictionary* report, Dictionary* roles, float width, int stage) {
    ZV_UITextSprite* text = textOfWidth(width);
    // Stages 1 to 3 get a heading; any other, such as 0, which becomes index -1, gets none. The
    // 1LL makes the subtraction run in 64 bits, so that even the smallest int cannot overflow.
    if (const char* line = itemAt(stageLines, stage - 1LL)) text->addText(line, headingColour);
    addGains(report, roles, "\n战利品：", text);
    return finished(text);
}

ZV_UITextSprite* rankAwardEntry(Dictionary* award, Dictionary* roles, float width) {
    ZV_UITextSprite* text = textOfWidth(width);
    text->addText("副本评价及奖励\n", headingColour);
    addGains(award, roles, "\n副本奖励：", text);
    if (const int skill = numOf(award, "award_skill")) text->addText(formatText("阅历+%d ", skill), skillColour);
    if (const int coins = numOf(award, "award_coin")) text->addText(formatText("铜钱+%d ", coins), green);
    if (const int ingots = numOf(award, "award_ingot")) text->addText(formatText("元宝+%d", ingots), ingotColour);

    const int bless = numOf(award, "bless"), worship = numOf(award, "worship");
    // The caption appears once if either bonus is there, so it never stands alone. Both bonuses
    // are percentages, and "%%" prints a single percent sign: a bless of 20 reads "铜钱+20% ".
    if (bless != 0 || worship != 0) text->addText("\n祝福：", blessingColour);
    if (bless != 0) text->addText(formatText("铜钱+%d%% ", bless), blessingColour);
    if (worship != 0) text->addText(formatText("经验+%d%%", worship), blessingColour);
    return finished(text);
}

}  // namespace Zelvan

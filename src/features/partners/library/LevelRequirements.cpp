#include "features/partners/library/LevelRequirements.h"

#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

LevelRequirement required_by_library_info(Dictionary* level, const LibraryStanding& player) {
    const int playerLevel = numOf(level, "need_player_level"), cost = numOf(level, "need_xian_ling");
    const std::string tooLow = formatText("等级需求%d", playerLevel), price = formatText("需要仙令 %d", cost);
    if (player.playerLevel < playerLevel) return {tooLow, false, tooLow};
    if (player.xian < cost) return {price, false, "仙令不足"};

    const struct {
        const char* key;
        int reached;
        const char* text;
    } meridians[] = {
        {"need_wusheng_lib_lv", player.jobLevels[0], "武圣经脉不够"},
        {"need_jianling_lib_lv", player.jobLevels[1], "剑灵经脉不够"},
        {"need_feiyu_lib_lv", player.jobLevels[2], "飞羽经脉不够"},
        {"need_zhanshen_lib_lv", player.naturalLevels[0], "战神冲脉不够"},
        {"need_jingang_lib_lv", player.naturalLevels[1], "金刚冲脉不够"},
        {"need_xianfa_lib_lv", player.naturalLevels[2], "仙法冲脉不够"},
    };
    for (const auto& [key, reached, text] : meridians)
        if (reached < numOf(level, key)) return {text, false, text};
    return {price, true, ""};
}

}  // namespace Zelvan

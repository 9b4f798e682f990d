#include "features/partners/library/ZV_UILibraryData.h"

#include "UI/Hints.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/Animations.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "features/partners/library/ZV_UILibraryGraph.h"
#include "protocol/Module_Find_immortal.h"

#include <algorithm>
#include <cmath>
#include <limits>

namespace Zelvan {

namespace {
using Names = std::map<std::string, std::string>;

std::string nameIn(const Names& names, const std::string& key) {
    const auto found = names.find(key);
    return found == names.end() ? "" : found->second;
}

bool isAmong(int id, std::initializer_list<int> ids) {
    return std::ranges::count(ids, id) > 0;
}

// Ratings have one decimal. The slack keeps one that has no exact binary form from falling a tenth short.
int tenthsOf(Object* value) {
    constexpr double slack = 1e-6, most = 1e9;
    const double tenths = std::clamp(numOf<double>(value) * 10, -most, most);
    return int(tenths + std::copysign(slack, tenths));
}

std::string gainText(const std::string& name, int gain) {
    return gain == 0 ? name : formatText("%s +%d", name.c_str(), gain);
}
}  // namespace

// Jobs

int ZV_UILibraryData::getRole_job_id_by_type(int type) {
    return type >= 0 && type <= 2 ? type + 1 : role_jobid_by_roleid(worldNum(key::player_main_role_id));
}

int ZV_UILibraryData::type_by_role_job_id(int job) {
    return job == 2 || job == 3 ? job - 1 : 0;
}

int ZV_UILibraryData::role_jobid_by_roleid(int roleId) {
    if (isAmong(roleId, {3, 4, 86, 88, 94, 96})) return 1;
    if (isAmong(roleId, {1, 2, 90, 92, 95, 97})) return 2;
    return isAmong(roleId, {5, 6, 87, 89, 91, 93}) ? 3 : 0;
}

bool ZV_UILibraryData::male_by_main_role() {
    return isAmong(worldNum(key::player_main_role_id), {1, 3, 5, 86, 87, 90, 91, 94, 95});
}

// Names

std::string ZV_UILibraryData::level_name_by_job_level(int level) {
    static const std::string tiers[] = {"一元", "两仪", "三才", "四象", "五行", "六合", "七星", "八卦", "九宫"};
    return itemAt(tiers, (level - 1) % (int(std::size(tiers)) * levelsOfTier) / levelsOfTier);
}

std::string ZV_UILibraryData::attribute_name(const std::string& key) {
    static const Names names = {
        {"strength", "武力"},     {"agile", "绝技"},         {"intellect", "法术"},    {"health", "生命"},
        {"attack", "普攻"},       {"defense", "普防"},       {"magic_attack", "法攻"}, {"magic_defense", "法防"},
        {"stunt_attack", "绝攻"}, {"stunt_defense", "绝防"},
    };
    return nameIn(names, key);
}

std::string ZV_UILibraryData::skill_name(const std::string& key) {
    static const Names names = {
        {"hit", "命中等级"},         {"block", "档格等级"},          {"dodge", "闪避等级"}, {"critical", "暴击等级"},
        {"break_block", "破击等级"}, {"break_critical", "韧性等级"}, {"kill", "必杀等级"},  {"protect", "护甲等级"},
    };
    return nameIn(names, key);
}

// Levels

int ZV_UILibraryData::level_by_type(int type) const {
    const auto found = levels_.find(getRole_job_id_by_type(type));
    return found == levels_.end() ? 0 : found->second;
}

std::string ZV_UILibraryData::cur_desc() const {
    const int level = getCur_level();
    const std::string job = name_by_jobid(getRole_job_id_by_type()), meridian = jingmai_by_job_library_level(level);
    if (level == 0) return job + meridian;
    return formatText("%s%s %s%s阶", job.c_str(), meridian.c_str(), level_name_by_job_level(level).c_str(),
                      chineseNumeral((level - 1) % levelsOfTier + 1).c_str());
}

std::string ZV_UILibraryData::cur_role_bg() const {
    return formatText("藏经阁_人物形象_%s%s.png", name_by_jobid(getRole_job_id_by_type()).c_str(),
                      male_by_main_role() ? "男" : "女");
}

Dictionary* ZV_UILibraryData::levelRecord(int index) const {
    const auto found = attr_.find({getRole_job_id_by_type(), index});
    return found == attr_.end() ? nullptr : found->second.get();
}

// The points of the chart

Animation* ZV_UILibraryData::point_animation(int point) const {
    const int index = adjust_index(point);
    if (!isBigPoint(index))
        return Animations::get(index == getCur_level() ? "library_point_gray" : "library_point_small");
    Animation* granted = grantedAnimation(levelRecord(index));
    return granted ? granted : Animations::get("library_point_big");
}

std::optional<ZV_UILibraryData::PointTip> ZV_UILibraryData::tip_info(int point) const {
    const int index = adjust_index(point);
    Dictionary* level = point < getMax_level() ? levelRecord(index) : nullptr;
    if (!level) return {};
    return PointTip{attribute_by_library_info(level, levelRecord(index - 1)),
                    required_by_library_info(level, window_.standing())};
}

// Records hold totals. The first one with a name that has changed is what the level gives.
std::string ZV_UILibraryData::attribute_by_library_info(Dictionary* level, Dictionary* before) const {
    for (const std::string& key : level->keys()) {
        const int total = tenthsOf(level->get(key)), gain = total - tenthsOf(memberOf(before, key));
        if (total == 0 || gain == 0) continue;
        if (key == "role_stunt_id" || key == "supernatural_id") return grantedName(numOf(level, key));
        if (const std::string name = attribute_name(key); !name.empty()) return gainText(name, gain / 10);
        if (const std::string name = skill_name(key); !name.empty()) return gainText(name, gain);
    }
    return "";
}

// Touching a point doesn't ask for the levels of the supernatural line; that line does, before it sends.
bool ZV_UILibraryData::checkRequirement(Dictionary* level) const {
    LibraryStanding player = window_.standing();
    player.naturalLevels.fill(std::numeric_limits<int>::max());
    const LevelRequirement required = required_by_library_info(level, player);
    if (!required.pass) showHint(required.refusal);
    return required.pass;
}

// The server

void ZV_UILibraryData::takeLevels(Dictionary* reply) {
    levels_.clear();
    for (const auto& [place, job] : entriesOf(dictOf(reply, "role_job_info_list")))
        levels_[numOf(job, "role_job_id")] = std::max(numOf(job, "job_library_level"), 0);
}

// Another tab may be selected by now.
void ZV_UILibraryData::finishLevel(int job) {
    if (++levels_[job] % levelsOfTier == 0) {
        window_.set_skill_all();
        window_.refresh_skill_cur();
    }
    window_.refresh_desc();
    window_.refresh_graph_and_limit(true);
    Module_Find_immortal::_instance()->sendGet_player_xiu_wei();
}

}  // namespace Zelvan

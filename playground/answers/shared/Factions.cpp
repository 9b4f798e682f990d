#include "playground/answers/shared/Factions.h"

#include "playground/server/Answers.h"

namespace server {

namespace {
struct Founded {
    const char* name;
    int level;
    const char* description;
    int strangers = 0;
};
constexpr Founded founded[] = {
    {"逍遥派", 8, "逍遥天地间，来去皆是客。"},
    {"青云门", 6, "每日上线，互帮互助。"},
    {"桃花坞", 3, "新帮初建，广纳贤才。"},
    {"听涛阁", 3, "观沧海，听涛声。", 19},
    {"凌霄殿", 3, "志在凌霄，只收活跃玩家。", 17},
    {"醉仙楼", 3, "有酒有肉有兄弟。", 14},
    {"烟雨江南", 2, "休闲养老，来去自由。", 12},
    {"铁血盟", 2, "帮派战必到。", 11},
    {"百草堂", 2, "种药炼丹，与世无争。", 9},
    {"落霞山庄", 2, "落霞与孤鹜齐飞。", 9},
    {"风雷寨", 2, "来者不拒。", 8},
    {"问剑崖", 2, "以剑会友。", 6},
    {"清风观", 2, "清静无为。", 5},
    {"望月楼", 2, "每晚八点上线。", 4},
    {"竹林小筑", 2, "三五好友。", 3},
    {"归云庄", 2, "招人，招人！", 1},
};

// The experience that takes a faction to the next level.
int needs(int level) {
    return 1000 * level;
}

json newFaction(int id, const Founded& faction) {
    return {{"faction_id", id},
            {"faction_name", faction.name},
            {"faction_level", faction.level},
            {"exp", 400 * (faction.level - 1)},
            {"require_exp", needs(faction.level)},
            {"now_week_con", 150 * (faction.level - 1)},
            {"faction_notice", "今晚八点帮派活动，请准时参加。"},
            {"faction_desc", faction.description},
            {"strangers", faction.strangers}};
}

void nameFaction(Call& call, json& person) {
    const json* faction = factionOf(call, person);
    person["faction_name"] = faction ? textOf(*faction, "faction_name") : "";
}

json firstName(const json& person) {
    const std::size_t id = numOf(person, "faction_id");
    return id >= 1 && id <= std::size(founded) ? founded[id - 1].name : "";
}

json firstJob(const json& person) {
    return person["faction_id"] != 0 && !person.contains("resident") ? factionMaster : plainMember;
}

const Remembers remembered[] = {{"faction_id", 0, 1}, {"faction_contribution", 0, 860}};
const RemembersMade made[] = {{"faction_name", firstName}, {"faction_job", firstJob}};
const Follows set("set faction_id", [](Call& call) { nameFaction(call, call.player); });

// Each veteran begins as the master of the same faction, but it has one already when the second comes.
const Follows login("player.login", [](Call& call) {
    const json* master = masterOf(call, call["faction_id"]);
    if (call["faction_job"] == factionMaster && master != &call.player) call["faction_job"] = plainMember;
});
}  // namespace

json& factions(Call& call) {
    json& all = call.world()["factions"];
    if (!all.is_null()) return all;
    for (const Founded& faction : founded) all.push_back(newFaction(static_cast<int>(all.size()) + 1, faction));
    return all;
}

json* factionOf(Call& call, const json& person) {
    return findIn(factions(call), "faction_id", person["faction_id"]);
}

std::vector<json*> membersOf(Call& call, int faction) {
    std::vector<json*> members;
    for (const auto& people : {call.players(), call.residents()})
        for (json* person : people)
            if (faction != 0 && numOf(*person, "faction_id") == faction) members.push_back(person);
    return members;
}

json* masterOf(Call& call, int faction) {
    for (const FactionJob job : {factionMaster, viceMaster})
        for (json* member : membersOf(call, faction))
            if (numOf(*member, "faction_job") == job) return member;
    return nullptr;
}

int headcountOf(Call& call, const json& faction) {
    return static_cast<int>(membersOf(call, numOf(faction, "faction_id")).size()) + numOf(faction, "strangers");
}

std::string strangerName(const json& faction, int index) {
    constexpr const char* families[] = {"慕容", "欧阳", "司徒", "上官", "南宫", "东方", "独孤"};
    constexpr const char* names[] = {"雪", "长风", "青", "无涯", "星河", "岚", "若水", "逸", "千山", "霜", "小楼"};
    const std::size_t number = numOf(faction, "faction_id") * 20 + index;
    return std::string(families[number % std::size(families)]) + names[number % std::size(names)];
}

json& foundFaction(Call& call, const std::string& name) {
    const int id = std::max<int>(numOf(call.world(), "last_faction_id"), std::size(founded)) + 1;
    call.world()["last_faction_id"] = id;
    return factions(call).emplace_back(newFaction(id, {name.c_str(), 1, ""}));
}

void joinFaction(Call& call, json& person, int faction, FactionJob job) {
    person.update({{"faction_id", faction}, {"faction_job", job}, {"faction_contribution", 0}});
    nameFaction(call, person);
}

void admit(Call& call, json& person, int faction) {
    person["faction_asked"] = json::array();
    joinFaction(call, person, faction);
    call.as(person, [](Call& his) { his.push("faction.my_faction_info", {{"faction_list", myFaction(his)}}); });
}

void contribute(Call& call, int fame) {
    json* faction = factionOf(call, call.player);
    if (!faction) return;
    call.add("faction_contribution", fame);
    (*faction)["now_week_con"] = numOf(*faction, "now_week_con") + fame;
    int level = numOf(*faction, "faction_level"), experience = numOf(*faction, "exp") + fame;
    for (; experience >= needs(level); ++level) experience -= needs(level);
    faction->update({{"faction_level", level}, {"exp", experience}, {"require_exp", needs(level)}});
    for (; faction != &factions(call).front() && numOf(faction[-1], "faction_level") < level; --faction)
        std::swap(faction[-1], *faction);
}

json myFaction(Call& call) {
    const json* faction = factionOf(call, call.player);
    if (!faction) return json::array();
    json info = only(*faction, {"faction_id", "faction_name", "faction_level", "exp", "require_exp", "now_week_con",
                                "faction_notice", "faction_desc"});
    info.update({{"ranking", faction - &factions(call).front() + 1},
                 {"member_number", headcountOf(call, *faction)},
                 {"job_id", call["faction_job"]}});
    if (const json* master = masterOf(call, call["faction_id"])) info["faction_master_id"] = (*master)["id"];
    return json::array({info});
}

}  // namespace server

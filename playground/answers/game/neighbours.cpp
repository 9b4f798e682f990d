// The people of people.json keep the player company: in every town some come, walk, ride, talk and leave.
// `set neighbours_stir 0` lets them stand still; with `set neighbours 0` too he is alone.
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

#include <map>

using namespace server;

namespace {
constexpr double secondsBetweenActs = 3;
constexpr int strollX = 260, strollY = 20;  // around his own spot
constexpr int elbowRoom = 140, npcRoom = 90;
constexpr int worldChannel = 1, transportFigure = 21;
constexpr int factionHall = 16;  // a town for fellows only
// How far to the right they stand at a boss: before his barrier, and in the realm nowhere, as the ranking lies there.
const std::map<int, int> bossTowns = {{10, 300}, {11, 300}, {32, 0}};
constexpr const char* sayings[] = {"有人一起下副本吗？",       "今天的体力又用完了。",       "刚强化出一把好剑，哈哈！",
                                   "帮派收人，每天都有活动。", "世界首领快来了，大家准备。", "这里风景真不错。"};

const Remembers company("neighbours", 3);  // so many are in a town when he comes
const Remembers stir("neighbours_stir", 1);
const RemembersMade home("home", [](const json& person) { return only(person, {"position_x", "position_y"}); });

const char* placeIn(const Call& call) {
    return call.inRealm ? "realm_town_id" : "town_id";
}

bool isResident(const json* person) {
    return person->contains("resident");
}

std::vector<json*> around(Call& call) {
    std::vector<json*> found = call.others();
    std::erase_if(found, std::not_fn(isResident));
    return found;
}

// Those whom no player sees just now, and who may come to where he is.
std::vector<json*> away(Call& call) {
    std::vector<json*> found;
    for (json* resident : call.residents())
        call.as(*resident, [&](Call& his) {
            const bool isWelcome = call.town() != factionHall || his["faction_id"] == call["faction_id"];
            if (isWelcome && std::ranges::all_of(his.others(), isResident)) found.push_back(resident);
        });
    return found;
}

template <class Things>
auto anyOf(Call& call, const Things& things) {
    return things[call.random(0, static_cast<int>(std::size(things)) - 1)];
}

json npcsOf(int town) {
    return table("scene_city_" + textOf(tableRow("map_城镇", town), "origin_name")).value("npcs", json::array());
}

bool wouldHide(const Call& call, const std::vector<json*>& people, int x) {
    const auto isNear = [x](const json& one, int room) { return std::abs(numOf(one, "position_x") - x) < room; };
    return std::ranges::any_of(people, [&](json* one) { return isNear(*one, elbowRoom); }) ||
           std::ranges::any_of(npcsOf(call.town()), [&](const json& npc) { return isNear(npc, npcRoom); });
}

// At his own spot, beside the player and those who are there already.
bool hasRoomFor(Call& call, const json& newcomer) {
    const auto boss = bossTowns.find(call.town());
    if (boss != bossTowns.end() && numOf(newcomer, "position_x") > boss->second) return false;
    std::vector<json*> people = call.others();
    people.push_back(&call.player);
    return !wouldHide(call, people, numOf(newcomer, "position_x"));
}

void walk(Call& his) {
    if (bossTowns.contains(his.town())) return;
    const json& spot = his["home"];
    int x, glances = 5;  // for a free place
    do x = std::max(numOf(spot, "position_x") + his.random(-strollX, strollX), elbowRoom);
    while (wouldHide(his, his.others(), x) && --glances > 0);
    if (glances == 0) return;
    const int y = numOf(spot, "position_y") + his.random(-strollY, strollY);
    his.raise(his.inRealm ? "st_town.move_to" : "town.move_to",
              {{"from_x", his["position_x"]}, {"from_y", his["position_y"]}, {"to_x", x}, {"to_y", y}});
}

void mountOrAlight(Call& his) {
    std::vector<int> mounts;
    for (const auto& [id, file] : table("map_坐骑").items()) mounts.push_back(std::stoi(id));
    if (mounts.empty() || his.inRealm) return;
    his["transport"] = his["transport"] == 0 ? anyOf(his, mounts) : 0;
    const json change = {{"player_id", his["id"]}, {"data_type", transportFigure}, {"data_value", his["transport"]}};
    his.tellOthers("player.update_player_data_for_town", {{"user_data", json::array({change})}});
}

void talk(Call& his) {
    his.raise("chat.chat_with_players", {{"message_type", worldChannel}, {"message", anyOf(his, sayings)}});
}

void comeOrLeave(Call& call) {
    const std::vector<json*> here = around(call), elsewhere = away(call);
    if (std::ssize(here) > call.num("neighbours")) return call.as(*here.back(), &Call::leave);
    if (elsewhere.empty()) return;
    json* newcomer = anyOf(call, elsewhere);
    if (hasRoomFor(call, *newcomer)) call.as(*newcomer, [&](Call& his) { his.enter(call.town()); });
}

void stirOnce(Call& call) {
    constexpr void (*acts[])(Call&) = {walk, walk, walk, walk, walk, walk, talk, mountOrAlight};
    const std::vector<json*> here = around(call);
    if (here.empty() || call.random(1, 8) == 1) return comeOrLeave(call);
    call.as(*anyOf(call, here), anyOf(call, acts));
}

void stirAgain(Call& call) {
    const auto act = [](Call& then) {
        if (then.town() == 0) return;
        if (then.num("neighbours_stir") != 0) stirOnce(then);
        stirAgain(then);
    };
    call.later(secondsBetweenActs, act, placeIn(call));
}

// They are there before he asks who is.
void gather(Call& call) {
    if (isResident(&call.player)) return;
    for (json* resident : away(call))
        if (std::ssize(around(call)) < call.num("neighbours") && hasRoomFor(call, *resident))
            (*resident)[placeIn(call)] = call.town();
    stirAgain(call);
}

const Follows arrivals[] = {{"town.arrived", gather}, {"st_town.arrived", gather}};
}  // namespace

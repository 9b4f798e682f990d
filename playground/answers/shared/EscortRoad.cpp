// Who is on the road, and the player's own journey from the choice of an envoy to his pay.
#include "playground/answers/shared/EscortRoad.h"

#include "playground/answers/shared/Figures.h"
#include "playground/answers/shared/Shrine.h"
#include "playground/server/Answers.h"

namespace server {

namespace {
enum Result { done = 9, tooFewIngots = 10, underWay = 12, noEscortsLeft = 17, nothingToHurry = 26 };
enum Notice { setOut = 22, hurried = 23, arrived = 24, robbedByKings = 31 };
enum RulaiStatus { awaitsIncense = 7, manifested = 8 };
constexpr int baseFame[] = {50, 100, 200, 300, 800}, minutes[] = {120, 140, 160, 180, 200};
constexpr int kingsWaitSeconds = 120, protectedSeconds = 600, quickSeconds = 90 * 60, travellers = 9;
constexpr int refreshPrice = 10, summonsPrice = 500, blessingPrice = 15, blessingStep = 20, quickPrice = 25;

const Daily times("escort_times", 3);
const Remembers remembered[] = {{"escort_road", json::array()},
                                {"escort_envoy", 0},
                                {"escort_bless", 0},
                                {"escort_quickly", 0},
                                {"escort_refreshes", 0}};

int envoyOf(const json& escort) {
    return escort["protection"]["protection"];
}

json listed(const json& escort) {
    return {{"clss_take_player", only(escort, {"player_id", "st_player_id", "protection", "start_time", "arrival_time",
                                               "distance", "remain_count", "mission_monster_team_id"})}};
}

json awardOf(const json& escort) {
    const json offer = envoyOffer(envoyOf(escort));
    const int fame = numOf(offer, "award_fame") * (100 + numOf(escort, "bonus")) / 100;
    return {{"award_coin", numOf(offer, "award_coin") * 10000 - numOf(escort, "coins_lost")},
            {"award_fame", std::max(fame - numOf(escort, "fame_lost"), 0)}};
}

void arrive(Call& call, int id) {
    const json* escort = escortOf(call, id);
    if (!escort) return;
    if (id == call.num("realm_id")) {
        const json award = awardOf(*escort);
        call.add("coins", numOf(award, "award_coin"));
        call.add("fame", numOf(award, "award_fame"));
        for (const char* spent : {"escort_envoy", "escort_bless", "escort_quickly", "escort_refreshes"})
            call[spent] = 0;
    }
    removeFrom(road(call), "st_player_id", id);
    tellRoad(call, arrived, "arrival_data", {{"player_id", id}});
}

void meetKings(Call& call, int id) {
    json* escort = escortOf(call, id);
    if (!escort || numOf(*escort, "remain_count") == 0) return;
    escort->update({{"remain_count", 0}, {"fame_lost", 200}});
    tellRoad(call, robbedByKings, "be_monster_rob_data", {{"tang_seng_player_id", (*escort)["player_id"]}});
}

void awaitEvents(Call& call, const json& escort) {
    const int id = escort["st_player_id"];
    const auto at = [&](int time, void (*event)(Call&, int), const std::string& label) {
        call.later(
            std::max(time - call.now(), 1), [=](Call& then) { event(then, id); }, label + std::to_string(id));
    };
    at(escort["arrival_time"], arrive, "escort arrives ");
    if (escort["remain_count"] != 0)
        at(numOf(escort, "start_time") + kingsWaitSeconds, meetKings, "escort meets kings ");
}

const json& send(Call& call, const json& person, int envoy, int startTime, int seconds) {
    const bool isMonk = envoy == monkEnvoy;
    road(call).push_back({{"player_id", person["id"]},
                          {"st_player_id", person["realm_id"]},
                          {"protection", {{"protection", envoy}}},
                          {"start_time", startTime},
                          {"arrival_time", startTime + seconds},
                          {"distance", seconds},
                          {"remain_count", isMonk ? kingsPerMonk : 0},
                          {"mission_monster_team_id", int(isMonk)},
                          {"be_rob_times", 0},
                          {"is_robbed", 0}});
    return road(call).back();
}

// The last of them is a monk who has just set out; the others are spread over the way.
void sendTravellers(Call& call) {
    // Who arrived while nobody looked sets out anew.
    std::erase_if(road(call).get_ref<json::array_t&>(), [&](const json& escort) {
        return numOf(escort, "arrival_time") <= call.now() && ownerOf(call, escort).contains("resident");
    });
    for (int i = 0; i < travellers; ++i) {
        const json& person = *call.residents().at(i);
        if (escortOf(call, person["realm_id"])) continue;
        const bool isMonk = i == travellers - 1;
        const int envoy = isMonk ? monkEnvoy : i % 4 + 1, seconds = minutes[envoy - 1] * 60;
        const int gone = isMonk ? 60 : seconds * (12 + 6 * i + i * i / 2) / 100;
        send(call, person, envoy, call.now() - gone, seconds);
    }
}

void onAllRoads(Call& call, const Answer& answer) {
    for (json* player : call.players()) call.as(*player, answer);
}

void openRoad(Call& call) {
    sendTravellers(call);
    json escorts = json::array();
    for (const json& escort : road(call)) {
        awaitEvents(call, escort);
        escorts.push_back(listed(escort));
    }
    call.reply({{"quickly_times", call["escort_quickly"]},
                {"can_rob_times", call["escort_rob_times"]},
                {"can_take_bible_times", call["escort_times"]},
                {"bless", call["escort_bless"]},
                {"rulai_status", {{"status", manifestationLeft(call) > 0 ? manifested : awaitsIncense}}},
                {"rulai_remain_time", manifestationLeft(call)},
                {"remain_recapture_time", std::max(call.num("escort_recapture_until") - call.now(), 0)},
                {"st_player_list", escorts}});
}

void tellCounters(Call& call) {
    call.reply({{"can_rob_times", call["escort_rob_times"]}, {"can_take_bible_times", call["escort_times"]}});
}

void describe(Call& call) {
    const json* escort = escortOf(call, call.num("st_player_id"));
    if (!escort) return call.reply();
    const json& owner = ownerOf(call, *escort);
    json fields = with(with(only(*escort, {"be_rob_times", "is_robbed"}), lootOf(*escort)), awardOf(*escort));
    fields["take_bible_player"] = {
        {"server_name", owner["realm_server"]}, {"nickname", owner["nickname"]}, {"st_player_id", owner["realm_id"]}};
    call.reply(with(fields, {{"level", owner["level"]},
                             {"faction_name", textOf(owner, "faction_name")},
                             {"total_can_rob_times", mostRobberies},
                             {"protect_time", protectionLeft(call, *escort)}}));
}

void offerEnvoys(Call& call) {
    json offers = json::array();
    for (int envoy = 1; envoy <= monkEnvoy; ++envoy) offers.push_back(envoyOffer(envoy));
    call.reply({{"can_protectioin", {{"protection", call["escort_envoy"]}}},
                {"refresh_price", refreshPrice * call.num("escort_refreshes")},
                {"bless", call["escort_bless"]},
                {"protection_list", offers}});
}

// Every draw is one better than the last.
void refresh(Call& call) {
    if (ownEscort(call)) return call.result(underWay);
    if (!pay(call, "ingot", refreshPrice * call.num("escort_refreshes"), tooFewIngots)) return;
    call.add("escort_refreshes", 1);
    call["escort_envoy"] = std::clamp(call.num("escort_envoy") + 1, 2, monkEnvoy);
    call.reply({{"result", done},
                {"next_price", refreshPrice * call.num("escort_refreshes")},
                {"new_protection", {{"protection", call["escort_envoy"]}}}});
}

void summonMonk(Call& call) {
    if (!pay(call, "ingot", summonsPrice, tooFewIngots)) return;
    call["escort_envoy"] = monkEnvoy;
    call.result(done);
}

void bless(Call& call) {
    if (!pay(call, "ingot", blessingPrice, tooFewIngots)) return;
    call["escort_bless"] = std::min(call.num("escort_bless") + blessingStep, 100);
    call.reply({{"result", done}, {"new_bless", call["escort_bless"]}});
}

void start(Call& call) {
    if (ownEscort(call)) return call.result(underWay);
    if (call.num("escort_times") == 0) return call.result(noEscortsLeft);
    call.add("escort_times", -1);
    const int envoy = std::max(call.num("escort_envoy"), 1);
    const int seconds = minutes[envoy - 1] * (manifestationLeft(call) > 0 ? 45 : 60);
    call.result(done);
    onAllRoads(call, [&](Call& his) {
        const json& escort = send(his, call.player, envoy, call.now(), seconds);
        awaitEvents(his, escort);
        tellRoad(his, setOut, "new_take_bible", listed(escort));
    });
    call.raise("escort.set_out");
}

void hurry(Call& call) {
    json* escort = ownEscort(call);
    if (!escort) return call.result(nothingToHurry);
    int arrival = (*escort)["arrival_time"], steps = call.num("escort_quickly"), price = 0;
    do {
        arrival = std::max(arrival - quickSeconds, call.now());
        price += quickPrice * ++steps;
    } while (call.num("type") != 0 && arrival > call.now());
    if (!pay(call, "ingot", price, tooFewIngots)) return;
    call["escort_quickly"] = steps;
    call.result(done);
    onAllRoads(call, [&](Call& his) {
        json* seen = escortOf(his, call["realm_id"]);
        if (!seen) return;
        (*seen)["arrival_time"] = arrival;
        awaitEvents(his, *seen);
        tellRoad(his, hurried, "quickly_data", {{"player_id", call["realm_id"]}, {"new_arrival_time", arrival}});
    });
}

// The day's incense still counts when he arrives after midnight.
void keepBonus(Call& call) {
    if (json* escort = ownEscort(call)) (*escort)["bonus"] = std::max(numOf(*escort, "bonus"), incenseBonus(call));
}

// He may have arrived while the servers were closed.
void awaitOwnEvents(Call& call) {
    if (const json* escort = ownEscort(call)) awaitEvents(call, *escort);
}

const Follows followed[] = {
    {"escort.set_out", keepBonus}, {"st_rulai.player_rulai_incense", keepBonus}, {"player.login", awaitOwnEvents}};
const Answers answers = {{"st_take_bible.open_take_bible", openRoad},
                         {"st_take_bible.close_take_bible", [](Call& call) { call.reply(); }},
                         {"st_take_bible.get_take_bible_updata_data", tellCounters},
                         {"st_take_bible.get_player_take_bible", describe},
                         {"st_take_bible.get_take_bible_info", offerEnvoys},
                         {"st_take_bible.refresh", refresh},
                         {"st_take_bible.buy_protection", summonMonk},
                         {"st_take_bible.buy_bless", bless},
                         {"st_take_bible.start_take_bible", start},
                         {"st_take_bible.quickly", hurry}};
}  // namespace

json& road(Call& call) {
    return call["escort_road"];
}

json* escortOf(Call& call, int realmId) {
    return findIn(road(call), "st_player_id", realmId);
}

json* ownEscort(Call& call) {
    return escortOf(call, call.num("realm_id"));
}

json& ownerOf(Call& call, const json& escort) {
    return *call.person(escort["player_id"]);
}

json envoyOffer(int envoy) {
    return {{"protection", envoy},
            {"npc_level", 6 - envoy},
            {"npc_expe", 40 * envoy},
            {"award_coin", 6 * envoy},
            {"award_fame", baseFame[envoy - 1]},
            {"take_time", minutes[envoy - 1]}};
}

json lootOf(const json& escort) {
    const json offer = envoyOffer(envoyOf(escort));
    return {{"rob_coin", numOf(offer, "award_coin") * 2000}, {"rob_fame", numOf(offer, "award_fame") / 5}};
}

int protectionLeft(Call& call, const json& escort) {
    return std::max(numOf(escort, "start_time") + protectedSeconds - call.now(), 0);
}

void tellRoad(Call& call, int notice, const std::string& list, const json& entry) {
    call.push("st_take_bible.notify", {{"notify_type", notice}, {list, json::array({entry})}});
}

}  // namespace server

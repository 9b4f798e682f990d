// Feast days: visits and a greeting bring red envelopes, and there are gifts to open.
#include "playground/answers/shared/Figures.h"
#include "playground/server/Answers.h"
#include "playground/server/Tables.h"

using namespace server;

namespace {
enum { failed = 2, tooFewIngots = 14 };
// Both are 1 but belong to different requests: fromNpc says who gives an envelope, smallGift which
// gift is opened.
enum { fromNpc = 1, smallGift = 1 };
enum { copperAward = 5, giftAward = 13 };
constexpr int bigPrice = 50, copper = 10000, firstVisitQuest = 10005, lastVisitQuest = 10012;

// Visits are remembered one by one, as a list of those who gave; for friends and for big gifts a
// flag of 0 or 1 is enough.
const Daily today[] = {{"envelope_from_friend", 0}, {"envelope_npcs", json::array()}, {"gifts_big_opened", 0}};
const Remembers remembered[] = {{"red_envelope_on", 0}, {"gifts_small", 2}};

// It is reached in two ways: by the greeting request, which names type and giver itself, and by
// thankForVisit after a quest. The envelope is recorded first and then told to the game by a push,
// not a reply.
void giveEnvelope(Call& call, int type, int giver) {
    if (type == fromNpc)
        call["envelope_npcs"].push_back({{"npc_id", giver}});
    else
        call["envelope_from_friend"] = 1;
    call.push("red_envelopes.get_envelope_by_bainian", {{"type", type}, {"from_id", giver}});
}

void thankForVisit(Call& call) {
    const int quest = call.num("quest_id");
    // Both ends belong to the range, which makes eight quests. The giver is the one at whom the
    // quest ends, read from the table, so it does not matter whether the quest is still in the
    // player's list.
    if (quest >= firstVisitQuest && quest <= lastVisitQuest)
        giveEnvelope(call, fromNpc, numOf(rowOf("quest", quest), "end_npc_id"));
}

// A refusal carries "result" and the type, a success the type and what was inside: 10000 coins for
// one gift used up.
void openSmall(Call& call) {
    if (call.num("gifts_small") <= 0) return call.reply({{"result", failed}, {"type", smallGift}});
    call.add("gifts_small", -1);
    call.add("coins", copper);
    call.reply({{"type", smallGift}, {"red_envelope_info", {{"type", copperAward}, {"count", copper}}}});
}

// Each day's first is free, and each holds a small one.
void openBig(Call& call) {
    // The first of the day costs 0 and later ones 50. The price has to be read before
    // gifts_big_opened is set below, or the first would be charged as well.
    const int price = call["gifts_big_opened"] == 0 ? 0 : bigPrice;
    if (call.num("ingot") < price) return call.reply({{"result", tooFewIngots}, {"type", call.num("type")}});
    call.add("ingot", -price);
    call["gifts_big_opened"] = 1;
    // The small gift is only added to the store; the player opens it with a request of its own,
    // through openSmall.
    call.add("gifts_small", 1);
    call.reply({{"type", call.num("type")}, {"red_envelope_info", {{"type", giftAward}, {"count", 1}}}});
}

const Answers answers = {
    {"red_envelopes.is_red_envelope_on",
     [](Call& call) {
         call.reply({{"status", call["red_envelope_on"]}});
     }},
    {"red_envelopes.get_envelopes_info",
     [](Call& call) {
         call.reply({{"is_get_from_friend", call["envelope_from_friend"]}, {"npc_id_list", call["envelope_npcs"]}});
     }},
    {"red_envelopes.get_envelope_by_bainian",
     [](Call& call) { giveEnvelope(call, call.num("type"), call.num("from_id")); }},
    {"red_envelopes.get_red_envelope_info",
     [](Call& call) {
         call.reply({{"red_envelopte_num", call["gifts_small"]}, {"is_first_use_ingot", call["gifts_big_opened"]}});
     }},
    {"red_envelopes.get_red_envelope",
     [](Call& call) { call.num("type") == smallGift ? openSmall(call) : openBig(call); }},
};

// The visit is noticed through the request that hands in a quest, so quest.cpp need not know of
// the feast.
const Follows visits("quest.complete_quest", thankForVisit);
}  // namespace

/*
 * Decides which daily chores the player gets to see, and turns the server's counters into the
 * text, button and action of a row. One table gives the rows and the functions that unlock them,
 * another the counter, wording and destination of each chore that can be done several times a day.
 * Salary and soul stones have yes-or-no states instead of a count, so they are worded by functions
 * of their own. Nothing is remembered between calls: each line is worked out from the counters
 * passed in.
 */
#include "features/activities/assistant/Chores.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "core/FunctionIds.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/activities/Entrances.h"
#include "game/Stamina.h"
#include "protocol/Module_Player.h"

#include <algorithm>

namespace Zelvan {

namespace {
// The server's numbers.
enum Type {
    // The others count up from here, so the order matters: rune is 2, bowl 17 and hunt 18. A new
    // type inserted in the middle would shift all those after it.
    stamina = 1,
    rune,
    salary,
    factionGod,
    worship,
    freeFate,
    fateHunter,
    soulReroll,
    escort,
    dew,
    dice,
    soulStones,
    arena,
    flowers,
    peaches,
    pet,
    bowl,
    hunt
};

// Escorts, dew and the hunt are not listed: the server's info doesn't count them.
constexpr struct {
    // The order of the entries is the order of the rows, since openChores keeps it. Two chores may
    // hang on one function: both fate rows appear with function::fate, both soul rows with
    // function::sealSoul.
    Type type;
    int function;
} listed[] = {{stamina, function::buyPower}, {bowl, function::autoRune},       {rune, function::moneyRune},
              {salary, function::salary},    {factionGod, function::faction},  {worship, function::worship},
              {flowers, function::flowers},  {peaches, function::peaches},     {pet, function::pet},
              {freeFate, function::fate},    {fateHunter, function::fate},     {soulReroll, function::sealSoul},
              {dice, function::rollCake},    {soulStones, function::sealSoul}, {arena, function::arena}};

// The panel is a template argument, not a capture, so that each opener is a plain function whose
// address fits the constexpr table below.
template <int type>
void onTop() {
    pushPanel(type);
}
template <int type>
void inPlace() {
    openWithBackdrop(type);
}
template <int type>
void inOwnScene() {
    ZVUIController::_instance()->openInSceneEmpty(type);
}
void openHunt() {
    closePanel(panel::activityBoard);
    pushPanel(panel::nimbus);
}

// Those that can be done so many times a day.
struct Counted {
    Type type;
    const char *counter, *left, *usedUp, *button;
    void (*open)();
    // The server's number for buying back, which is not the Type: worship is 5 as a chore but 10
    // here. Chores that leave it 0 offer no buying back.
    int backType = 0;
    const char* backName = "";
};
// In "left", %d takes the counter's value; "usedUp" is shown as it stands when that value is 0.
// Stamina has no opener because offerStamina supplies its action.
constexpr Counted counted[] = {
    {stamina, "buy_power_chance", "今日还可购买体力%d次", "今日购买体力次数已用完", "购买", nullptr},
    {rune, "ingot_rune_chance", "今日还可使用招财神符%d次", "今日招财神符次数已用完", "使用", onTop<panel::rune>},
    {factionGod, "incense_chance", "今日还可帮派祭神%d次", "今日还可帮派祭神0次", "打开", openFactionGod},
    {worship, "worship_mars_times", "今日还可祭拜关公%d次", "今日祭拜关公已完成", "打开", onTop<panel::worship>, 10,
     "祭拜关公次数"},
    {freeFate, "free_fate_chance", "今日还可免费猎命%d次", "今日还可免费猎命0次", "猎命", inPlace<panel::fateShop>, 6,
     "免费猎命次数"},
    {fateHunter, "buy_fate_npc_times", "今日还可召唤张道陵猎命师%d次", "今日还可召唤张道陵猎命师0次", "猎命",
     inPlace<panel::fateShop>, 11, "召唤张道陵猎命师次数"},
    {soulReroll, "free_reset_chance", "今日还可免费洗练%d次", "今日免费洗练次数已用完", "洗练",
     inPlace<panel::soulPlane>, 4, "免费洗练次数"},
    {escort, "takebible_chance", "今日还可护送取经%d次", "今日护送取经已完成", "取经", inOwnScene<panel::takeBible>, 5,
     "取经次数"},
    {dew, "buy_coin_tree_count_chance", "今日还可购买药园仙露%d次", "今日还可购买药园仙露0次", "打开",
     inPlace<panel::farmland>, 8, "购买仙露次数"},
    {dice, "roll_cake_count", "今日还可在吉星高照投掷%d次", "今日还可在吉星高照投掷0次", "打开",
     inPlace<panel::rollCake>, 9, "吉星高照次数"},
    {arena, "super_sports_chance", "今日还可在竞技场挑战%d次", "今日竞技场挑战次数已用完", "竞技", openArena},
    {flowers, "send_flower_chance", "今日还可送花%d次", "今日还可送花0次", "送花", inPlace<panel::chat>, 7, "送花次数"},
    {peaches, "peach_times", "今日还可摘仙桃%d次", "今日还可摘仙桃0次", "仙桃", inOwnScene<panel::peach>, 12,
     "摘仙桃次数"},
    {pet, "pet_animal_times", "今日还可培养龙王%d次", "今日还可培养龙王0次", "培养", onTop<panel::petAnimal>, 14,
     "培养龙王次数"},
    {bowl, "agate_times", "今日还可使用聚宝盆%d次", "今日聚宝盆次数已用完", "使用", onTop<panel::agate>, 15,
     "未使用的聚宝盆次数"},
    {hunt, "nimbus_times", "今日还可免费猎妖%d次", "今日免费猎妖次数已用完", "猎妖", openHunt},
};

void block_update_buy_power(int points, int price) {
    if (refuseFullStamina()) return;
    askSpend(formatText("购买%d点体力需要%d元宝", points, price), "assistant_buy_power",
             [] { Module_Player::_instance()->sendBuy_power(); });
}

// Completes the stamina line that countedLine has begun. A counter of -1 isn't 0, so it gets past
// the check for used-up chores and is first worded as "-1 times"; that text is replaced here.
// Amount and price are bound by value, so the button keeps the figures of the info its row was
// made from.
void offerStamina(ChoreLine& line, Object* counters) {
    constexpr int unlimited = -1;
    if (numOf(counters, "buy_power_chance") == unlimited) line.text = "今日还可无限购买体力";
    line.spendsIngots = true;
    line.action =
        std::bind(block_update_buy_power, numOf(counters, "buy_power_value"), numOf(counters, "buy_power_ingot"));
}

// Minutes and seconds, appended to the arena's text: 125 gives 02:05. Without a cooldown nothing
// is added.
std::string coolDownText(int seconds) {
    return seconds == 0 ? "" : formatText("，cd时间%02d:%02d", seconds / 60 % 60, seconds % 60);
}

ChoreLine countedLine(const Counted& chore, Object* counters) {
    const int left = numOf(counters, chore.counter);
    // Only a used-up chore carries its backType, so nothing can be bought back while today's turns
    // remain. The button stays empty, which hides it.
    if (left == 0) return {.text = chore.usedUp, .done = true, .backType = chore.backType, .backName = chore.backName};

    ChoreLine line{.text = formatText(chore.left, left), .button = chore.button, .action = chore.open};
    if (chore.type == stamina) offerStamina(line, counters);
    if (chore.type == arena) line.text += coolDownText(numOf(counters, "super_sports_cd_time"));
    return line;
}

ChoreLine salaryLine(Object* counters) {
    if (boolOf(counters, "is_get_camp_salary"))
        return {.text = "今日俸禄已领取", .done = true, .backType = 3, .backName = "未领取的俸禄"};
    return {.text = formatText("今日还可领取俸禄%d", numOf(counters, "camp_salary")), .button = "领取", .action = [] {
                Module_Player::_instance()->sendGet_player_camp_salary();
            }};
}

ChoreLine soulStonesLine(Object* counters) {
    constexpr int handedOut = 2;
    // In any other state the row counts as done but has no backType, so it never offers to buy
    // back.
    if (numOf(counters, "get_stone_state") != handedOut) return {.text = "灵石领取功能未开放", .done = true};
    if (boolOf(counters, "is_can_get_stone"))  // set once they are taken, whatever its name says
        return {.text = "今日灵石已领取", .done = true, .backType = 13, .backName = "灵石领取次数"};
    return {.text = "今日还可领取灵石", .button = "领取", .action = onTop<panel::getSoulStoneWnd>};
}
}  // namespace

std::vector<int> openChores() {
    std::vector<int> types;
    for (const auto& chore : listed)
        if (isFunctionOpen(chore.function)) types.push_back(chore.type);
    // The bowl is listed under this same function, so it is sure to be among the types when the
    // rune is removed. While autoRune is closed, the rune keeps its row if moneyRune is open.
    if (isFunctionOpen(function::autoRune)) std::erase(types, rune);  // the bowl takes its place
    return types;
}

// Also words types that openChores never returns, such as escort, dew and hunt, if the caller has
// their counters. An unknown type gives an empty line without a button.
ChoreLine choreLine(int type, Object* counters) {
    if (type == salary) return salaryLine(counters);
    if (type == soulStones) return soulStonesLine(counters);
    const auto chore = std::ranges::find(counted, type, &Counted::type);
    return chore != std::end(counted) ? countedLine(*chore, counters) : ChoreLine{};
}

}  // namespace Zelvan

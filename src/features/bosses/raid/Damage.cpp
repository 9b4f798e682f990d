#include "features/bosses/raid/Damage.h"

#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/objects/Dictionary.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>
#include <limits>
#include <map>

namespace Zelvan {

namespace {
constexpr long long tenThousand = 10000;

// The two servers name the same things differently. The realm's wraps each record.
struct Fields {
    const char *list, *wrapper, *player, *hurt, *ownId;
};

bool hurt_sort(const Damage& a, const Damage& b) {
    return a.hurt > b.hurt;
}

Ranking damageTotals(Dictionary* reply, const Fields& fields) {
    const int ownId = worldNum(fields.ownId);
    Ranking totals;
    std::map<int, std::size_t> places;
    for (const Entry& entry : entriesOf(dictOf(reply, fields.list))) {
        Object* told = fields.wrapper ? memberOf(entry.value, fields.wrapper) : entry.value;
        const long long hurt = numOf<long long>(told, fields.hurt);
        if (hurt < 1) continue;
        const int player = numOf(told, fields.player);
        const auto [known, isFirst] = places.try_emplace(player, totals.size());
        if (isFirst) totals.push_back({textOf(told, "nickname"), textOf(told, "server_name"), 0, player == ownId});
        Damage& total = totals[known->second];
        if (isFirst || !total.isOwn) total.hurt += std::min(hurt, std::numeric_limits<long long>::max() - total.hurt);
    }
    std::ranges::stable_sort(totals, hurt_sort);
    return totals;
}
}  // namespace

Ranking worldRanking(Dictionary* reply) {
    return damageTotals(reply, {"record_list", nullptr, "player_id", "hurt_health", key::main_player_id});
}

Ranking realmRanking(Dictionary* reply) {
    return damageTotals(reply,
                        {"defeat_records", "defeat_record", "st_player_id", "hurt_value", key::st_main_player_id});
}

int ownRank(const Ranking& ranking) {
    const auto own = std::ranges::find_if(ranking, &Damage::isOwn);
    return own == ranking.end() ? 0 : int(own - ranking.begin()) + 1;
}

double percentOf(long long hurt, long long maxHealth) {
    return maxHealth > 0 ? double(hurt) / double(maxHealth) * 100 : 0;
}

std::string worldDamageText(long long hurt, long long maxHealth) {
    const std::string amount = hurt < tenThousand ? std::to_string(hurt) : formatText("%lld万", hurt / tenThousand);
    const double percent = maxHealth > 0 ? std::max(percentOf(hurt, maxHealth), 1.0) : 0;
    return formatText("%s(%.2f%%)", amount.c_str(), percent);
}

std::string realmDamageText(long long hurt, long long maxHealth) {
    return formatText("%s(%.2f%%)", ZVCommonFunctions::shorten_number_text(hurt).c_str(), percentOf(hurt, maxHealth));
}

std::string realmNameOf(const Damage& damage) {
    std::vector<std::string> pieces = splitText(damage.serverName, "_");
    std::erase(pieces, "");
    return pieces.empty() ? damage.nickname : pieces.back() + "-" + damage.nickname;
}

int clampedInt(double value) {
    return int(std::clamp<double>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

}  // namespace Zelvan

// The road to the west. Each player has one of his own, on which the made-up people and the other players travel with
// him. An escort is a record with the fields of "realm_escort" in the messages, and "be_rob_times", "is_robbed",
// "coins_lost", "fame_lost" and "bonus" (percent more fame).
#pragma once

#include "playground/server/Call.h"

namespace server {

inline constexpr int monkEnvoy = 5, kingsPerMonk = 3, mostRobberies = 2;

json& road(Call& call);
json* escortOf(Call& call, int realmId);  // null: he is not under way
json* ownEscort(Call& call);
json& ownerOf(Call& call, const json& escort);

json envoyOffer(int envoy);       // the record "envoy", 1 to 5; its copper counts in ten thousands
json lootOf(const json& escort);  // rob_coin and rob_fame
int protectionLeft(Call& call, const json& escort);

void tellRoad(Call& call, int notice, const std::string& list, const json& entry);

}  // namespace server

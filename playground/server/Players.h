// Everyone who has ever played here, kept in a file. What a record holds is up to the answers, except for
//     id, login     his number, and the same as a text, by which he logs in
//     uuid          of the character, known to the account service
//     realm_id      his number in the realm
//     veteran       false: he began with nothing
//     today         when the day began, at midnight, on which he was last here
//     resident      only in the records of those whom the server makes up
//     game_session, realm_session     by which a lost connection is taken up again
#pragma once

#include "playground/server/AnswerBook.h"

#include <deque>
#include <string>
#include <vector>

namespace server {

class Players {
public:
    // `people` tells who stands in the towns all the time.
    Players(const AnswerBook& book, const std::string& people, const std::string& file);

    json& withUuid(const std::string& uuid);  // a new one at his first call
    json* with(const std::string& name, const json& value);
    std::deque<json>& all() { return players_; }
    std::deque<json>& residents() { return residents_; }
    void save() const;
    void forget();  // all but the uuid of the first player
    void recall();  // him, as a new one

    json preset = json::object();  // what new ones begin with, whatever the answers say
    json world;                    // what they have in common

private:
    void makeResidents();
    void remind(const json& known);

    const AnswerBook& book_;
    const std::string people_, file_;
    std::string forgotten_;
    std::deque<json> residents_, players_;  // a record stays where it is
};

// In a record: the town he is in, or was in last.
inline const char* placeKey(bool inRealm) {
    return inRealm ? "realm_town_id" : "town_id";
}

}  // namespace server

// Everyone who has ever played here, kept in a file. What a record holds is up to the answers, except for
//     id, login     his number, and the same as a text, by which he logs in
//     uuid          of the character, known to the account service
//     realm_id      his number in the realm
//     game_session, realm_session     by which a lost connection is taken up again
#pragma once

#include <nlohmann/json.hpp>

#include <mutex>
#include <string>
#include <vector>

class Players {
public:
    using json = nlohmann::json;

    // `people` tells what a newcomer has, and who stands in the towns all the time.
    Players(const std::string& people, const std::string& file);

    json& withUuid(const std::string& uuid);  // a newcomer at his first call
    json* with(const std::string& name, const json& value);
    std::vector<json>& all() { return players_; }
    const std::vector<json>& residents() const { return residents_; }
    void save() const;

    std::mutex lock;  // for whoever uses any of it: the servers have a thread each

private:
    const std::string file_;
    json newcomer_;
    std::vector<json> residents_, players_;
};

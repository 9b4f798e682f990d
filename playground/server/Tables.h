// The game's own data, read from the texts in playground/resources and joined as for the game.
#pragma once

#include "playground/server/Call.h"

namespace server {

const json& table(const std::string& name);             // table("map_角色")["1"]; empty when no feature has it
const json& tableRow(const std::string& name, int id);  // empty when there is none

// A list of records by column: rows("item", "select id from item where quality = ?", {4}).
json rows(const std::string& database, const std::string& query, const std::vector<json>& values = {});
const json& rowOf(const std::string& database,
                  int id);  // of the table that has the database's name; empty when there is none

}  // namespace server

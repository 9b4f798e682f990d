// A reply's record: thirty fields filled and read back by name, with their boxes.
#include "engine/objects/Dictionary.h"
#include "benchmarks/Bench.h"

#include <memory>
#include <unordered_map>

using namespace engine;

namespace {
// Fills a thousand records with thirty named boxes each and reads them back, once with Dictionary
// and once with a standard hash map that owns its boxes. Both sides use the same box type and the
// same names, and both make and destroy the container within the measured time. The sum of what
// was read is kept, so that the compiler can't drop the work.
constexpr int records = 1000;

// No name occurs twice, so a record really holds thirty boxes. Several share an ending, such as
// role_id, player_role_id and main_player_role_id.
const char* const fields[] = {"id",
                              "name",
                              "level",
                              "role_id",
                              "player_id",
                              "main_player_id",
                              "player_role_id",
                              "changed_grid_list",
                              "main_player_role_id",
                              "skill",
                              "state_point",
                              "attack",
                              "defence",
                              "magic_attack",
                              "magic_defence",
                              "speed",
                              "hp",
                              "max_hp",
                              "faction_id",
                              "faction_name",
                              "equip_item_id",
                              "clothes_id",
                              "upgrade_level",
                              "price",
                              "position",
                              "is_world_war_top",
                              "last_login_time",
                              "server_id",
                              "vip_level",
                              "experience"};

struct Number : Object {
    explicit Number(int n) : value(n) {}
    long long integerValue() const override { return value; }
    int value;
};
}  // namespace

int main() {
    const auto ours = [] {
        long long sum = 0;
        for (int record = 0; record < records; ++record) {
            // Lives for one pass only, so that freeing the table and its boxes is measured too, as
            // with the map below.
            Dictionary dictionary;
            for (const char* field : fields) {
                auto* number = new Number(record);
                dictionary.set(number, field);
                // Gives up the reference that came with new. The dictionary's own reference then
                // keeps the box alive until the reading below.
                number->release();
            }
            for (const char* field : fields) sum += dictionary.get(field)->integerValue();
        }
        bench::keep(sum);
    };
    const auto reference = [] {
        long long sum = 0;
        for (int record = 0; record < records; ++record) {
            std::unordered_map<std::string, std::unique_ptr<Object>> map;
            // The map's key is a std::string, so each name is turned into one here and again for
            // the lookup.
            for (const char* field : fields) map[field] = std::make_unique<Number>(record);
            for (const char* field : fields) sum += map.find(field)->second->integerValue();
        }
        bench::keep(sum);
    };
    bench::compare("dictionary", 0.85, ours, reference);
}

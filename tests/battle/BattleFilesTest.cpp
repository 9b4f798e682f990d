/*
 * Checks which sheets a battle fetches, given role, actor and skill tables in memory. Files that
 * weren't given count as still to be downloaded, and RemoteSheets notes each name that is asked
 * for.
 */
#include "battle/stage/BattleFiles.h"

#include "playground/convert/PropertyListText.h"
#include "tests/support/MemoryFiles.h"

#include <gtest/gtest.h>

namespace {
// Every sheet is still on the server.
struct RemoteSheets : MemoryFiles {
    RemoteSheets() : MemoryFiles({}) {}
    void give(const char* file, const char* json) { add(file, propertyListOf(nlohmann::ordered_json::parse(json))); }

    bool isFileNeedsDownload(const char* name) override { return !isFileExists(name); }
    // Inserting a name twice yields the element already there, so the returned path is the name
    // itself.
    std::string getRemoteFile(const char* name) override { return *fetched.insert(name).first; }

    std::set<std::string> fetched;
};
}  // namespace

TEST(BattleFiles, FetchesTheSheetsOfTheBattlesActionsAndStunts) {
    RemoteSheets files;
    files.give("role_A.plist", R"({"action": {"attack": {"actionplist": ["a0.plist", "a1.plist"]},
        "stand": {"actionplist": "stand.plist"}, "beattacked": {"actionplist": "packed.plist"},
        "run": {"actionplist": "run.plist"}}})");
    files.give("actors_A.plist", R"({"a0.plist": {"md5": "x"}, "a1.plist": {"md5": "x"}, "stand.plist": {"md5": "x"},
        "run.plist": {"md5": "x"}, "packed.plist": {}})");
    // Stays out of the fetch: a name that leads out of the folder, like packed.plist without an
    // md5 and run.plist of an unused action.
    files.give("skill_12.plist", R"({"fx.plist": {}, "../outside.plist": {}})");
    // Nobody and skill 13 have no tables and are passed over.
    const Zelvan::BattleFiles battle{{{"actors_Nobody", "role_Nobody"}, {"actors_A", "role_A"}}, {12, 13}};

    battle.fetch(true);
    EXPECT_TRUE(files.fetched.empty());
    battle.fetch(false);
    EXPECT_EQ(files.fetched, (std::set<std::string>{"a0.plist", "a1.plist", "stand.plist", "fx.plist"}));
}

#include "network/WarReport.h"

#include "Line.h"
#include "tests/support/FileServer.h"

namespace Zelvan {

TEST_F(Line, OnlyTheAwaitedBattleReportIsTaken) {
    constexpr int farm = 13, seed = 2;
    const std::string report = reply("farm.get_herbs_seed", {{"herbs_id", 7}}).substr(4);
    const struct {
        const char* name;
        FileServer::Answer answer;
        Fetched fetched;
    } cases[] = {
        {"plain", {200, report}, Fetched::Handed},
        {"packed", {200, packed(report)}, Fetched::Handed},
        {"damaged", {200, packed(report).substr(0, 9)}, Fetched::Failed},
        {"endless", {200, packed(std::string(17 << 20, '\0'))}, Fetched::Failed},
        {"empty", {200, ""}, Fetched::Empty},
        {"another", {200, "\x0d\x03" + report.substr(2)}, Fetched::Failed},
        {"page", {502, "<html>Bad gateway</html>"}, Fetched::Failed},
    };
    FileServer web;
    for (const auto& [name, answer, fetched] : cases) {
        web.put(name, answer);
        replies.clear();
        EXPECT_EQ(fetchWarReport(nullptr, web.address() + "/" + name, farm, seed), fetched) << name;
        EXPECT_EQ(replies.empty(), fetched != Fetched::Handed) << name;
    }
    EXPECT_EQ(fetchWarReport(nullptr, "file:///etc/hostname", farm, seed), Fetched::Failed);

    world->set(box("host"), "game_host");
    world->set(box("s/1"), "game_server_id");
    EXPECT_EQ(warReportUrl("wr", 5), "http://host:80/s%2F1/route.php?m=wr&a=g&id=5");
    world->set(box("elsewhere/?"), "game_host");
    EXPECT_EQ(fetchWarReport(nullptr, warReportUrl("wr", 5), farm, seed), Fetched::Empty);
}

}  // namespace Zelvan

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "scene/map/ZV_UITownMap.h"
#include "tests/scene/Places.h"

TEST_F(Places, TheMapLeadsToATownOrGivesTheTouchesBack) {
    const struct {
        const char* what;
        int town, keyAtLogin;
        bool isTester;
        int reached;
        std::string hint;
    } cases[] = {{"locked", 4, 3, false, 1, "蜀山未开启"},
                 {"unknown", 77, 3, false, 1, ""},
                 {"on neither map", 4, 3, true, 1, "qvvlalcb，aokld"},
                 {"opened since the login", 2, 1, false, 2, ""},
                 {"in the sky", 29, 3, false, 29, ""}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.what);
        goTo(1);
        letIn();
        world()->set(box(one.keyAtLogin), key::zv_town_key);
        world()->set(box(one.isTester), key::is_tester);
        townScene()->displayWorldMap(true, one.town);
        town->wait(0.3f);
        EXPECT_EQ(town->hint(), one.hint);
        town->wait(30);
        EXPECT_EQ(worldNum(key::town_id), one.reached);
        if (one.reached != 1) continue;
        town->tap("战斗_返回");
        EXPECT_FALSE(findPanel(panel::townMap));
    }
}

TEST_F(Places, AWayToAnotherTownGoesOnThereUnlessItIsRefused) {
    files.give("missionid2townid.plist", R"({"7": {"town_id": 2}, "8": {"town_id": 4}})");
    giveTown("yunxi", R"("instance_dungeon": [{"tag": 1001, "name": "p"}])");
    townScene()->finderByType(findMission, 8);
    EXPECT_FALSE(worldValue(key::finderByType));

    townScene()->finderByType(findMission, 7);
    while (worldNum(key::town_id) != 2 && findPanel(panel::townMap)) town->wait(0.2f);
    town->wait(changeSeconds);
    letIn();
    town->wait(20);
    EXPECT_GT(asked("mission.get_sections town_id=2"), 0);
}

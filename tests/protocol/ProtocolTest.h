// A town in which everyone whom replies reach writes down what he is told.
#pragma once

#include "tests/support/TestTown.h"

#include <gtest/gtest.h>

class ProtocolTest {
public:
    using Lines = std::vector<std::string>;

    // The player is 7, called 阿青; 9 stands beside him. All functions of the game are open.
    explicit ProtocolTest(GivenFields worldValues = {});
    ~ProtocolTest();

    void enter(Zelvan::ZVSceneType scene);
    void openPanel(int type);
    // What came of it, in order: "faction" a panel that got it ("roleList/roleListTopBar:27" a sub-panel, under a tag
    // that the message file names), then the requests, as "> fate.get_bag_list", and the hint. Everything else stands
    // in plain words.
    Lines reply(const std::string& message, GivenFields fields = {});

    TestTown town;
    engine::Ref<engine::Dictionary> forwarded;  // what a panel got last
};

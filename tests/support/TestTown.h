// A town with its panels, played as the player and the server play it: open a panel, tap, drag, hand it a reply, look
// at what is shown. Every act is followed by the frames that it needs. Nothing is drawn, and any picture exists.
//
//     TestTown town({{"player_ingot", 120}});
//     auto* bowl = town.open<ZV_UIAgate>();
//     town.reply("agate.agate_list", {{"small_ingot", 50}, {"big_ingot", 200}});
//     town.tap(bowl, "big");
//     EXPECT_EQ(town.question(), "是否花费200元宝进行聚宝");
#pragma once

#include "UI/Registry.h"
#include "tests/support/Given.h"
#include "tests/support/TestWorld.h"

#include <string>
#include <vector>

class TestTown {
public:
    using Texts = std::vector<std::string>;

    // A bare town has nothing that a panel's texts could be mistaken for. A lived one has its head-up display and the
    // player's figure. Either gives way to a scene file that the test provides (MemoryTables), and a test may register
    // scenes of its own beforehand.
    enum Furnishing { bare, lived };
    explicit TestTown(GivenFields worldValues = {}, Furnishing furnishing = bare);
    ~TestTown();
    TestTown(const TestTown&) = delete;
    TestTown& operator=(const TestTown&) = delete;

    // Opens the panel on top of the others, with these data in its open info.
    template <class T>
    T* open(GivenFields data = {}) {
        return dynamic_cast<T*>(open(Zelvan::panelTypeOf(typeid(T)), data));
    }
    Zelvan::ZVContentPlaneBase* open(int type, GivenFields data = {});
    Zelvan::ZVContentPlaneBase* current() const;  // the panel on top, or null
    void close();                                 // it

    // The server. Replies are named "agate.agate_list"; fields left out are 0, "" or empty.
    void reply(const std::string& message, GivenFields fields = {});
    void reply(int module, int action, GivenFields fields = {});
    // The requests since the last call, as "agate.agate_use type=1", lists as "ids=[1 2]".
    Texts sent();

    // The finger. Things are named by their text, or by a part of their picture's name, and sought in the whole scene
    // or within a node; what lies in front is found first. A number is the touch tag of a button, or a node's tag.
    void tap(const std::string& what) { tap(nullptr, what); }
    void tap(engine::Node* within, const std::string& what);
    void tap(engine::Node* within, int tag);
    void tap(engine::Node* node);
    void tapAt(const engine::Point& place);
    void tapAgain();  // at once, where he has tapped last: what has come there since he hasn't read
    void hold(engine::Node* node, float seconds);
    void doubleTap(engine::Node* node);
    void drag(engine::Node* from, engine::Node* to);        // rests first, so that a cell comes along
    void swipe(engine::Node* on, const engine::Point& by);  // at once, so that a list moves

    void wait(float seconds);

    // What is seen, in the whole scene or within a node.
    bool shows(const std::string& what, engine::Node* within = nullptr) const;
    Texts texts(engine::Node* within = nullptr) const;
    Texts pictures(engine::Node* within = nullptr) const;
    std::string question() const;  // of the alert on top, "" without one; answer with tap("确定")
    std::string hint() const;      // the floating hint shown last

    Zelvan::ZVWorld* world() const { return world_.world(); }
    Zelvan::ZVSceneBase* scene() const;

private:
    void touch(int phase, const engine::Point& place);
    void outwaitHints();
    void becomeCalm();
    void tapCalmly(const engine::Point& place);
    engine::Point middleOf(engine::Node* node) const;

    // What has to stand before the first scene is made, and goes after the last.
    struct Stage {
        Stage(GivenFields worldValues, Furnishing furnishing);
        ~Stage();
        Zelvan::ZVWorld::SceneMaker before[Zelvan::sceneEmpty + 1];
    };

    Stage stage_;
    TestWorld world_;
    engine::Point tapped_;
};

#include "tests/protocol/ProtocolTest.h"

#include "PanelNames.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "core/WorldKeys.h"
#include "engine/objects/Array.h"
#include "protocol/Replies.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/hud/ActivityStrip.h"
#include "scene/hud/ChatTicker.h"
#include "scene/hud/UILayer_Main.h"
#include "scene/places/ZVFactionLayer.h"
#include "scene/walking/ZVRoleLayer.h"
#include "tests/support/ServerReply.h"

using namespace Zelvan;

namespace {
constexpr int player = 7, neighbour = 9;
constexpr float fadeSeconds = 1.3f;

ProtocolTest* test = nullptr;
ProtocolTest::Lines told;
int ownTag = 0;  // the one that the build gives to the reply that is told

void note(const std::string& line) {
    told.push_back(line);
}
std::string text(int number) {
    return std::to_string(number);
}

struct Strip : ActivityStrip {
    void asyncProcessData(Dictionary*, int tag) override { note("strip " + text(tag)); }
    void showCell(int type, bool visible) override {
        note("entrance " + text(type) + (visible ? " shown" : " hidden"));
    }
    void refresh_particle() override {}
    void determine_dailyActivity() override { note("daily activity"); }
    void setCellCount(int, int count) override { note("badge " + text(count)); }
};

struct News : ChatTicker {
    void refresh_control_pos() override {}
    void show_record() override {}
    void show() override {}
    void hide() override {}
    void show_particle(bool show) override { note(show ? "chat button shines" : "chat button rests"); }
};

struct Figure : ZVRoleSprite {
    explicit Figure(int id) {
        setTag(id);
        ZVRoleSprite::setNickName("阿青", {}, "", {});
    }
    void setNickName(const std::string& name, const Color3&, const std::string& second, const Color3&) override {
        note(name + " [" + second + "]");
    }
    void setPetAnimalLv(int level, int stage) override {
        note(text(getTag()) + " has a dragon " + text(level) + "/" + text(stage));
    }
    void follower_set_pet(int pet) override { note(text(getTag()) + " is followed by " + text(pet)); }
    void follower_set_role(int role) override { note(text(getTag()) + " leads " + text(role)); }
    void setTransport(int mount) override { note(text(getTag()) + " rides " + text(mount)); }
    void setRest() override { note(text(getTag()) + " rests"); }
    void setStand(bool) override { note(text(getTag()) + " stands"); }
};

struct Figures : ZVRoleLayer {
    void moveRole(ZVRoleSprite* role, const WalkPath& path, const AFTER_MOVE_DATA&) override {
        note(text(role->getTag()) + " walks to " + text(int(path.back().x)) + ", " + text(int(path.back().y)));
    }
};

struct Feast : ZVFactionLayer {
    void handle_call_eat_detailed_info(Dictionary*) override { note("feast"); }
    void handle_join_eat(Dictionary*) override { note("joins the feast"); }
};

template <class Base>
struct Place : Base {
    Place() {
        for (const int id : {player, neighbour}) figures->addChild(make<Figure>(id).get());
    }
    UILayer_Main* getSystemUI() const override { return hud.get(); }
    ZVRoleLayer* getRoleLayer() const override { return figures.get(); }
    ZVRoleSprite* getMainRole() const override { return static_cast<Figure*>(figures->childByTag(player)); }
    void mainRoleExpEffect() override {
        note("experience " + text(this->getMainRoleExp()));
        this->setMainRoleExp(0);
    }
    void mainRoleUpEffect(int id) override { note(text(id) + " rises"); }
    void setPlayerMainRole(const Point&) override { note("the player stands there"); }
    ZVRoleSprite* setRole(const char* id, int, const Point&) override {
        note(id + std::string(" comes"));
        figures->addChild(make<Figure>(std::stoi(id)).get());
        return roleById(std::stoi(id), this);
    }
    void removeRole(int id) override { note(text(id) + " goes"); }

    Dictionary* readSceneFile() override { return Dictionary::create(); }

    Ref<UILayer_Main> hud = make<UILayer_Main>();
    Ref<Figures> figures = make<Figures>();
};

struct Town : Place<ZVScene_City> {
    ZVFactionLayer* getFactionLayer() const override { return &feast; }
    void updateNPCState(Dictionary* quest, int state, bool) override {
        note("mark of quest " + textOf(quest, "id") + ": " + text(state));
    }
    void traceQuest(Dictionary* quest, int state) override {
        note(quest ? "follows quest " + textOf(quest, "id") + ": " + text(state) : "follows nothing");
    }
    void placeGuideCell(const std::string& mission, const std::string& town, const std::string& picture) override {
        note("guide to " + mission + " of " + town + " " + picture);
    }
    mutable Feast feast;
};

struct Dungeon : Place<ZVScene_InstanceDungeon> {
    void setRoleList(Dictionary* roles) override { note("fighters " + text(roles->count())); }
};

void noteForward(const Target& target, Dictionary* reply) {
    std::string line = messages::panelNames().at(target.type);
    if (target.sub >= 0) line += "/" + messages::panelNames().at(target.sub);
    note(target.tag == ownTag ? line : line + ":" + text(target.tag));
    test->forwarded = reply;
}

template <class Scene>
ZVSceneBase* makeScene() {
    return new Scene;
}

void registerPlaces() {
    UILayer_Main::registerActivityStrip([]() -> ActivityStrip* { return autoreleased(new Strip); });
    UILayer_Main::registerChatTicker([]() -> ChatTicker* { return autoreleased(new News); });
    ZVWorld::registerScene(sceneCity, makeScene<Town>);
    ZVWorld::registerScene(sceneInstanceDungeon, makeScene<Dungeon>);
}
}  // namespace

ProtocolTest::ProtocolTest(GivenFields worldValues) : town((registerPlaces(), worldValues)) {
    test = this;
    setPanelRoute(noteForward);
    town.world()->set(box(player), key::main_player_id);
    auto functions = make<Array>();
    for (int id = 1; id < 100; ++id) functions->append(box(id));
    town.world()->set(functions.get(), key::mod_player_function_list);
    town.wait(fadeSeconds);
}

ProtocolTest::~ProtocolTest() {
    UILayer_Main::registerActivityStrip(nullptr);
    UILayer_Main::registerChatTicker(nullptr);
    for (const ZVSceneType kind : {sceneCity, sceneInstanceDungeon}) ZVWorld::registerScene(kind, nullptr);
}

void ProtocolTest::enter(ZVSceneType scene) {
    town.world()->changeScene(scene);
    town.wait(fadeSeconds);
}

void ProtocolTest::openPanel(int type) {
    registerPanel<ZVContentPlaneBase>(type);
    town.open(type);
}

ProtocolTest::Lines ProtocolTest::reply(const std::string& message, GivenFields fields) {
    const ServerReply sent(message, nullptr);
    ownTag = 1000 * (sent.module + 1) + sent.action;
    told.clear();
    town.sent();
    town.reply(message, fields);
    for (const std::string& request : town.sent()) note("> " + request);
    if (!town.hint().empty()) note(town.hint());
    return told;
}

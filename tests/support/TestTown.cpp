#include "tests/support/TestTown.h"

#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/ZVTipTemplate.h"
#include "UI/widgets/SheetFrame.h"
#include "core/WorldKeys.h"
#include "engine/files/Files.h"
#include "engine/input/Input.h"
#include "features/AllPanels.h"
#include "protocol/Dispatch.h"
#include "protocol/Requests.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_City.h"
#include "scene/places/SceneFile.h"
#include "tests/support/ServerReply.h"
#include "tests/support/Shown.h"
#include "tests/support/TestPicture.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <utility>

using namespace Zelvan;

namespace {
constexpr float frameSeconds = 1 / 30.0f;
constexpr float settleSeconds = 0.15f;  // a button takes no touch for 0.1 s after the last one
constexpr float restSeconds = 0.3f;     // a finger that rests picks a cell up
constexpr int dragSteps = 8;

TestTown::Texts requests;
std::string doubts;  // what was tapped though others were named alike: told when the test fails

std::string written(Object* value) {
    const Dictionary* list = dictOf(value);
    if (!list) return textOf(value);
    std::string text;
    for (const std::string& key : list->keys()) text += (text.empty() ? "" : " ") + written(list->get(key));
    return "[" + text + "]";
}

bool noteRequest(const std::string& module, const std::string& action, Dictionary& fields) {
    std::string request = module + "." + action;
    for (const std::string& name : fields.keys()) request += " " + name + "=" + written(fields.get(name));
    requests.push_back(request);
    return true;
}

Ref<Dictionary> givenValues;  // until the first town stands
TestTown::Furnishing givenFurnishing;

void giveValues() {
    if (!givenValues) return;
    for (const std::string& key : givenValues->keys()) world()->set(givenValues->get(key), key.c_str());
}

class AnyTown : public ZVScene_City {
    Dictionary* readSceneFile() override {
        if (Files::exists(sceneFileStem(getSceneClassName(), getPlistSuffix()) + ".plist"))
            return ZVScene_City::readSceneFile();
        const bool isLived = givenFurnishing == TestTown::lived;
        return record({{"showui", box(int(isLived))}, {"parallax", box(int(isLived))}});
    }
};

ZVSceneBase* makeTown() {
    giveValues();
    return new AnyTown;
}

// Player 1 with role 1, unless the test's values say otherwise.
void placePlayer() {
    const auto orElse = [](const char* key, Object* usual) {
        if (!worldValue(key)) world()->set(usual, key);
        return worldValue(key);
    };
    orElse(key::map_roles, record({{"1", record({{"sign", box("JianLingNan")}, {"name", box("剑灵")}})}}));
    orElse(key::mod_enter_town, record({{"player_id", orElse(key::main_player_id, box(1))},
                                        {"rold_id", orElse(key::player_main_role_id, box(1))},
                                        {"nickname", orElse(key::player_nickname, box("少侠"))},
                                        {"position_x", box(300)},
                                        {"position_y", box(200)}}));
    townScene()->setPlayerMainRole({});
}

Node* byTag(Node* within, int tag) {
    for (const Shown& shown : shownIn(within)) {
        const auto* button = dynamic_cast<ZVButton*>(shown.node.get());
        if (button ? button->getTouchTag() == tag && button->getEnableTouch() : shown.node->getTag() == tag)
            return shown.node.get();
    }
    return nullptr;
}
}  // namespace

TestTown::Stage::Stage(GivenFields worldValues, Furnishing furnishing) {
    givenValues = recordOf(worldValues);
    givenFurnishing = furnishing;
    setFrameLoader(testPicture);
    setRequestRoute(noteRequest);
    for (int kind = 0; kind <= sceneEmpty; ++kind) before[kind] = ZVWorld::sceneMaker(ZVSceneType(kind));
    registerAllPanels();
    ZVWorld::registerScene(sceneCity, makeTown);
    for (int kind = 0; kind <= sceneEmpty; ++kind)
        if (before[kind]) ZVWorld::registerScene(ZVSceneType(kind), before[kind]);
}

TestTown::Stage::~Stage() {
    for (int kind = 0; kind <= sceneEmpty; ++kind) ZVWorld::registerScene(ZVSceneType(kind), before[kind]);
    setRequestRoute(nullptr);
}

TestTown::TestTown(GivenFields worldValues, Furnishing furnishing)
    : stage_(worldValues, furnishing), world_({}, sceneCity) {
    forgetTaps();  // the last town had its own
    if (furnishing == lived) placePlayer();
    townScene()->entryGranted();
    giveValues();  // once more: a new town resets some
    givenValues = nullptr;
    requests.clear();
    doubts.clear();
}

TestTown::~TestTown() {
    if (testing::Test::HasFailure() && !doubts.empty())
        ADD_FAILURE() << "of these the last was tapped, though others were named alike:" << doubts;
    setRequestRoute(noteRequest);  // nothing is asked any more, and nobody waits for an answer
    if (ZVUIController* controller = openController()) controller->closeSelf();
    wait(frameSeconds);
}

ZVSceneBase* TestTown::scene() const {
    return world()->getCurrentScene();
}

// Panels

ZVContentPlaneBase* TestTown::open(int type, GivenFields data) {
    ZVContentPlaneBase* panel = pushPanel(type, ZV_DLG_INFO::with(data.size() ? recordOf(data).get() : nullptr));
    if (!panel) ADD_FAILURE() << "no panel is registered as " << type;
    wait(settleSeconds);
    return panel;
}

ZVContentPlaneBase* TestTown::current() const {
    const ZVUIController* controller = openController();
    return controller ? controller->getCurrentControl() : nullptr;
}

void TestTown::close() {
    if (ZVUIController* controller = openController()) controller->close(false, 0);
    wait(settleSeconds);
}

// The server

void TestTown::reply(const std::string& message, GivenFields fields) {
    const ServerReply reply(message, recordOf(fields).get());
    dispatchReply(unsigned(reply.module), unsigned(reply.action), reply.fields.get());
    wait(settleSeconds);
}

void TestTown::reply(int module, int action, GivenFields fields) {
    const ServerReply reply(module, action, recordOf(fields).get());
    dispatchReply(unsigned(module), unsigned(action), reply.fields.get());
    wait(settleSeconds);
}

TestTown::Texts TestTown::sent() {
    return std::exchange(requests, {});
}

// The finger

void TestTown::touch(int phase, const Point& place) {
    Input::touch(phase, 0, place.x, Director::getWindowSize().height - place.y);
    Director::frame(frameSeconds);
}

Point TestTown::middleOf(Node* node) const {
    for (const Shown& shown : shownIn(scene()))
        if (shown.node == node) return {shown.place.midX(), shown.place.midY()};
    ADD_FAILURE() << "what should be touched is not on the screen";
    return {-1, -1};
}

void TestTown::tapAt(const Point& place) {
    tapped_ = place;
    touch(Input::began, place);
    touch(Input::ended, place);
    wait(settleSeconds);
}

void TestTown::outwaitHints() {
    for (Node* child : scene()->getChildren())
        if (auto* hint = dynamic_cast<ZVTipTemplate*>(child)) hint->close();
}

// He waits until a panel knows what it shows, and reads what has come under his finger.
void TestTown::becomeCalm() {
    awaitNoQuestion();
    forgetTaps();
    outwaitHints();
}

void TestTown::tapAgain() {
    outwaitHints();
    tapAt(tapped_);
}

void TestTown::tapCalmly(const Point& place) {
    becomeCalm();
    tapAt(place);
}

void TestTown::tap(Node* node) {
    tapCalmly(middleOf(node));
}

void TestTown::tap(Node* within, const std::string& what) {
    const std::vector<Shown> all = shownIn(within ? within : scene());
    if (const Shown* found = Shown::find(all, what)) {
        const auto isTwin = [&](const Shown& one) {
            return one.text == found->text && one.picture == found->picture && !one.place.intersects(found->place);
        };
        if (std::ranges::any_of(all, isTwin)) doubts += " '" + what + "'";
        return tapCalmly(found->middle());
    }
    ADD_FAILURE() << "nothing shows '" << what << "', but: " << testing::PrintToString(texts(within))
                  << testing::PrintToString(pictures(within));
}

void TestTown::tap(Node* within, int tag) {
    Node* found = byTag(within ? within : scene(), tag);
    if (found)
        tap(found);
    else
        ADD_FAILURE() << "nothing has the tag " << tag;
}

void TestTown::hold(Node* node, float seconds) {
    becomeCalm();
    const Point place = middleOf(node);
    touch(Input::began, place);
    wait(seconds);
    touch(Input::ended, place);
    wait(settleSeconds);
}

void TestTown::doubleTap(Node* node) {
    becomeCalm();
    const Point place = middleOf(node);
    for (const int phase : {Input::began, Input::ended, Input::began, Input::ended}) touch(phase, place);
    wait(settleSeconds);
}

void TestTown::drag(Node* from, Node* to) {
    becomeCalm();
    const Point start = middleOf(from), way = middleOf(to) - start;
    touch(Input::began, start);
    wait(restSeconds);
    for (int step = 1; step <= dragSteps; ++step) touch(Input::moved, start + way * (float(step) / dragSteps));
    touch(Input::moved, start + way);  // a target notices the cell first, then takes it
    touch(Input::ended, start + way);
    wait(settleSeconds);
}

void TestTown::swipe(Node* on, const Point& by) {
    const Point start = middleOf(on);
    touch(Input::began, start);
    for (int step = 1; step <= dragSteps; ++step) touch(Input::moved, start + by * (float(step) / dragSteps));
    touch(Input::ended, start + by);
    wait(settleSeconds);
}

void TestTown::wait(float seconds) {
    Director::frames(seconds);
}

// What is seen

bool TestTown::shows(const std::string& what, Node* within) const {
    return Shown::find(shownIn(within ? within : scene()), what);
}

TestTown::Texts TestTown::texts(Node* within) const {
    Texts texts;
    for (const Shown& shown : shownIn(within ? within : scene()))
        if (!shown.text.empty()) texts.push_back(shown.text);
    return texts;
}

TestTown::Texts TestTown::pictures(Node* within) const {
    Texts pictures;
    for (const Shown& shown : shownIn(within ? within : scene()))
        if (!shown.picture.empty()) pictures.push_back(shown.picture);
    return pictures;
}

std::string TestTown::question() const {
    const ZVContentPlaneBase* host = current();
    if (!host || host->getUIType() != panel::tipWindows || host->getContents().empty()) return "";
    return Zelvan::textOf(host->getContents().front()->get("template_data"), "msg");
}

std::string TestTown::hint() const {
    Node* hint = nullptr;
    for (Node* child : scene()->getChildren())
        if (child->getZOrder() == layer::hint) hint = child;
    const Texts shown = hint ? texts(hint) : Texts();
    return shown.empty() ? "" : shown.front();
}

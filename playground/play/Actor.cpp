#include "playground/play/Actor.h"

#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/ZVTipTemplate.h"
#include "core/Files.h"
#include "core/Screen.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/input/Input.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/platform/Clock.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <cstdio>
#include <ctime>

using namespace Zelvan;

namespace play {

namespace {
// Seconds of game time.
constexpr double longestLogin = 60, usualPatience = 20, shortPatience = 8;
constexpr double longestMove = 1.5;  // what still moves then is touched as it is
constexpr double afterAction = 0.4;  // a button that knows double taps reports a single one after 0.3 s
constexpr double beforeDenial = 0.5, longestHint = 6, buttonRest = 0.6;
constexpr double timeToSee = 0.3, untilHeLooks = 0.2;  // of who knows his way: half a second from tap to tap
constexpr double pickUp = 0.3;                         // a finger that rests picks a cell up
constexpr double longTouch = 1.2;

constexpr float swipeLength = 300;
constexpr char firstMorning[] = "clock 2030-01-02 10:00";  // plays don't depend on when they are played

const std::map<std::string, std::string> eventKinds = {
    {"sent", "sent"}, {"called", "java"}, {"heard", "sound"}, {"logged", "log"}};
const std::map<std::string, Point> directions = {
    {"left", {-1, 0}}, {"right", {1, 0}}, {"up", {0, 1}}, {"down", {0, -1}}};

const Node* topPanelOf(const Node* node) {
    while (node && !dynamic_cast<const ZVUIController*>(node->getParent())) node = node->getParent();
    return node;
}

// "" when the touch has reached the thing's own panel or, for a thing of the scene, no panel.
std::string coverOf(const Shown& thing, const Node* panel, const std::vector<TouchDelegate*>& claimants) {
    std::string cover;
    for (TouchDelegate* claimant : claimants) {
        const auto* node = dynamic_cast<Node*>(claimant);
        if (!node || !node->isRunning() || isWithin(thing.node.get(), node)) return "";
        const bool isController = dynamic_cast<const ZVUIController*>(node);
        if (topPanelOf(node) == panel && !isController) return "";
        cover = classOf(topPanelOf(node) ? topPanelOf(node) : node);
    }
    return cover;
}

// A request is written "farm.plant_herbs farmland_id=2 ", and its words are meant whole.
bool mentions(const std::string& event, const Line& check) {
    return std::ranges::all_of(check.words(), [&](const Word& word) {
        return (" " + event).find(check.act == "sent" ? " " + word.text + " " : word.text) != event.npos;
    });
}

std::pair<Words, Words> splitAt(Words words, const char* keyword) {
    const auto at = std::ranges::find_if(words, [&](const Word& word) { return word.is(keyword); });
    return {{words.begin(), at}, {at + (at != words.end()), words.end()}};
}

int panelTypeNamed(const std::string& name) {
    for (const auto& [type, known] : panelNames())
        if (known == name) return type;
    if (const int type = std::atoi(name.c_str()); type > 0) return type;
    throw Failure("no panel is called " + name);
}

ZVButton* buttonAround(Node* thing) {
    while (thing && !dynamic_cast<ZVButton*>(thing)) thing = thing->getParent();
    return static_cast<ZVButton*>(thing);
}
}  // namespace

const std::map<std::string, Actor::Act> Actor::acts = {
    {"new", {Kind::preparation, &Actor::beNew}},
    {"size", {Kind::preparation, &Actor::size}},
    {"clock", {Kind::preparation, &Actor::clock}},
    {"set", {Kind::preparation, &Actor::set}},
    {"refuse", {Kind::preparation, &Actor::refuse}},
    {"lose", {Kind::preparation, &Actor::lose}},
    {"delay", {Kind::preparation, &Actor::delay}},
    {"patience", {Kind::preparation, &Actor::patience}},
    {"start", {Kind::preparation, &Actor::start}},
    {"fail", {Kind::preparation, &Actor::fail}},
    {"again", {Kind::preparation, &Actor::again}},
    {"tap", {Kind::action, &Actor::tap}},
    {"close", {Kind::action, &Actor::close}},
    {"poke", {Kind::action, &Actor::poke}},
    {"doubletap", {Kind::action, &Actor::doubleTap}},
    {"hold", {Kind::action, &Actor::hold}},
    {"drag", {Kind::action, &Actor::drag}},
    {"swipe", {Kind::action, &Actor::swipe}},
    {"type", {Kind::action, &Actor::type}},
    {"erase", {Kind::action, &Actor::erase}},
    {"open", {Kind::action, &Actor::open}},
    {"tip", {Kind::action, &Actor::open}},
    {"page", {Kind::action, &Actor::open}},
    {"glimpse", {Kind::check, &Actor::glimpse}},
    {"enter", {Kind::action, &Actor::enter}},
    {"background", {Kind::action, &Actor::background}},
    {"losegraphics", {Kind::action, &Actor::loseGraphics}},
    {"lowmemory", {Kind::action, &Actor::lowMemory}},
    {"practise", {Kind::action, &Actor::practise}},
    {"login", {Kind::action, &Actor::login}},
    {"push", {Kind::action, &Actor::push}},
    {"cut", {Kind::action, &Actor::cut}},
    {"see", {Kind::check, &Actor::expect}},
    {"sent", {Kind::check, &Actor::expect}},
    {"called", {Kind::check, &Actor::expect}},
    {"heard", {Kind::check, &Actor::expect}},
    {"logged", {Kind::check, &Actor::expect}},
    {"not", {Kind::check, &Actor::expectNot}},
    {"gone", {Kind::check, &Actor::gone}},
    {"wait", {Kind::check, &Actor::wait}},
    {"shot", {Kind::check, &Actor::shot}},
    {"look", {Kind::check, &Actor::look}},
};

Actor::Actor(Phone& phone, Findings& findings, const std::string& shots)
    : phone_(phone), findings_(findings), shots_(shots), patience_(usualPatience) {
    clock(Line::of(firstMorning));
}

void Actor::perform(const Line& line) {
    const auto act = acts.find(line.act);
    if (act == acts.end()) throw Failure("there is no such act");
    const auto [kind, perform] = act->second;
    if (kind != Kind::preparation) arrive();
    if (kind == Kind::action) findings_.forgetEvents();
    (this->*perform)(line);
    if (kind == Kind::action) phone_.wait(isFluent_ ? untilHeLooks : afterAction);
    if (phone_.isStarted()) findings_.noteWhatIsShown();
}

bool Actor::attempt(const Line& line) {
    const double patience = std::exchange(patience_, shortPatience);
    bool isDone = true;
    try {
        perform(line);
    } catch (const Failure&) {
        phone_.touch(Input::cancelled, {});
        isDone = false;
    }
    patience_ = patience;
    return isDone;
}

bool Actor::isAction(const Line& line) {
    return acts.contains(line.act) && acts.at(line.act).kind == Kind::action;
}

void Actor::arrive() {
    if (!std::exchange(isAway_, false)) return;
    phone_.start();
    if (phone_.servers().isForNewPlayer()) return;
    // The random player may have gone to a server where he has no role yet.
    const auto isThere = [&] {
        return (phone_.isInTown() && worldValue(key::main_player_id)) || world()->getSceneByKind(scenePlayerSelection);
    };
    if (!phone_.waitUntil(isThere, longestLogin)) throw Failure("he never came into his town");
    phone_.wait(1);  // for the town's first replies
}

void Actor::beginAnew() {
    phone_.servers().forget();
    phone_.resetSize();
    clock(Line::of(firstMorning));
    forgetTaps();  // the time of an earlier one comes again, and would make the next a double tap
    patience_ = usualPatience;
    comeBack();
}

void Actor::comeBack() {
    isAway_ = true;
}

// Preparations

void Actor::beNew(const Line&) {
    phone_.servers().makeNewPlayer();
}

void Actor::size(const Line& line) {
    int width = 0, height = 0;
    if (!isAway_ || std::sscanf(line.rest.c_str(), "%dx%d", &width, &height) != 2)
        throw Failure("WIDTHxHEIGHT, before the game starts");
    phone_.setSize(width, height);
}

void Actor::clock(const Line& line) {
    std::tm time = Clock::local(Clock::seconds());
    const char* form = line.rest.find('-') == line.rest.npos ? "%H:%M" : "%Y-%m-%d %H:%M";
    if (!strptime(line.rest.c_str(), form, &time)) throw Failure("HH:MM or YYYY-MM-DD HH:MM");
    time.tm_sec = 0;
    Clock::set(Clock::fromLocal(time) * 1'000'000);
}

void Actor::start(const Line&) {
    if (!std::exchange(isAway_, false)) throw Failure("the game runs already");
    phone_.start();
}

void Actor::patience(const Line& line) {
    patience_ = numberIn(line.rest);
}

// The finger

// Until it is there and stands still.
Shown Actor::await(Words name) {
    std::optional<Shown> thing = Screen().find(name);
    if (thing && !thing->node) return *thing;  // a place
    thing.reset();
    int framesThere = 0;
    const auto standsStill = [&] {
        const std::optional<Shown> before = std::exchange(thing, Screen().find(name));
        framesThere = thing ? framesThere + 1 : 0;
        return thing && before && (thing->place == before->place || framesThere * Phone::frameSeconds > longestMove);
    };
    if (!phone_.waitUntil(standsStill, patience_)) throw Failure(joined(name) + " is not seen");
    return *thing;
}

Point Actor::placeOf(Words name) {
    const Shown thing = await(name);
    return Screen().placeToTouch(thing);
}

// A floating hint would take the touch, and might later be mistaken for its answer.
void Actor::outwaitHints(const Shown& thing) {
    const auto isInTheWay = [&](const Shown& one) {
        const Node& node = *one.node;
        return typeid(node) == typeid(ZVTipTemplate) && node.getZOrder() == layer::hint &&
               !isWithin(thing.node.get(), &node);
    };
    phone_.waitUntil([&] { return std::ranges::none_of(Screen().all(), isInTheWay); }, longestHint);
}

// A touch that nobody takes is tried again: scenes and panels take none while they come.
Point Actor::press(Words name) {
    outwaitHints(await(name));
    if (const Ref<ZVButton> button{buttonAround(await(name).node.get())}) {
        phone_.waitUntil([&] { return button->getEnableTouch(); }, buttonRest);
        phone_.waitUntil([&] { return !button->isResting(); }, patience_);
    }
    isFluent_ ? phone_.wait(timeToSee) : forgetTaps();  // or he reads what has just come under his finger
    for (double waited = 0;; waited += afterAction) {
        const Shown thing = await(name);
        const Point place = Screen().placeToTouch(thing);
        const Node* panel = topPanelOf(thing.node.get());
        phone_.touch(Input::began, place);
        const std::vector<TouchDelegate*> claimants = TouchDispatcher::claimants(0);
        if (!thing.node || !thing.node->isRunning()) return place;
        const std::string cover = coverOf(thing, panel, claimants);
        if (!cover.empty()) throw Failure("the touch at " + written(place) + " went to " + cover);
        const bool isTaken = std::ranges::any_of(claimants, [](auto* one) { return dynamic_cast<ZVButton*>(one); });
        if (!claimants.empty() && !isLost(isTaken, joined(name))) return place;
        phone_.touch(Input::ended, place);
        if (waited > patience_) throw Failure("nothing takes the touch at " + written(place));
        phone_.wait(afterAction);
    }
}

// Whether the game thinks that he hasn't read what he touches, and so does nothing.
bool Actor::isLost(bool isTaken, const std::string& what) {
    const bool isLost = isFluent_ && isUnread() && !isTaken;
    if (isLost) findings_.note("lost", "tap on " + what);
    return isLost;
}

void Actor::release(const Point& place) {
    phone_.touch(Input::ended, place);
}

// Who sees that a control still waits for what his touch needs waits too, and touches it again when nothing comes of
// it.
void Actor::tap(const Line& line) {
    for (bool isDone = false; !isDone;) {
        const Point place = press(line.words());
        const std::vector<TouchDelegate*> claimants = TouchDispatcher::claimants(0);
        Ref<ZVButton> button;  // behind it may lie a window that takes the touch too
        for (TouchDelegate* one : claimants)
            if (!button) button = dynamic_cast<ZVButton*>(one);
        release(place);
        const long long since = Clock::microseconds();
        if (button) phone_.waitUntil([&] { return !button->isPutOff(); }, patience_);
        const bool isRefused = isLost(!holds(Line::of("logged nobody has read")), line.rest + ", its deed");
        isDone = double(Clock::microseconds() - since) < ZVButton::patience * 1e6 && !isRefused;
        if (isRefused) findings_.forgetEvents();
    }
}

void Actor::close(const Line&) {
    tap(Line::of("tap closebutton"));
}

void Actor::poke(const Line& line) {
    if (isFluent_) phone_.wait(afterAction - untilHeLooks);
    const Point place = placeOf(line.words());
    phone_.touch(Input::began, place);
    release(place);
}

void Actor::doubleTap(const Line& line) {
    const bool isBlind = line.rest.starts_with("@");
    const Point place = isBlind ? placeOf(line.words()) : press(line.words());
    if (isBlind) phone_.touch(Input::began, place);
    release(place);
    phone_.touch(Input::began, place);
    release(place);
}

void Actor::hold(const Line& line) {
    constexpr std::string_view link = " while ";
    const std::vector<Word> words = line.words();
    if (const std::size_t at = line.rest.find(link); at != line.rest.npos)
        return holdWhile(splitAt(words, "while").first, Line::of(line.rest.substr(at + link.size())));
    const auto [name, seconds] = splitAt(words, "for");
    const Point place = press(name);
    phone_.wait(seconds.empty() ? longTouch : numberIn(joined(seconds)));
    release(place);
}

// Another finger rests there, wherever that is.
void Actor::holdWhile(Words name, const Line& act) {
    constexpr int otherFinger = 1;
    const Point place = placeOf(name);
    phone_.touch(Input::began, place, otherFinger);
    const bool isDone = attempt(act);
    phone_.touch(Input::ended, place, otherFinger);
    if (!isDone) throw Failure("can't " + act.text());
}

void Actor::drag(const Line& line) {
    const std::vector<Word> words = line.words();
    const auto [source, target] = splitAt(words, "->");
    const Point to = placeOf(target), from = press(source);
    phone_.wait(pickUp);
    phone_.touch(Input::moved, from + Point(1, 0));  // a finger starts slowly; a long first step would leave the cell
    phone_.slide(from, to);
    phone_.touch(Input::moved, to);  // a target notices the cell first, then takes it
    release(to);
}

void Actor::swipe(const Line& line) {
    const std::vector<Word> words = line.words();
    auto [source, target] = splitAt(words, "->");
    Point way;
    if (target.empty()) {
        const auto direction =
            std::ranges::find_if(words, [](const Word& word) { return directions.contains(word.text); });
        if (direction == words.end()) throw Failure("where to? left, right, up, down or -> THING");
        source = Words(words.begin(), direction);
        way = directions.at(direction->text) * uiScale() *
              (direction + 1 == words.end() ? swipeLength : float(numberIn(direction[1].text)));
    }
    const Point from = press(source), to = target.empty() ? from + way : await(target).middle();
    phone_.slide(from, to);
    release(to);
}

void Actor::type(const Line& line) {
    if (!phone_.waitUntil([] { return TextField::getAttached(); }, patience_))
        throw Failure("no field has the keyboard");
    std::string text = joined(line.words());
    const bool enters = text.ends_with("\\n");
    if (enters) text.resize(text.size() - 2);
    if (!text.empty()) Input::type(text);
    if (enters) Input::type("\n");
}

void Actor::erase(const Line& line) {
    for (int left = line.rest.empty() ? 1 : int(numberIn(line.rest)); left > 0; --left) Input::backspace();
}

void Actor::open(const Line& line) {
    const Line panel = Line::of(line.rest);
    Object* data = panel.rest.empty() ? nullptr : jsonToObject(panel.rest);
    if (!data && !panel.rest.empty()) throw Failure("its data are no JSON");
    const int type = panelTypeNamed(panel.act);
    phone_.stopwatch().run([&] {
        if (line.act == "tip") return openTip(type, dictOf(data));
        if (line.act == "page") return openWithBackdrop(type, data);
        if (!pushPanel(type, ZV_DLG_INFO::with(data))) throw Failure("nothing opened");
    });
}

void Actor::glimpse(const Line& line) {
    const Line opening = Line::of(line.rest);
    perform(opening);
    wait(Line::of("wait 2"));
    shot(Line::of("shot " + Line::of(opening.rest).act));
    closeAllPanels();
    phone_.wait(1);
}

void Actor::enter(const Line& line) {
    const Line place = Line::of(line.rest);
    const int id = int(numberIn(place.rest));
    if (place.act == "town") return world()->enterTown(id);
    if (place.act != "dungeon") throw Failure("town ID or dungeon ID");
    world()->set(box(id), key::mission_id);
    world()->changeScene(sceneInstanceDungeon);
}

// The phone and the servers

void Actor::background(const Line& line) {
    phone_.leaveFor(numberIn(line.rest));
}

void Actor::loseGraphics(const Line&) {
    phone_.loseGraphics();
}

void Actor::lowMemory(const Line&) {
    phone_.runLowOnMemory();
}

void Actor::practise(const Line&) {
    phone_.pressPractice();
}

void Actor::set(const Line& line) {
    const Line setting = Line::of(line.rest);
    phone_.servers().set(setting.act, setting.rest);
}

void Actor::fail(const Line& line) {
    const Line times = Line::of(line.rest);
    phone_.servers().fail(times.act, times.rest.empty() ? 1 : int(numberIn(times.rest)));
}

void Actor::login(const Line& line) {
    phone_.logIn(line.rest);
}

void Actor::push(const Line& line) {
    const Line message = Line::of(line.rest);
    phone_.servers().push(message.act, message.rest);
}

void Actor::cut(const Line& line) {
    phone_.servers().cut(line.rest == "realm");
}

void Actor::refuse(const Line& line) {
    phone_.servers().refuseOnce(line.rest);
}

void Actor::lose(const Line& line) {
    phone_.servers().holdBack(line.rest, Servers::never);
}

// Until the game has given it up.
void Actor::delay(const Line& line) {
    phone_.servers().holdBack(line.rest, Servers::late);
}

// Advice for the trial of refusals (Trials.cpp).
void Actor::again(const Line&) {}

// Checks

bool Actor::holds(const Line& check) const {
    if (check.act == "see") return Screen().find(check.words()).has_value();
    if (!eventKinds.contains(check.act)) throw Failure("see, sent, called, heard or logged");
    return std::ranges::any_of(findings_.events(eventKinds.at(check.act)),
                               [&](const std::string& event) { return mentions(event, check); });
}

void Actor::expect(const Line& line) {
    if (phone_.waitUntil([&] { return holds(line); }, patience_)) return;
    if (line.act == "see") throw Failure("it is not seen");
    std::string others;
    for (const std::string& event : findings_.events(eventKinds.at(line.act))) others += "\n  " + event;
    throw Failure("it did not happen" + (others.empty() ? "" : ", but:" + others));
}

void Actor::expectNot(const Line& line) {
    if (phone_.waitUntil([&] { return holds(Line::of(line.rest)); }, beforeDenial)) throw Failure("but it is so");
}

void Actor::gone(const Line& line) {
    if (!phone_.waitUntil([&] { return !Screen().find(line.words()); }, patience_)) throw Failure("it is still seen");
}

void Actor::wait(const Line& line) {
    phone_.wait(numberIn(line.rest));
}

void Actor::shot(const Line& line) {
    const std::string path = shots_ + "-" + line.rest + ".png";
    phone_.shoot(path);
    findings_.note("shot", path);
}

void Actor::look(const Line& line) {
    std::printf("%s: %s", line.origin.c_str(), Screen().description().c_str());
}

}  // namespace play

#include "playground/play/Trials.h"

#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/tips/ZVTipTemplate.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/input/Input.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scene.h"
#include "engine/platform/Clock.h"
#include "network/ZVNetwork.h"
#include "protocol/Dispatch.h"

#include <algorithm>
#include <cstdio>

extern "C" __attribute__((weak, visibility("default"))) std::size_t __sanitizer_get_current_allocated_bytes();

using namespace Zelvan;

namespace play {

namespace {
constexpr double twoHeartbeats = 130;  // seconds, by which a lost connection is noticed
constexpr double untilCachesAreEmpty = 11, untilHintIsGone = 4, untilItIsSent = 0.1, untilWindowStands = 1,
                 untilTouchActs = 0.5;
constexpr char pleaseWait[] = "请稍后";  // who reads that knows why nothing happens
constexpr int rounds = 3, looksAtTown = 15;
constexpr double mostGrowth = 1.05;
const std::set<std::string> mayWait = {"tap", "see", "gone"};

bool hasSession() {
    return worldValue(key::main_player_id) != nullptr;
}

// The scene, the panels, and what is in front.
std::set<std::string> whatIsShown() {
    std::set<std::string> names{classOf(Director::getRunningScene())};
    for (const int type : Screen().panels()) names.insert(panelName(type));
    if (openController()) names.insert(classOf(openController()->getCurrentControl()));
    return names;
}

// Scene, panels and floating hints.
std::set<const void*> whatIsSaid() {
    std::set<const void*> all{Director::getRunningScene()};
    const Screen screen;
    for (const Shown& one : screen.all())
        if (dynamic_cast<const ZVTipTemplate*>(one.node.get()) ||
            dynamic_cast<const ZVContentPlaneBase*>(one.node.get()))
            all.insert(one.node.get());
    return all;
}

// The floating hints, and the question in front.
std::set<std::string> whatHeReads() {
    std::set<std::string> texts;
    const auto read = [&](Node* box) {
        for (const Shown& one : shownIn(box))
            if (dynamic_cast<const ZV_UITextSprite*>(one.node.get()))
                return void(texts.insert(withoutBlanks(one.text)));  // the others are the same in all
    };
    for (Node* one : Director::getRunningScene()->getChildren())
        if (dynamic_cast<const ZVTipTemplate*>(one)) read(one);
    Node* panel = openController() ? openController()->getCurrentControl() : nullptr;
    if (isQuestion(panel)) read(panel);
    return texts;
}

bool isDeed(const std::string& request) {
    const Exchange* exchange = exchangeOf(request);
    return exchange && exchange->isDeed();
}

bool isForOpenPanel(const std::string& question) {
    return std::ranges::any_of(exchangeOf(question)->takers, [](const Target& taker) { return findPanel(taker.type); });
}

std::string joined(const std::set<std::string>& texts) {
    std::string all;
    for (const std::string& text : texts) all += (all.empty() ? "" : ", ") + text;
    return all;
}

// Where those stand that the player sees in the windows that wait for this. Of a grid's cells some are enough.
std::vector<Point> buttonsFor(const std::string& question) {
    constexpr int mostAlike = 4;
    std::vector<Point> places;
    std::map<int, int> alike;  // by touch tag
    std::set<Node*> windows;
    for (const Target& taker : exchangeOf(question)->takers)
        if (Node* window = findPanel(taker.type)) windows.insert(window);
    for (Node* window : windows)
        for (const Shown& one : shownIn(window))
            if (const auto* button = dynamic_cast<const ZVButton*>(one.node.get()))
                if (button->getEnableTouch() && !isCloseButton(one) && ++alike[button->getTouchTag()] <= mostAlike)
                    places.push_back(one.middle());
    return places;
}
}  // namespace

Trials::Trials(Phone& phone, Actor& actor, Findings& findings) : phone_(phone), actor_(actor), findings_(findings) {}

// The question is put before every action, in place of every picture, and at the end. False: it has stopped on the way.
bool Trials::follow(Lines play, const std::function<bool()>& stopsHere) {
    const auto stops = [&] {
        actor_.arrive();
        if (!hasSession()) return false;
        memory_.noteOnce();
        return stopsHere();
    };
    for (const Line& line : play) {
        if (Actor::isAction(line) && stops()) return false;
        line_ = &line;
        perform(line);
        if ((line.act == "shot" || line.act == "glimpse") && stops()) return false;
        if (line.act != "glimpse") continue;
        closeAllPanels();
        phone_.wait(1);
    }
    return !stops();
}

// Without pictures. A restart would be another process: a new login stands for it.
void Trials::perform(const Line& line) {
    if (line.act == "shot") return;
    if (line.act != "restart") return actor_.perform(line.act == "glimpse" ? Line::of(line.rest) : line);
    actor_.arrive();
    loseSession(true);
    actor_.comeBack();
}

// It does where something is shown for the first time.
bool Trials::interrupts(const std::string& how) {
    const std::size_t before = known_.size();
    known_.merge(whatIsShown());
    if (known_.size() == before) return false;
    const std::string place = line_ ? line_->origin : "the arrival";
    for (const std::string& name : known_) findings_.note("tried", name);
    findings_.note("interrupted", place + " " + std::to_string(known_.size()));
    findings_.noteStep("# " + how + " after " + place);
    return true;
}

void Trials::loseSession(bool hurries) {
    phone_.servers().cut();
    if (hurries) ZVNetwork::_instance()->reConnect();
    if (!phone_.waitUntil(std::not_fn(hasSession), twoHeartbeats))
        throw Failure("the cut after this line was never noticed");
}

void Trials::beginAnew(bool hurries) {
    if (!phone_.waitUntil(hasSession, twoHeartbeats)) throw Failure("he never logged in again");
    loseSession(hurries);
    memory_.putBack();
    actor_.beginAnew();
}

void Trials::cutEverywhere(Lines play) {
    while (!follow(play, [this] { return interrupts("cut"); })) beginAnew(false);
}

void Trials::pauseEverywhere(Lines play) {
    follow(play, [this] {
        if (!interrupts("pause")) return false;
        phone_.leaveFor(2);
        phone_.wait(1);
        return false;
    });
}

// Right behind each act, while it is still under way, and once more before the next. Not where the play looks for what
// isn't sent, and not behind what it tells only one side.
void Trials::askEverywhere(Lines play) {
    constexpr double untilAnswered = 0.2;
    const auto ask = [this] {
        actor_.arrive();
        if (hasSession()) askServerAgain();
    };
    bool isKnown = true;
    for (std::size_t i = 0; i < play.size(); ++i) {
        line_ = &play[i];
        const bool tellsOneSide = line_->act == "set" || line_->act == "push";
        const bool isAction = Actor::isAction(*line_) && !tellsOneSide, asks = isAction && isKnown;
        const bool asksBefore = asks && line_->act != "poke";  // that is in a hurry
        if (asksBefore) ask();
        if (asksBefore || (tellsOneSide && phone_.isStarted())) phone_.wait(untilAnswered);
        perform(*line_);
        if (asks && i + 1 < play.size() && play[i + 1].act != "not") ask();
        if (isAction || tellsOneSide) isKnown = isAction;
    }
}

// Right after a deed that he hasn't left before. What he has paid for he must hear of.
bool Trials::leavesDeed() {
    phone_.wait(untilItIsSent);
    std::string news;
    for (const std::string& deed : phone_.servers().takeDeeds())
        if (known_.insert(deed).second) news += deed + " ";
    if (news.empty() || !hasSession()) return false;

    const auto money = [] { return std::pair(worldNum(key::player_ingot), worldNum(key::player_coins)); };
    const auto [ingots, coins] = money();
    closeAllPanels();
    const std::set<const void*> before = whatIsSaid();
    const auto hears = [&] { return !std::ranges::includes(before, whatIsSaid()); };
    if (!phone_.waitUntil(hears, untilHintIsGone) && (money().first < ingots || money().second < coins))
        findings_.noteFault("he has paid, left and heard nothing: " + news, line_->origin + " " + line_->text());
    return true;
}

// The play may not begin anew, when something that he has paid for waits for him.
void Trials::leaveEverywhere(Lines play) {
    bool hasLeft = false;
    const auto goesThrough = [&] {
        for (const Line& line : play) {
            const bool isAction = Actor::isAction(line);
            if (isAction) actor_.arrive();
            if (isAction && hasSession()) memory_.noteOnce();
            line_ = &line;
            phone_.servers().takeDeeds();
            perform(line);
            if (isAction && leavesDeed()) return false;
        }
        return true;
    };
    try {
        for (; !goesThrough(); beginAnew(true)) hasLeft = true;
    } catch (const Failure&) {
        if (!hasLeft) throw;
    }
}

// What he has touched may bar the way, as an escort that has set out: then the next question is tried.
void Trials::slowDownEverywhere(Lines play) {
    for (const std::string& question : questionsIn(play)) {
        try {
            touchAll(question, play);
        } catch (const Failure& failure) {
            findings_.note("barred", question + " at " + line_->origin + ": " + failure.what());
        }
    }
}

// Each button of a window is touched before the answer to its question has come. Where that leads to something he
// touches it once more afterwards.
void Trials::touchAll(const std::string& question, Lines play) {
    for (std::size_t next = 0, buttons = 1; next < buttons;) {
        goTo(question, true, play);
        const std::vector<Point> places = buttonsFor(question);
        buttons = places.size();
        std::set<std::string> early;
        // As long as nothing has come of it. What may come of an earlier touch is tried again from the top.
        for (const std::size_t first = next; next < buttons && buttonsFor(question) == places; ++next) {
            early = touchAt(places[next]);
            if (early.empty()) continue;
            if (next > first) early.clear();
            break;
        }
        if (!early.empty()) compare(question, early, places[next++], play);
    }
}

void Trials::compare(const std::string& question, const std::set<std::string>& early, const Point& place, Lines play) {
    goTo(question, false, play);
    const std::vector<Point> left = buttonsFor(question);
    // It has gone or moved, or the answer has opened a question in front.
    if (std::ranges::find(left, place) == left.end() || !whatHeReads().empty()) return;
    const std::set<std::string> usual = touchAt(place);
    if (early == usual) return;
    findings_.noteFault(
        question + " is slow, and a touch leads to '" + joined(early) + "', not '" + joined(usual) + "'",
        line_->origin + " " + line_->text() + ", then " + written(place));
}

// Those that an open panel waits for.
std::set<std::string> Trials::questionsIn(Lines play) {
    std::set<std::string> questions;
    phone_.afterFrame = [&] {
        for (const std::string& question : phone_.servers().takeQuestions())
            if (isForOpenPanel(question)) questions.insert(question);
    };
    follow(play, [] { return false; });
    phone_.afterFrame = {};
    return questions;
}

// From the top to where the play first asks this.
void Trials::goTo(const std::string& question, bool isSlow, Lines play) {
    struct Asked {};
    phone_.afterFrame = {};
    phone_.touch(Input::cancelled, {});
    closeAllPanels();
    phone_.servers().slowDown("");
    beginAnew(true);
    actor_.perform(Line::of("patience 60"));  // the way may need that answer, too
    phone_.servers().takeQuestions();
    phone_.afterFrame = [&] {
        if (phone_.servers().takeQuestions().contains(question) && isForOpenPanel(question)) throw Asked();
    };
    try {
        for (const Line& line : play) {
            line_ = &line;
            if (Actor::isAction(line)) actor_.arrive();
            if (phone_.isStarted()) phone_.servers().slowDown(isSlow ? question : "");
            perform(line);
        }
    } catch (const Asked&) {
    }
    phone_.afterFrame = {};
    phone_.touch(Input::cancelled, {});
    phone_.wait(untilWindowStands);
}

// What he reads at once, and the deeds that it sends. No answer comes before. What has opened closes again.
std::set<std::string> Trials::touchAt(const Point& place) {
    const std::set<std::string> before = whatHeReads();
    const std::set<int> panels = Screen().panels();
    std::set<std::string> all;
    findings_.forgetEvents();
    phone_.servers().holdBack("", 2 * untilTouchActs);
    phone_.touch(Input::began, place);
    phone_.touch(Input::ended, place);
    phone_.wait(untilTouchActs);
    phone_.servers().stopHolding();
    for (const std::string& text : whatHeReads())
        if (!before.contains(text) && text.find(pleaseWait) == text.npos) all.insert(text);
    for (const std::string& request : findings_.events("sent"))
        if (isDeed(request.substr(0, request.find(' ')))) all.insert(request);
    for (const int panel : Screen().panels())
        if (!panels.contains(panel)) closePanel(panel);
    return all;
}

void Trials::loseAnswers(Lines play) {
    actor_.perform(Line::of("patience 60"));  // several may be lost one after the other
    for (std::size_t i = 0; i < play.size(); ++i) {
        line_ = &play[i];
        try {
            perform(*line_);
        } catch (const Failure&) {
            if (!mayWait.contains(line_->act)) throw;
            repeat(play.first(i));
            perform(*line_);
        }
    }
}

void Trials::refuseOnce(Lines play) {
    phone_.servers().refuseOnce();
    for (std::size_t i = 0; i < play.size(); ++i) {
        line_ = &play[i];
        const auto works = [&] { return mayWait.contains(line_->act) && actor_.attempt(*line_); };
        const auto doAgain = [&] {
            if (!followAdvice(play.subspan(i + 1))) repeat(play.first(i + 1));
        };
        bool isDone = works();
        if (!isDone && wasRefused() && !(isDone = works())) {  // the game may have asked again by itself
            doAgain();
            isDone = Actor::isAction(*line_);
        }
        if (!isDone) perform(*line_);
        while (Actor::isAction(*line_) && wasRefused()) doAgain();
    }
}

// The play may say how this is done again.
bool Trials::followAdvice(Lines next) {
    phone_.wait(untilHintIsGone);
    std::size_t lines = 0;
    for (; lines < next.size() && next[lines].act == "again"; ++lines) perform(Line::of(next[lines].rest));
    return lines > 0;
}

bool Trials::wasRefused() {
    const std::string request = phone_.servers().takeRefused();
    if (!request.empty()) findings_.note("refused", request + " at " + line_->origin);
    return !request.empty();
}

// The refusal may have closed the question, or the window: then he begins a little earlier, and leaves out what is
// done. Or a window has opened all the same, and he closes it first.
void Trials::repeat(Lines done) {
    constexpr std::size_t longestWay = 20;
    int windows = 10;
    static const std::set<std::string> requests = {"tap",  "doubletap", "poke",  "hold", "drag",
                                                   "type", "open",      "enter", "push"};
    while (!done.empty() && !requests.contains(done.back().act)) done = done.first(done.size() - 1);
    do {
        for (std::size_t lines = 1; lines <= std::min(longestWay, done.size()); ++lines) {
            const Lines way = done.last(lines);
            if (!requests.contains(way.front().act) || !actor_.attempt(way.front())) continue;
            for (const Line& line : way.subspan(1))
                if (&line != &way.back()) actor_.attempt(line);
            if (lines > 1) actor_.attempt(way.back());  // a longer way may have led beyond it
            return;
        }
    } while (--windows > 0 && actor_.attempt(Line::of("close")));
    throw Failure("after a refusal he can't do it again");
}

// A play that fails is told, and the round goes on: it is long, and may have more to tell.
void Trials::goRound(const std::vector<std::vector<Line>>& plays) {
    for (const std::vector<Line>& play : plays) {
        try {
            follow(play, [] { return false; });
        } catch (const Failure& failure) {
            std::printf("left at %s: %s: %s\n", line_->origin.c_str(), line_->text().c_str(), failure.what());
            std::fputs(Screen().description().c_str(), stdout);
            phone_.touch(Input::cancelled, {});
            ++playsLeft_;
        }
        beginAnew(true);
    }
}

Trials::Remains Trials::count() {
    phone_.runLowOnMemory();
    phone_.wait(untilCachesAreEmpty);
    Remains remains{Object::living(), 0, double(__sanitizer_get_current_allocated_bytes())};
    for (const auto& [name, count] : remains.classes) remains.objects += count;
    return remains;
}

// He is alone in the town: the clothes and mounts of others would count too. The figures still blink and the game still
// asks for news, so the emptiest moment counts.
Trials::Remains Trials::takeStock() {
    for (const char* none : {"set neighbours 0", "set neighbours_stir 0"}) actor_.perform(Line::of(none));
    actor_.arrive();
    phone_.wait(twoHeartbeats);  // for hints and banners to go
    Remains least = count();
    for (int more = looksAtTown - 1; more > 0; --more) {
        Remains now = count();
        if (now.objects < least.objects) least = std::move(now);
    }
    beginAnew(true);
    return least;
}

void Trials::goRounds(const std::vector<std::vector<Line>>& plays) {
    if (!__sanitizer_get_current_allocated_bytes) throw Failure("only a build with the sanitizers can count");
    Remains before, now;
    int most = 0;  // a leak adds to it in each round; what the town happens to show doesn't
    for (int round = 1; round <= rounds; ++round) {
        goRound(plays);
        before = std::exchange(now, takeStock());
        most = std::max(most, before.objects);
        std::printf("round %d: plays %zu, objects %d, memory %.1f MB\n", round, plays.size(), now.objects,
                    now.bytes / 1e6);
        for (const auto& [name, count] : now.classes)
            if (round > 1 && count > before.classes[name])
                std::printf("  %s: %d, then %d\n", name.c_str(), before.classes[name], count);
    }
    line_ = nullptr;
    if (now.objects > most || now.bytes > before.bytes * mostGrowth)
        throw Failure("the game grows from round to round");
    if (playsLeft_ > 0) throw Failure("not all plays went through");
}

}  // namespace play

/*
 * Plays at random, one act or a few for each call of act. An act is made up as the text of a line;
 * perform notes it, has the actor attempt it, tells truth_ and looks whether the screen has
 * changed. The frame of the last change, lastChange_, decides both when mishaps are held back and
 * when isStuck begins to search. The places that the play visits are gathered through
 * noteWhereThePlayIs, and setOut gives the seed and starts the clock before the wandering.
 */
#include "playground/play/Wanderer.h"

#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/tabs/ZVUITab.h"
#include "UI/tabs/ZV_UITopNavBar.h"
#include "core/Text.h"
#include "engine/input/TextField.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scene.h"
#include "playground/play/Purse.h"

#include <algorithm>
#include <numbers>

using namespace Zelvan;

namespace play {

namespace {
using Things = std::vector<const Shown*>;

constexpr float longestStandstill = 120, suspicious = 10;  // seconds of game time
constexpr int mostActsAway = 30, mostActsAtHome = 300;
constexpr int actsPerMishap = 60, actsPerLoss = 12, actsPerCheck = 15;
constexpr int candidates = 4;  // of which he takes the least touched
constexpr float gridStep = 80;
constexpr char hintBox[] = "提示框大.png";

constexpr const char* mishaps[] = {"background 2", "background 400", "losegraphics", "lowmemory",
                                   "cut",          "practise",       "refuse"};
constexpr const char* waits[] = {"wait 1", "wait 1", "wait 3", "wait 10"};
constexpr const char* typed[] = {"1",           "0",    "-1",  "99999999999",
                                 "12",          "李逍", "a b", "%s%n",
                                 "<a>[b]{c}'&", "😀",    "\\n", "一二三四五六七八九十一二三四五六七八九十"};

Node* topPanel() {
    return openController() ? openController()->getCurrentControl() : nullptr;
}

// "" in the town itself, where every play begins.
std::string whereabouts(const Phone& phone) {
    if (topPanel()) return classOf(topPanel());
    return phone.isInTown() ? "" : classOf(Director::getRunningScene());
}

bool takesTouches(const Shown& one) {
    // A widget says itself whether it takes touches; any other node does if it is a TouchDelegate.
    // Without width there is nothing to hit.
    const auto* widget = dynamic_cast<const ZVUIBase*>(one.node.get());
    return one.place.size.width > 0 &&
           (widget ? widget->getEnableTouch() : dynamic_cast<TouchDelegate*>(one.node.get()) != nullptr);
}

Things touchable(const Screen& screen, const Node* within) {
    Things things;
    // The list points into the screen's own entries, so the Screen must outlive it.
    for (const Shown& one : screen.all())
        if (takesTouches(one) && (!within || isWithin(one.node.get(), within))) things.push_back(&one);
    return things;
}

// The cross, another tab, the formation.
Things waysOut(const Screen& screen) {
    Things ways = touchable(screen, topPanel());
    std::erase_if(ways, [&](const Shown* one) {
        const Node* host = one->node->getParent();
        return !dynamic_cast<const ZVUITab*>(host) && !dynamic_cast<const ZV_UITopNavBar*>(host) &&
               !isCloseButton(*one) && one->picture.find("布阵") == std::string::npos;
    });
    return ways;
}

std::string keyOf(const Shown& one) {
    // A figure is counted by its class alone, wherever it stands. Other things are told apart by
    // their place as well.
    return classOf(topPanel()) + classOf(one.node.get()) + (figureOf(one.node.get()) ? "" : written(one.middle()));
}

// Without what changes by itself: the digits of clocks, figures, and the town behind a panel.
std::string appearance() {
    Node* root = topPanel() ? topPanel() : Director::getRunningScene();
    // The address makes another panel count as a change even if it shows the same texts.
    std::string seen = formatText("%p", static_cast<void*>(root));
    for (const Shown& one : shownIn(root)) {
        if (figureOf(one.node.get())) continue;
        std::ranges::copy_if(one.text, std::back_inserter(seen), [](char sign) { return sign < '0' || sign > '9'; });
        if (takesTouches(one)) seen += classOf(one.node.get());
    }
    return seen;
}
}  // namespace

Wanderer::Wanderer(Phone& phone, Actor& actor, Findings& findings, const std::vector<Line>& play)
    : phone_(phone), actor_(actor), findings_(findings), truth_(phone, actor, findings) {
    std::ranges::copy_if(play, std::back_inserter(way_), [](const Line& line) {
        return Actor::isAction(line) || line.act == "set" || line.act == "wait" || line.act == "see";
    });
}

void Wanderer::noteWhereThePlayIs(const Line& line) {
    truth_.noteWay(line);
    // The town itself, "", is never put among the home places, so acts there count as being away.
    if (phone_.isStarted() && !whereabouts(phone_).empty()) home_.insert(whereabouts(phone_));
}

void Wanderer::setOut(unsigned seed, bool isHasty, bool checksTruth) {
    dice_ = Dice(seed);
    isHasty_ = isHasty;
    checksTruth_ = checksTruth;
    // The standstill is counted from here, not from whatever happened before he set out.
    lastChange_ = phone_.frames();
}

void Wanderer::act() {
    actsAway_ = home_.contains(whereabouts(phone_)) ? 0 : actsAway_ + 1;
    const bool isAlone = whereabouts(phone_).empty();  // with the town: no reason to stay long
    // Alone in the town the limit is 30 / 6 = 5, so the sixth act in a row may send him back; in a
    // strange panel it is the 31st. One act in 300 does so by chance, even at home.
    const bool goesBack = actsAway_ > (isAlone ? mostActsAway / 6 : mostActsAway) || dice_.oneIn(mostActsAtHome);
    const float standstill = float(phone_.frames() - lastChange_) * Phone::frameSeconds;

    // Whatever changes the screen without a touch would hide that he is stuck.
    if (goesBack && !way_.empty() && phone_.isInTown() && (standstill < suspicious || isAlone))
        findWayBack();
    else if (dice_.oneIn(actsPerMishap) && standstill < suspicious)
        perform(dice_.oneOf(mishaps));
    else if (TextField::getAttached() && dice_.oneIn(2))
        perform(typing());
    else if (dice_.oneIn(25))
        perform(dice_.oneOf(waits));
    else
        perform(gesture(Screen()));
    if (isHasty_ && dice_.oneIn(2)) hurry();
    if (isHasty_ && dice_.oneIn(actsPerLoss)) perform(dice_.oneIn(2) ? "lose" : "delay");
    if (checksTruth_ && dice_.oneIn(actsPerCheck)) truth_.check();
}

void Wanderer::perform(const std::string& text) {
    // Noted before it is attempted, so the step is on record even if the game doesn't survive it.
    findings_.noteStep(text);
    const Line line = Line::of(text);
    actor_.attempt(line);
    truth_.noteWay(line);
    watchScreen(text);
}

// Before the answer has come, or been read: the same again, or away.
void Wanderer::hurry() {
    if (dice_.oneIn(3)) perform("wait 0.4");
    const Screen screen;
    const Things ways = waysOut(screen);
    // With no way out on the screen he can only touch again, so nothing is drawn from an empty
    // list below.
    const bool isAgain = ways.empty() || dice_.oneIn(2);
    // Each axis gets at most tremble / √2, so the point stays within tremble of the last touch
    // even diagonally: for a tremble of 10 that is 7.07 each way, and √(50 + 50) = 10.
    const float most = Purse::tremble / std::numbers::sqrt2_v<float>;
    const Point beside(dice_.between(-most, most), dice_.between(-most, most));
    perform((dice_.oneIn(3) ? "doubletap " : "poke ") +
            written(isAgain ? phone_.lastTouch() + beside : dice_.oneOf(ways)->middle()));
}

void Wanderer::watchScreen(const std::string& act) {
    const std::string seen = appearance();
    // Stores the new look and compares the old one in a single step. Only a real change moves the
    // clock and the last effective act.
    if (std::exchange(lastSeen_, seen) == seen) return;
    lastChange_ = phone_.frames();
    lastEffective_ = act;
}

void Wanderer::findWayBack() {
    findings_.noteStep("# all panels are closed");
    closeAllPanels();
    phone_.wait(1);
    // The + 1 makes the part at least one line long. way_ must not be empty, which act has made
    // sure of.
    for (const Line& line : std::span(way_).first(dice_.below(way_.size()) + 1)) {
        findings_.noteStep(line.text());
        // A failed "see" is passed over, as it only looks; after any other failure the rest of the
        // way would start from the wrong place.
        if (!actor_.attempt(line) && line.act != "see") break;
        noteWhereThePlayIs(line);
        if (isHasty_ && line.act == "tap" && dice_.oneIn(4)) hurry();
    }
    // Counting starts afresh even if the way broke off, else the very next act could send him back
    // again.
    actsAway_ = 0;
    watchScreen("the way back");
}

std::string Wanderer::typing() {
    return dice_.oneIn(5) ? "erase 2" : std::string("type ") + dice_.oneOf(typed);
}

std::string Wanderer::gesture(const Screen& screen) {
    const std::string place = written(aim(screen));
    // The inner gesture may be a hold with a "while" of its own, with a chance of one in 20 each
    // time.
    if (isHasty_ && dice_.oneIn(20)) return "hold " + place + " while " + gesture(screen);
    // Of twenty throws one holds, one taps twice, two drag, two swipe and the other fourteen poke.
    switch (dice_.below(20)) {
        case 0: return "hold " + place;
        case 1: return "doubletap " + place;
        case 2:
        case 3: return "drag " + place + " -> " + written(aim(screen));
        case 4:
        case 5: return "swipe " + place + " -> " + written(anywhere());
        default: return "poke " + place;
    }
}

Point Wanderer::aim(const Screen& screen) {
    if (screen.all().empty() || dice_.oneIn(15)) return anywhere();
    for (const Shown& one : screen.all())  // he sends it away
        if (isHasty_ && one.picture == hintBox && dice_.oneIn(2)) return spotIn(one.place);
    const Shown* agreement = isHasty_ && dice_.oneIn(2) ? Shown::find(screen.all(), "确定") : nullptr;
    if (agreement) return agreement->middle();
    // Usually only the panel in front is considered; one time in 12 he also aims at what lies
    // behind it.
    const Things things = touchable(screen, dice_.oneIn(12) ? nullptr : topPanel());
    if (things.empty() || dice_.oneIn(10)) return dice_.oneOf(screen.all()).middle();
    return spotIn(leastTouched(things).place);
}

Point Wanderer::spotIn(const Rect& place) {
    // Keeps a fifth away from each edge: in a place 100 wide that begins at 50, x falls between 70
    // and 130.
    return {place.minX() + place.size.width * dice_.between(0.2f, 0.8f),
            place.minY() + place.size.height * dice_.between(0.2f, 0.8f)};
}

const Shown& Wanderer::leastTouched(const Things& things) {
    const Shown* best = dice_.oneOf(things);
    // Draws four times, possibly the same thing twice, and keeps the one with the fewest touches;
    // on a tie the earlier stays. Something new starts at 0. The choice is counted at once, and
    // setOut doesn't clear the counts, so they last from one wandering to the next. The list must
    // not be empty.
    for (int i = 1; i < candidates; ++i) {
        const Shown* other = dice_.oneOf(things);
        if (touches_[keyOf(*other)] < touches_[keyOf(*best)]) best = other;
    }
    ++touches_[keyOf(*best)];
    return *best;
}

Point Wanderer::anywhere() {
    const Size window = Director::getWindowSize();
    return {dice_.between(0, window.width), dice_.between(0, window.height)};
}

// Chance may have missed the one way out, so he tries everything before he says so.
bool Wanderer::isStuck() {
    // A copy, because each poke below may move lastChange_ through watchScreen.
    const long since = lastChange_;
    if (float(phone_.frames() - since) * Phone::frameSeconds < longestStandstill) return false;
    std::vector<Point> places;
    for (const Screen screen; const Shown* one : touchable(screen, nullptr)) places.push_back(one->middle());
    const Size window = Director::getWindowSize();
    // Points in the middle of squares of 80: a window 800 wide gets ten columns, from 40 to 760.
    for (float x = gridStep / 2; x < window.width; x += gridStep)
        for (float y = gridStep / 2; y < window.height; y += gridStep) places.emplace_back(x, y);
    // Stops at the first poke that changes something and answers false. So the question itself
    // plays on, and after a false the game is no longer where it was.
    return std::ranges::all_of(places, [&](const Point& place) {
        perform("poke " + written(place));
        return lastChange_ == since;
    });
}

}  // namespace play

#include "playground/play/Purse.h"

#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UINumber.h"
#include "core/ZVSceneType.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/Scene.h"
#include "engine/platform/Clock.h"
#include "playground/play/Screen.h"

#include <algorithm>
#include <cstdlib>

using namespace Zelvan;

namespace play {

namespace {
constexpr long long second = 1'000'000;
constexpr long long atOnce = second / 5, hurry = 3 * second / 5, firstLook = second;
constexpr long long longestWork = 12 * second;  // what one touch sets going may be paid for one after the other
// The formation's button is bare, the pet's price stands in its rules, only the server knows what one key merges, and
// one key hires whichever hunter has come by then.
constexpr const char* soldWithoutPrice[] = {"research.research_upgrade skill", "pet_animal.feed_pet_animal coins",
                                            "dragonball.one_key_merge coins", "fate.appoint_fate_npc coins"};
// By taps in a row, which go on through a hint.
constexpr const char* boughtByTheDozen[] = {"item.upgrade_equip", "item.player_buy_npc_item"};
// By itself again and again, at prices that the question doesn't name.
constexpr struct {
    const char *request, *question;
} boughtInARow[] = {{"player.buy_power", "自动购买"}, {"roll_cake.reroll", "自动逆天改运"}};
constexpr const char* stops[] = {"mission_practice.cancel_practice", "hero_mission.stop_practice",
                                 "tower.stop_auto_challenge", "player.cancel_practice"};
constexpr char cross[] = "关闭.png", tick[] = "勾选框选中.png", hintBox[] = "提示框大.png";

constexpr struct {
    const char *name, *unit;
} figures[] = {{"ingot", "元宝"}, {"coins", "铜钱"}, {"state_point", "境界"}, {"skill", "阅历"}, {"fame", "声望"}};

// "5万铜钱" are 50000. With a unit only the numbers before it count, also in "200点境界点".
std::vector<long long> numbersIn(const std::string& text, const std::string& unit = "") {
    constexpr std::string_view tenThousand = "万", points = "点";
    std::vector<long long> numbers;
    for (std::size_t at = 0; (at = text.find_first_of("0123456789", at)) != text.npos;) {
        char* end = nullptr;
        double number = std::strtod(text.c_str() + at, &end);
        at = std::size_t(end - text.c_str());
        if (text.compare(at, tenThousand.size(), tenThousand) == 0) {
            number *= 10000;
            at += tenThousand.size();
        }
        if (!unit.empty() && text.compare(at, points.size(), points) == 0) at += points.size();
        if (text.compare(at, unit.size(), unit) == 0) numbers.push_back(std::llround(number));
    }
    return numbers;
}

// What floats beside the button, as a verdict does, is no caption.
std::string nameOf(ZVButton* button) {
    std::string name = classOf(button) + std::to_string(button->getTouchTag());
    const engine::Rect face = button->nodeToWorld().apply({{}, button->getContentSize()});
    for (const Shown& part : shownIn(button))
        if (part.place.intersects(face)) name += part.text + (part.picture.ends_with(cross) ? cross : "");
    return name;
}
}  // namespace

void Purse::noteFinger(const engine::Point& place) {
    // A tap on a button that rests touches nothing, and he still means that button.
    if (aim_.thing.empty() && isAgain()) aim_.thing = before_.thing;
    Node* panel = openController() ? openController()->getCurrentControl() : nullptr;
    before_ = std::exchange(aim_, {.place = place, .panel = findPanel(panel::tipWindows) ? aim_.panel : panel});
    for (const Shown& one : shownIn(Director::getRunningScene()))
        aim_.isHidden |= one.picture == hintBox && one.place.contains(place);
}

bool Purse::isAgain() const {
    return (aim_.place - before_.place).length() <= tremble;
}

bool Purse::isBlind(long long now) {
    aim_.time = now;
    const auto meet = [this](ZVButton* button) {
        if (button && aim_.thing.empty()) aim_.thing = nameOf(button);
    };
    for (TouchDelegate* one : TouchDispatcher::claimants(0)) meet(dynamic_cast<ZVButton*>(one));
    aim_.mayLeave = aim_.thing.empty() || aim_.thing.find(cross) != std::string::npos;
    // He means a button also while it rests, or when it thinks that he hasn't read it.
    const Screen screen;
    const Node* front = findPanel(panel::controller);
    const engine::Rect around(aim_.place - engine::Point(tremble, tremble), {2 * tremble, 2 * tremble});
    for (const Shown& one : screen.all()) {
        auto* button = one.place.intersects(around) ? dynamic_cast<ZVButton*>(one.node.get()) : nullptr;
        if (button && (!front || isWithin(button, front))) aim_.around.insert(nameOf(button));
        if (button && one.place.contains(aim_.place) && (button->isResting() || isUnread())) meet(button);
    }
    aim_.around.insert(aim_.thing);
    const bool isSecond = isAgain() && now - before_.time < (aim_.panel == before_.panel ? hurry : firstLook);
    return !aim_.thing.empty() && (aim_.isHidden || (isSecond && !before_.around.contains(aim_.thing)));
}

void Purse::noteTouch() {
    Reading reading = read();
    reading.isBlind = isBlind(reading.time);
    left_ =
        reading.isBlind && !aim_.mayLeave && !Director::findScene(sceneCity) ? Director::getRunningScene() : nullptr;
    const std::lock_guard guard(lock_);
    // However long he thinks about a question, the window beneath it holds.
    if (!reading.isQuestion)
        std::erase_if(readings_, [&](const Reading& old) { return reading.time - old.time > longestWork; });
    readings_.push_back(std::move(reading));
}

void Purse::noteTick() {
    const Reading reading = read();
    const std::lock_guard guard(lock_);
    if (left_.address() && left_.lock().get() != Director::getRunningScene())
        findings_.noteFault("a place is left by a tap that was meant for something else", aims());
    for (const auto& figure : figures)
        if (reading.isLast && reading.text.find(figure.unit) != std::string::npos) unasked_.insert(figure.unit);
}

Purse::Reading Purse::read() {
    Node* panel = openController() ? openController()->getCurrentControl() : nullptr;
    Reading reading{.isQuestion = isQuestion(panel), .time = engine::Clock::microseconds()};
    for (const Shown& one : shownIn(panel ? panel : Director::getRunningScene())) {
        const auto* number = dynamic_cast<ZV_UINumber*>(one.node.get());
        const std::string text = number ? std::to_string(number->getNumber()) : withoutBlanks(one.text);
        if (!text.empty()) reading.text += text + " ";
        reading.isLast |= reading.isQuestion && one.picture == tick;
    }
    return reading;
}

void Purse::noteWork(const server::Call& done) {
    const std::lock_guard guard(lock_);
    const long long now = engine::Clock::microseconds();
    const bool isBlind =
        std::ranges::any_of(readings_, [=](const Reading& one) { return one.isBlind && now - one.time < atOnce; });
    if (isBlind && std::ranges::count(stops, done.name) > 0)
        findings_.noteFault(done.name + " is sent by a tap that was meant for something else", aims());
    for (const auto& [name, unit] : figures) {
        const auto value = done.player.find(name);
        if (value == done.player.end()) return;  // nobody has logged in
        const long long has = value->get<long long>();
        const long long had =
            std::exchange(had_.try_emplace(std::pair(server::numOf(done.player, "id"), name), has).first->second, has);
        if (has >= had || done.name.starts_with("set ") || done.name.starts_with('/')) continue;

        const Payment payment{done.name + " " + done.request.dump(), name, had - has};
        const std::string paid = std::to_string(payment.price) + " " + name + " for " + payment.request;
        if (isBlind && std::ranges::count(boughtByTheDozen, done.name) == 0)
            findings_.noteFault(done.name + " is paid by a tap that was meant for something else",
                                paid + ". " + aims());
        else if (isRepeated(payment))
            findings_.noteFault(done.name + " is paid twice", paid + ", before the first answer came");
        else if (!wasNamed(done.name, payment))
            findings_.noteFault(done.name + " costs what nobody named",
                                paid + ". He read last: " + (readings_.empty() ? "nothing" : readings_.back().text));
    }
}

std::string Purse::aims() const {
    return "He touched " + aim_.thing + " after " + before_.thing;
}

bool Purse::isRepeated(const Payment& payment) {
    const long long now = engine::Clock::microseconds();
    long long& last = times_[payment.request + payment.figure];
    const long long since = now - std::exchange(last, now);
    return since >= 0 && double(since) < answerSeconds_ * second;  // a play that begins anew sets the clock back
}

// A question holds for all that follows it, until it is used up; a window for what it names.
bool Purse::wasNamed(const std::string& request, const Payment& payment) {
    if (std::ranges::count(soldWithoutPrice, request + " " + payment.figure) > 0) return true;
    const auto unit = std::ranges::find(figures, payment.figure, [](const auto& figure) { return figure.name; })->unit;
    for (auto reading = readings_.rbegin(); reading != readings_.rend(); ++reading) {
        if (std::ranges::any_of(boughtInARow, [&](const auto& one) {
                return request == one.request && reading->text.find(one.question) != std::string::npos;
            }))
            return true;
        if (!reading->isQuestion && std::ranges::count(numbersIn(reading->text), payment.price) > 0) return true;
        if (!reading->isQuestion) continue;
        const std::vector<long long> named = numbersIn(reading->text, unit);
        if (named.empty()) continue;  // it asked for something else, and the window beneath tells the price
        const long long total = reading->paid[payment.figure] += payment.price;
        const bool isAgreed = std::ranges::any_of(named, [&](long long number) { return total <= number; });
        if (isAgreed && reading->isLast) agreedForGood_.insert(request);
        if (isAgreed) return true;
        break;
    }
    return unasked_.contains(unit) || agreedForGood_.contains(request);
}

}  // namespace play

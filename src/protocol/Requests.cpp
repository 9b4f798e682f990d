#include "protocol/Requests.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/panels/ZVUIController.h"
#include "UI/tips/ZVTipTemplate.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/input/Input.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Log.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Dispatch.h"
#include "protocol/Module_Role.h"

#include <algorithm>
#include <functional>
#include <iterator>
#include <string_view>
#include <unordered_map>
#include <utility>

namespace Zelvan {

namespace {
// Microseconds. No deed holds anything up for longer than the first; an answer may still come until the second.
constexpr long long longestWait = 10'000'000, longestRoad = 60'000'000, longestFrame = 1'000'000;
// Runs on with the frames: what comes while the game is in the background isn't late.
long long now = 0;
long long lastWait = 0;  // for an answer

RequestRoute otherRoute = nullptr;

// How long the game waits before it asks again: on a slow line each answer would come twice.
long long patience() {
    return std::clamp(2 * lastWait, longestWait, longestRoad / 2);
}

// Null when nothing comes back.
const Exchange* exchangeOf(const std::string& request) {
    static const auto* all = [] {
        auto* byName = new std::unordered_map<std::string_view, const Exchange*>;
        for (const Exchange& exchange : allExchanges) byName->emplace(exchange.request, &exchange);
        return byName;
    }();
    const auto found = all->find(request);
    return found == all->end() ? nullptr : found->second;
}

int connectionOf(const Exchange& exchange) {
    const ZVGateway* gateway = ZVNetwork::_instance();
    if (exchange.isRealm) gateway = ZVStNetwork::_instance();
    return gateway->getConnectionNumber();
}

struct Request {
    const Exchange* exchange;
    Ref<Dictionary> fields;
    bool isDeed;  // or was asked for because of one: questions to the player wait for it
    bool isAnew;  // asked because nobody knows what a deed has changed
    int connection;
    long long sentAt;
    int portion;                                  // of what the server says, the last one by then
    bool isPlayers;                               // asked by a touch, not by the game itself
    std::vector<Ref<ZVContentPlaneBase>> takers;  // of a deed's answer
    bool isQuiet = false;                         // nobody waits for it
    bool isOvertaken = false;                     // by the answer to a later one
    bool isOutdated = false;                      // by that to a later deed or move: it may tell what was before
    bool isMixedUp = false;                       // perhaps: what was taken for another one's answer may be its own
    bool isRepeated = false;                      // by a later one; its own answer may still come
    bool isRepeat = false;                        // that later one
    bool isSettled = false;                       // an equal one was answered, and nothing was done between the two
    bool isTouchOld = false;                      // a touch has set it off, and nothing waits for it but the player
    int acts = ZVButton::acts();                  // by then
    bool isFollowUp = false;                      // sent because of an answer

    long long waited() const { return now - sentAt; }
    bool isOver() const { return connection != connectionOf(*exchange) || waited() > longestRoad; }
    bool isOf(unsigned module, unsigned action) const {
        return exchange->module == module && exchange->action == action;
    }
    // What comes behind the answer to the repeat may be news, unless a deed has come between.
    bool isAnsweredBy(unsigned module, unsigned action) const {
        return isOf(module, action) && (!isRepeated || isOutdated);
    }
    // A deed is until the game asks what became of it.
    bool isAwaited() const { return !isQuiet && (exchange->isDeed() || waited() <= longestWait); }
    // Most likely: the server answers in turn.
    bool isLost() const {
        if (exchange->kind != Exchange::question) return isOvertaken && waited() > longestWait;
        return isOvertaken || waited() > patience();
    }
};
using Requests = std::vector<Request>;  // the oldest first

const Request* answered = nullptr;  // while its reply is handled
int portions = 0;                   // of what the servers have said
int oldOnes = 0;                    // of the answers
bool arePanelsMixedUp = false;      // perhaps: they may show each other's answers

Requests& requestsOut() {
    static auto* out = new Requests;
    const auto over = std::stable_partition(out->begin(), out->end(), [](const Request& one) { return !one.isOver(); });
    if (over == out->end()) return *out;
    const Requests dropped(std::make_move_iterator(over), std::make_move_iterator(out->end()));  // panels end with it
    out->erase(over, out->end());
    return *out;
}

bool isSame(Object* one, Object* other) {
    const Dictionary* fields = dictOf(one);
    if (!fields) return textOf(one) == textOf(other);
    const std::vector<std::string> names = fields->keys();
    return std::all_of(names.begin(), names.end(),
                       [=](const std::string& name) { return isSame(fields->get(name), memberOf(other, name)); });
}

bool isSameDeed(const Request& one, const Request& other) {
    return one.exchange == other.exchange && one.exchange->isDeed() && isSame(one.fields.get(), other.fields.get());
}

template <class Test>
bool isAnyAwaited(Test test) {
    const Requests& out = requestsOut();
    return std::any_of(out.begin(), out.end(), [&](const Request& one) { return one.isAwaited() && test(one); });
}

// What the reply says of the same names is the same.
bool fits(const Request& request, Dictionary* reply) {
    const std::vector<std::string> names = request.fields->keys();
    return std::ranges::all_of(names, [&](const std::string& name) {
        Object* said = valueAt(reply, name);
        return !said || textOf(said) == textOf(request.fields->get(name));
    });
}

// Whether what was taken for the answer to one may be that to the other: not every reply says what it is about.
bool isLike(const Request& one, const Request& other) {
    return one.exchange == other.exchange && one.exchange->kind == Exchange::question &&
           !isSame(one.fields.get(), other.fields.get());
}

// The oldest request of these ids that fits, or else the oldest. One whose answer seems lost takes only what no other
// can have asked for. The second answer to what was asked twice is about the same one as the first, not about any. And
// the first answer settles the deed that was done again after its wait.
Requests::iterator requestOf(unsigned module, unsigned action, Dictionary* reply) {
    Requests& out = requestsOut();
    enum { inTurn, late, other, lost, second, none };  // the likeliest first
    const auto rank = [=](const Request& request) {
        if (!request.isOf(module, action)) return none;
        const bool isFitting = fits(request, reply), isLost = request.isLost();
        if (request.isAnsweredBy(module, action)) return isFitting ? (isLost ? late : inTurn) : isLost ? lost : other;
        return isFitting && request.fields->count() > 0 ? second : none;
    };
    const auto found = std::ranges::min_element(out, {}, rank);
    if (found == out.end() || rank(*found) == none) return out.end();
    const auto again = std::find_if(
        found, out.end(), [=](const Request& request) { return request.isAwaited() && isSameDeed(*found, request); });
    return again != out.end() ? again : found;
}

// Whether the panel gets its answer, and has had one before.
bool isFor(const ZVContentPlaneBase* panel, const Exchange& exchange, bool isHeard) {
    return std::ranges::any_of(exchange.takers, [=](const Target& target) {
        return panel->isOfType(target.sub < 0 ? target.type : target.sub) && panel->hasHeard(target.tag) == isHeard;
    });
}

bool isUnheard(const Request& request, const ZVContentPlaneBase* panel) {
    return request.exchange->kind == Exchange::question && isFor(panel, *request.exchange, false);
}

// Who has heard nothing at all goes on waiting: he would sell for 0 ingots what costs 10.
bool isHeldUp(const ZVContentPlaneBase* panel, const Request& question) {
    return !question.isQuiet && isUnheard(question, panel) &&
           (!question.isRepeat ||
            std::ranges::none_of(allExchanges, [=](const Exchange& one) { return isFor(panel, one, true); }));
}

bool isOut(const Exchange* deed, Dictionary* fields) {
    return isAnyAwaited([=](const Request& request) {
        return request.exchange == deed && (deed->kind == Exchange::deed || isSame(fields, request.fields.get()));
    });
}

std::vector<Ref<ZVContentPlaneBase>> openTakers(const Exchange& exchange) {
    std::vector<Ref<ZVContentPlaneBase>> takers;
    for (const Target& target : exchange.takers) {
        ZVContentPlaneBase* panel = findPanel(target.type);
        if (panel && target.sub >= 0) panel = panel->getContent(target.sub);
        if (panel) takers.emplace_back(panel);
    }
    return takers;
}

// A figure's moves don't, and a neighbour's step looks like the answer to one.
bool changesPanels(const Exchange& one) {
    return one.isDeed() || (one.kind == Exchange::move && !one.takers.empty());
}

// What was asked twice is told by one answer; the other one may be lost. Those from `next` on were sent later.
void settleEqual(const Request& question, Requests& out, Requests::iterator next) {
    if (question.exchange->kind != Exchange::question || question.isOutdated) return;
    const auto change = std::find_if(next, out.end(), [](const Request& one) { return changesPanels(*one.exchange); });
    std::for_each(out.begin(), change, [&](Request& one) {
        one.isSettled |= one.exchange == question.exchange && isSame(question.fields.get(), one.fields.get());
    });
}

// In a panel that is open, or will open for the player's touch. What was asked twice comes too late for the rest of the
// screen too: a gift that was taken would be offered again.
bool isToBeShown(const Request& question) {
    const Exchange& one = *question.exchange;
    const bool isWanted = !question.isQuiet || question.waited() > longestWait;  // or was, until it was given up
    if (one.kind != Exchange::question || !isWanted) return false;
    return question.isRepeated || (question.isPlayers ? !one.takers.empty() : !openTakers(one).empty());
}

bool send(const std::string& module, const std::string& action, Dictionary& fields) {
    return otherRoute ? otherRoute(module, action, fields) : ZVNetwork::_instance()->sendPacket(module, action, fields);
}

void note(const Exchange& exchange, Dictionary* fields) {
    const bool isDeed = exchange.isDeed(), isQuestion = exchange.kind == Exchange::question;
    std::vector<Ref<ZVContentPlaneBase>> takers = openTakers(exchange);
    const bool isSeen = !takers.empty() || exchange.takers.empty();  // or no touch need wait for it
    if (!isDeed) takers.clear();
    requestsOut().push_back({&exchange, fields, isDeed || (isQuestion && isSeen && answered && answered->isDeed),
                             answered && answered->isAnew, connectionOf(exchange), now, portions, Input::isActing(),
                             std::move(takers)});
}

bool sendAgain(const Request& question) {
    ZVGateway::forgetLastRequest();  // no double tap
    const std::string name = question.exchange->request;
    const std::size_t dot = name.find('.');
    return send(name.substr(0, dot), name.substr(dot + 1), *question.fields);
}

// A deed may have been done, and the next one cost more: until that is known it isn't over.
void askAnew(const std::function<void()>& ask) {
    Request lost{};
    lost.isDeed = lost.isAnew = true;
    const Request* before = std::exchange(answered, &lost);
    ask();
    answered = before;
}

// Whether the answer to the later one shows that the earlier one's is overdue. What one may ask for also comes unasked,
// mostly what no panel takes, and then shows nothing; but hardly that soon after a lost deed.
bool overtakes(const Request& later, const Request& earlier) {
    const Exchange& one = *later.exchange;
    if (one.kind != Exchange::question || later.isAnew) return true;
    return earlier.exchange->kind == Exchange::question && !one.takers.empty();
}

// Where the message file has no code for success, the hint that the game has just shown tells of none.
bool isRefusal(const Request& request, Dictionary* reply, bool hasSpoken) {
    const Exchange& deed = *request.exchange;
    if (!request.isDeed || !deed.isDeed()) return false;
    return deed.doneResult < 0 ? hasSpoken && !ZVTipTemplate::isSuccess() : deed.doneResult != numOf(reply, "result");
}

// What the player is told of a deed when he has left its panels and none of them says anything. Who still looks at one
// sees it.
const char* newsOf(const Request& request, Dictionary* reply) {
    const Exchange& deed = *request.exchange;
    const bool isDone = deed.doneResult < 0 || deed.doneResult == numOf(reply, "result");
    const auto isSeen = [](const Ref<ZVContentPlaneBase>& panel) {
        return panel->isRunning() && ZVEngineExtends::Node_VisibleOnScreen(panel.get());
    };
    return isDone && !request.takers.empty() && std::ranges::none_of(request.takers, isSeen) ? deed.done : "";
}
}  // namespace

void setRequestRoute(RequestRoute route) {
    otherRoute = route;
    lastWait = 0;
    arePanelsMixedUp = false;
    std::exchange(requestsOut(), {});
}

void awaitNoQuestion() {
    for (Request& request : requestsOut()) {
        if (request.exchange->kind != Exchange::question) continue;
        request.isQuiet = true;
        request.isOutdated = false;
    }
}

bool sendRequest(const char* module, const char* action, std::initializer_list<Field> fields) {
    const Ref<Dictionary> body = make<Dictionary>();
    for (const Field& field : fields) {
        if (!field.value) {
            log("request %s.%s not sent: no %s", module, action, field.name);
            return false;
        }
        body->set(field.value, field.name);
    }
    const Exchange* exchange = exchangeOf(std::string(module) + "." + action);
    const bool isDeed = exchange && exchange->isDeed();
    if (isDeed) {
        ZVButton::awaitDeed();
        if (isOut(exchange, body.get())) {
            log("request %s.%s not sent: it waits for its answer", module, action);
            return false;
        }
        ZVGateway::forgetLastRequest();  // what is sent again after its answer is meant
    }
    if (!send(module, action, *body)) return false;
    if (!exchange) return true;
    note(*exchange, body.get());
    requestsOut().back().isFollowUp = answered;
    return true;
}

void beginPortion() {
    ++portions;
}

bool isToAnswer(unsigned module, unsigned action) {
    const Requests& out = requestsOut();
    return std::any_of(out.begin(), out.end(),
                       [=](const Request& one) { return one.isAnsweredBy(module, action) && one.portion != portions; });
}

void dispatchReply(unsigned module, unsigned action, Dictionary* reply) {
    Requests& out = requestsOut();
    const auto found = requestOf(module, action, reply);
    const bool isAnswer = found != out.end();
    const Request request = isAnswer ? std::move(*found) : Request();
    const bool isDoubtful = request.isMixedUp && request.waited() > patience();
    const bool isToBeAskedAgain = isAnswer && !request.isAnew && (request.isOutdated || isDoubtful);
    // A neighbour's step only looks like the answer to one of the player's own.
    if (isAnswer && request.exchange->kind != Exchange::move) lastWait = request.waited();
    // Given up, or perhaps the answer to an earlier one like it: the price that it names may no longer be the next one.
    const bool isOld = isAnswer && request.isDeed && request.exchange->isDeed() &&
                       (request.isQuiet || std::ranges::any_of(out, [&](const Request& one) {
                            return &one != &*found && !one.isLost() && isSameDeed(one, request);
                        }));
    oldOnes += isOld;
    if (isAnswer)
        for (auto earlier = out.begin(); earlier != found; ++earlier) {
            if (earlier->connection != request.connection) continue;
            earlier->isOvertaken |= overtakes(request, *earlier);
            earlier->isOutdated |= changesPanels(*request.exchange) && isToBeShown(*earlier);
        }
    if (isAnswer) settleEqual(request, out, out.erase(found));
    for (Request& other : out) other.isMixedUp |= isAnswer && isLike(request, other) && fits(other, reply);
    if (isToBeAskedAgain && sendAgain(request)) {
        ++oldOnes;
        askAnew([&] { note(*request.exchange, request.fields.get()); });
        arePanelsMixedUp |= isDoubtful;
        if (!request.exchange->takers.empty()) return;  // else it may be news, which are told once
    }
    const Request* before = std::exchange(answered, isAnswer ? &request : nullptr);
    ZVGateway::forgetLastRequest();  // what a handler asks for is no double tap
    ZVUIController* panels = request.takers.empty() ? nullptr : openController();
    if (panels) panels->endClosing();  // who has just closed a panel hears how his deed went
    const char* news = isAnswer ? newsOf(request, reply) : "";
    const int hints = ZVTipTemplate::getCount();
    handleReply(module, action, reply);
    const bool isRefused = isAnswer && isRefusal(request, reply, hints != ZVTipTemplate::getCount());
    if (*news && hints == ZVTipTemplate::getCount()) showHint(news, successIcon);
    answered = before;
    // A move that was given up is shown as it was: its refusal has just taken back something else. Not that of a
    // figure, whose neighbours' steps look like answers.
    const bool isOldMove =
        isAnswer && request.isQuiet && request.exchange->kind == Exchange::move && !request.exchange->takers.empty();
    if (isOld || isOldMove) return askAnew(askServerAgain);
    // What the panels show may be old. One that does the deed when it hears that would do it again and again.
    if (isRefused && !request.isFollowUp) askServerAgain();
}

Dictionary* asked() {
    return answered ? answered->fields.get() : nullptr;
}

bool isAbout(const char* field, int id) {
    return !asked() || numOf(valueAt(asked(), field)) == id;
}

bool isTouchPast() {
    return answered && answered->isTouchOld && answered->acts != ZVButton::acts();
}

bool isAskedAnew() {
    return isTouchPast() || (answered && answered->isAnew);
}

void noteWithRequest(const char* name, Object* value) {
    Requests& out = requestsOut();
    if (!out.empty()) out.back().fields->set(value, name);
}

void awaitNobody() {
    Requests& out = requestsOut();
    if (out.empty()) return;
    out.back().isQuiet = true;
    out.back().isDeed = false;
}

bool isOut(const char* name) {
    return isAnyAwaited([exchange = exchangeOf(name)](const Request& one) { return one.exchange == exchange; });
}

bool isOut(const char* name, const char* field, int id) {
    return isAnyAwaited([=, exchange = exchangeOf(name)](const Request& one) {
        return one.exchange == exchange && numOf(one.fields.get(), field) == id;
    });
}

bool isUntold(const char* name) {
    return isAnyAwaited(
        [exchange = exchangeOf(name)](const Request& one) { return one.exchange == exchange && !one.isSettled; });
}

bool isOutWith(const Object* noted) {
    return isAnyAwaited([=](const Request& request) {
        const auto fields = entriesOf(request.fields.get());
        return std::any_of(fields.begin(), fields.end(), [=](const Entry& field) { return field.value == noted; });
    });
}

bool isDeedOut() {
    return isAnyAwaited([](const Request& request) { return request.isDeed; });
}

int oldAnswers() {
    return oldOnes;
}

bool isUnsure(const ZVContentPlaneBase* panel) {
    return std::ranges::any_of(requestsOut(), [=](const Request& one) {
        const bool isOutdated = one.isAnew && one.isAwaited() && isFor(panel, *one.exchange, true);
        return isOutdated || isHeldUp(panel, one);
    });
}

void askForWhatIsMissing() {
    static long long lastFrame = 0;
    const long long frame = Clock::microseconds();
    now += std::clamp(frame - std::exchange(lastFrame, frame), 0LL, longestFrame);
    for (Request& missing : requestsOut()) {
        const Exchange& question = *missing.exchange;
        const long long wait = question.isDeed() ? longestWait : patience();
        if (missing.isQuiet || missing.waited() <= wait) continue;
        if (question.kind != Exchange::question) {
            missing.isQuiet = true;
            if (question.kind == Exchange::move && openTakers(question).empty()) continue;  // no panel shows it ahead
            return askAnew(askServerAgain);
        }
        const auto waits = [&](const auto& panel) { return isUnheard(missing, panel.get()); };
        const std::vector<Ref<ZVContentPlaneBase>> panels = openTakers(question);
        const bool isWaitedFor = std::ranges::any_of(panels, waits);
        const bool isLastTry = !isWaitedFor && missing.isRepeat;
        const bool isTouchOld = !isWaitedFor && (missing.isPlayers || missing.isTouchOld);
        const int acts = missing.acts;
        missing.isTouchOld = isTouchOld;
        missing.isQuiet = true;
        // Others of its name may have taken each other's answers.
        const bool isOneOfSeveral = missing.isMixedUp && !panels.empty() && !missing.isAnew && !missing.isRepeat;
        if (!panels.empty() || !missing.isPlayers) {
            missing.isRepeated = true;
            if (!sendAgain(missing)) return;
            note(question, missing.fields.get());
            requestsOut().back().isRepeat = true;
            requestsOut().back().isTouchOld = isTouchOld;
            requestsOut().back().acts = acts;
            requestsOut().back().isQuiet = isLastTry;
        }
        arePanelsMixedUp |= isOneOfSeveral;
        return askForWhatIsMissing();  // the list has changed, and equal questions keep their order
    }
    if (std::exchange(arePanelsMixedUp, false)) askAnew(askServerAgain);
}

ZVContentPlaneBase* closedAsker(int type) {
    if (!answered) return nullptr;
    for (const auto& panel : answered->takers)
        if (panel->isOfType(type) && !panel->isRunning()) return panel.get();
    return nullptr;
}

void requestRoleList() {
    Module_Role::_instance()->sendGet_role_list(box(worldNum(key::main_player_id)));
}

}  // namespace Zelvan

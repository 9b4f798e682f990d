#include "protocol/Requests.h"

#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/panels/ZVUIController.h"
#include "UI/tips/ZVTipTemplate.h"
#include "core/Values.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/input/Input.h"
#include "engine/platform/Clock.h"
#include "engine/platform/Log.h"
#include "network/ZVNetwork.h"
#include "network/ZVStNetwork.h"
#include "protocol/Dispatch.h"

#include <algorithm>
#include <iterator>
#include <tuple>
#include <utility>

namespace Zelvan {

namespace {
// Microseconds. After the first a request is given up, though its answer may still come; after the second it hardly
// will.
constexpr long long longestWait = 10'000'000, longestRoad = 60'000'000, longestFrame = 1'000'000;
constexpr int mostTries = 3;
long long now = 0;  // runs on with the frames: no wait ends while the phone lies in a pocket

RequestRoute otherRoute = nullptr;

using Panels = std::vector<Ref<ZVContentPlaneBase>>;

int connectionOf(const Exchange& exchange) {
    const ZVGateway* gateway = ZVNetwork::_instance();
    if (exchange.isRealm) gateway = ZVStNetwork::_instance();
    return gateway->getConnectionNumber();
}

struct Request {
    const Exchange* exchange;
    Ref<Dictionary> fields;
    const Exchange* deed;  // that isn't over before this is answered: itself, or the one that has led to it; or null
    bool isFollowUp;       // sent because of an answer
    Panels takers;         // of a deed's answer: they tell how it went
    Weak<ZVSceneBase> scene = world()->getCurrentScene();
    int connection = connectionOf(*exchange);
    long long sentAt = now;
    bool isFromTouch = Input::isActing();
    int tries = 1;  // of a question
    bool isGivenUp = false;
    bool isOvertaken = false;  // a later one was answered before it
    bool isOutdated = false;   // and that has changed what this one asks for

    bool isQuestion() const { return exchange->kind == Exchange::question; }
    bool mayChange(const Request& question) const {
        const bool changesPanels = exchange->isDeed() || (!isQuestion() && !exchange->takers.empty());
        return changesPanels && question.isQuestion() && exchange->module == question.exchange->module;
    }
    bool isOver() const { return connection != connectionOf(*exchange) || now - sentAt > longestRoad; }
};
using Requests = std::vector<Request>;  // the oldest first

const Request* answered = nullptr;  // while its reply is handled

Requests& requestsOut() {
    static Requests out;
    const auto over = std::stable_partition(out.begin(), out.end(), [](const Request& one) { return !one.isOver(); });
    if (over == out.end()) return out;
    const Requests dropped(std::make_move_iterator(over), std::make_move_iterator(out.end()));  // panels end with it
    out.erase(over, out.end());
    return out;
}

template <class Test>
bool isAnyOut(Test test) {
    return std::ranges::any_of(requestsOut(), [&](const Request& one) { return !one.isGivenUp && test(one); });
}

bool isSame(Object* one, Object* other) {
    const Dictionary* fields = dictOf(one);
    if (!fields) return textOf(one) == textOf(other);
    const std::vector<std::string> names = fields->keys();
    return std::all_of(names.begin(), names.end(),
                       [=](const std::string& name) { return isSame(fields->get(name), memberOf(other, name)); });
}

bool isOut(const Exchange& deed, Dictionary* fields) {
    return isAnyOut([&](const Request& one) {
        return one.exchange == &deed && (deed.kind == Exchange::alone || isSame(fields, one.fields.get()));
    });
}

// Whether the reply says the same of the fields that it repeats.
bool fits(Dictionary* reply, const Request& request) {
    const std::vector<std::string> names = request.fields->keys();
    return std::ranges::all_of(names, [&](const std::string& name) {
        Object* said = valueAt(reply, name);
        return !said || textOf(said) == textOf(request.fields->get(name));
    });
}

// The oldest one, since the server answers in turn: of those that fit, if any does, and rather one whose answer doesn't
// seem lost.
Requests::iterator requestOf(unsigned module, unsigned action, Dictionary* reply) {
    Requests& out = requestsOut();
    const auto isAsked = [=](const Request& one) {
        return one.exchange->module == module && one.exchange->action == action;
    };
    const auto doubts = [=](const Request& one) {
        return std::tuple(!isAsked(one), !fits(reply, one), one.isGivenUp && one.isOvertaken);
    };
    const auto found = std::ranges::min_element(out, {}, doubts);
    return found != out.end() && isAsked(*found) ? found : out.end();
}

// Windows

bool takes(const ZVContentPlaneBase* window, const Exchange& exchange, int reply = anyReply) {
    return std::ranges::any_of(exchange.takers, [=](const Target& taker) {
        return window->isOfType(taker.type) && (reply == anyReply || reply == taker.tag);
    });
}

Panels openTakers(const Exchange& exchange) {
    Panels takers;
    for (const Target& taker : exchange.takers) {
        ZVContentPlaneBase* panel = findPanel(taker.type);
        if (panel && taker.sub >= 0) panel = panel->getContent(taker.sub);
        if (panel) takers.emplace_back(panel);
    }
    return takers;
}

// For a deed that is answered elsewhere it may be any.
void askWindowsAnew(const Exchange& deed) {
    if (deed.takers.empty()) return askServerAgain();
    Panels windows;  // each once, and they may close
    for (const Target& taker : deed.takers)
        if (const Ref<ZVContentPlaneBase> window{findPanel(taker.type)})
            if (std::ranges::find(windows, window) == windows.end()) windows.push_back(window);
    for (const auto& window : windows) askAnew(window.get());
}

// Sending

bool send(const std::string& module, const std::string& action, Dictionary& fields) {
    return otherRoute ? otherRoute(module, action, fields) : ZVNetwork::_instance()->sendPacket(module, action, fields);
}

const Exchange* deedBehind(const Exchange& exchange) {
    if (exchange.isDeed()) return &exchange;
    const bool isShown = exchange.takers.empty() || !openTakers(exchange).empty();  // or no touch need wait for it
    return exchange.kind == Exchange::question && answered && isShown ? answered->deed : nullptr;
}

void note(const Exchange& exchange, Dictionary* fields) {
    Panels takers;
    if (exchange.isDeed()) takers = openTakers(exchange);
    requestsOut().push_back({&exchange, fields, deedBehind(exchange), answered != nullptr, std::move(takers)});
}

void askAgain(const Request& question) {
    ZVGateway::forgetLastRequest();  // no double tap
    const std::string name = question.exchange->request;
    const std::size_t dot = name.find('.');
    if (!send(name.substr(0, dot), name.substr(dot + 1), *question.fields)) return;
    note(*question.exchange, question.fields.get());
    Request& again = requestsOut().back();
    again.deed = question.deed;
    again.tries = question.tries + 1;
}

// Receiving

// Takes the answered one from the list, and notes what its answer means for the others.
Request settle(Requests::iterator answeredOne) {
    Requests& out = requestsOut();
    const Request request = std::move(*answeredOne);
    std::for_each(out.begin(), answeredOne, [&](Request& earlier) {
        earlier.isOvertaken = true;
        earlier.isOutdated |= !earlier.isGivenUp && request.mayChange(earlier);
    });
    out.erase(answeredOne);
    for (Request& repeat : out)  // needs no answer any more
        repeat.isGivenUp |= repeat.tries > request.tries && repeat.exchange == request.exchange &&
                            isSame(repeat.fields.get(), request.fields.get());
    return request;
}

// Where the message file has no code for success, the hint that the game has just shown tells of none.
bool isRefusal(const Request& request, Dictionary* reply, bool hasSpoken) {
    const Exchange& deed = *request.exchange;
    if (request.deed != &deed) return false;
    return deed.doneResult < 0 ? hasSpoken && !ZVTipTemplate::isSuccess() : deed.doneResult != numOf(reply, "result");
}

// What the player is told of a deed when he has left its panels or its scene and nothing else tells him. Who still
// looks there sees it.
const char* newsOf(const Request& request, Dictionary* reply) {
    const Exchange& deed = *request.exchange;
    const bool isDone = deed.doneResult < 0 || deed.doneResult == numOf(reply, "result");
    const auto isSeen = [](const Ref<ZVContentPlaneBase>& panel) {
        return panel->isRunning() && ZVEngineExtends::Node_VisibleOnScreen(panel.get());
    };
    const bool hasLeft = deed.takers.empty() ? request.scene.lock().get() != world()->getCurrentScene()
                                             : !request.takers.empty() && std::ranges::none_of(request.takers, isSeen);
    return isDone && hasLeft ? deed.done : "";
}

// A question is asked again for the panels that show its answer, or when no touch has asked it, as for the town's quest
// marks. What became of a deed, or of a move that a panel shows ahead, the panels ask themselves.
void giveUp(Request& missing) {
    missing.isGivenUp = true;
    const Request request = missing;  // the list is about to change
    const bool isShown = !openTakers(*request.exchange).empty();
    if (request.isQuestion()) {
        if ((isShown || !request.isFromTouch) && request.tries < mostTries) askAgain(request);
    } else if (request.exchange->isDeed() || isShown) {
        const Request* before = std::exchange(answered, &request);  // the deed isn't over before they know
        askWindowsAnew(*request.exchange);
        answered = before;
    }
}
}  // namespace

const Exchange* exchangeOf(const std::string& request) {
    const auto found = std::ranges::find(allExchanges, request, &Exchange::request);
    return found == allExchanges.end() ? nullptr : &*found;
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
    if (exchange && exchange->isDeed()) {
        ZVButton* touched = ZVButton::acting();  // an answer in a talk is gone by now, and can't be given again
        const bool isBlind = touched && touched->isRunning() && isUnread();
        if (touched && !isBlind)
            touched->restWhile([=] { return isAnyOut([=](const Request& one) { return one.deed == exchange; }); });
        if (isBlind || isOut(*exchange, body.get())) {
            log("request %s.%s not sent: %s", module, action,
                isBlind ? "nobody has read its button" : "it is under way");
            return false;
        }
        ZVGateway::forgetLastRequest();  // what is sent again after its answer is meant
    }
    if (!send(module, action, *body)) return false;
    if (exchange) note(*exchange, body.get());
    return true;
}

void noteWithRequest(const char* name, Object* value) {
    Requests& out = requestsOut();
    if (!out.empty()) out.back().fields->set(value, name);
}

void expectNoAnswer() {
    Requests& out = requestsOut();
    if (out.empty()) return;
    out.back().isGivenUp = true;
    out.back().deed = nullptr;
}

void dispatchReply(unsigned module, unsigned action, Dictionary* reply) {
    ZVGateway::forgetLastRequest();  // what a handler asks for is no double tap
    const auto found = requestOf(module, action, reply);
    if (found == requestsOut().end()) return handleReply(module, action, reply);
    const Request request = settle(found);
    if (request.isOutdated) return askAgain(request);
    const Request* before = std::exchange(answered, &request);
    ZVUIController* panels = request.takers.empty() ? nullptr : openController();
    if (panels) panels->endClosing();  // who has just closed a panel hears how his deed went
    const char* news = newsOf(request, reply);
    const int hints = ZVTipTemplate::getCount();
    const auto hasSpoken = [=] { return hints != ZVTipTemplate::getCount(); };
    handleReply(module, action, reply);
    const bool isRefused = isRefusal(request, reply, hasSpoken());
    if (*news && !hasSpoken()) showHint(news, successIcon);
    answered = before;
    // A window that does the deed when it hears how things stand would do it again and again.
    if (isRefused && !request.isFollowUp) askWindowsAnew(*request.exchange);
}

Dictionary* asked() {
    return answered ? answered->fields.get() : nullptr;
}

bool isAbout(const char* field, int id) {
    return !asked() || numOf(valueAt(asked(), field)) == id;
}

bool isOut(const char* name, const char* field, int id) {
    return isAnyOut([=, exchange = exchangeOf(name)](const Request& one) {
        return one.exchange == exchange && (!field || numOf(one.fields.get(), field) == id);
    });
}

bool isOutWith(const Object* noted) {
    return isAnyOut([=](const Request& one) {
        return std::ranges::any_of(entriesOf(one.fields.get()),
                                   [=](const Entry& field) { return field.value == noted; });
    });
}

bool isDeedOut(const Node* part) {
    const ZVContentPlaneBase* window = windowAround(part);
    return isAnyOut(
        [=](const Request& one) { return one.deed && (window ? takes(window, *one.deed) : one.deed->takers.empty()); });
}

bool isComing(const ZVContentPlaneBase* window, int reply) {
    return isAnyOut([=](const Request& one) { return takes(window, *one.exchange, reply); });
}

bool namesOldPrice() {
    return answered && isAnyOut([](const Request& one) { return one.mayChange(*answered); });
}

ZVContentPlaneBase* closedAsker(int type) {
    if (!answered) return nullptr;
    for (const auto& panel : answered->takers)
        if (panel->isOfType(type) && !panel->isRunning()) return panel.get();
    return nullptr;
}

void askForWhatIsMissing() {
    static long long lastFrame = 0;
    const long long frame = Clock::microseconds();
    now += std::clamp(frame - std::exchange(lastFrame, frame), 0LL, longestFrame);
    const auto isMissing = [](const Request& one) { return !one.isGivenUp && now - one.sentAt > longestWait; };
    while (true) {
        Requests& out = requestsOut();
        const auto missing = std::ranges::find_if(out, isMissing);
        if (missing == out.end()) return;
        giveUp(*missing);
    }
}

void setRequestRoute(RequestRoute route) {
    otherRoute = route;
    std::exchange(requestsOut(), {});
}

void awaitNoQuestion() {
    for (Request& request : requestsOut()) {
        if (!request.isQuestion()) continue;
        request.isGivenUp = true;
        for (const Target& taker : request.exchange->takers)
            if (ZVContentPlaneBase* window = findPanel(taker.type)) window->noteHeard(taker.tag);
    }
}

}  // namespace Zelvan

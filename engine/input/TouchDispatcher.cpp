/*
 * Offers each new touch to the registered delegates in order and sends its later events to those
 * that claimed it. handle finds the finger by its id: begin collects the claimants, tell passes on
 * moves, and end takes the finger off the list and reports how it finished. All of this shares one
 * Touches object, which has no lock, so calls belong on one thread. Handlers may remove delegates
 * or cancel touches in the middle of a call, so registration is checked again before each call.
 */
#include "engine/input/TouchDispatcher.h"

#include "engine/input/Input.h"
#include "engine/input/Touch.h"
#include "engine/input/TouchDelegate.h"
#include "engine/nodes/Director.h"
#include "engine/nodes/FadeTransition.h"

#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

namespace {
struct Registration {
    int priority;
    bool swallows;
    // Decides between delegates that are otherwise equal.
    unsigned order;  // of registering
};

struct Finger {
    Ref<Touch> touch;
    std::vector<TouchDelegate*> claimants;  // null: dead
};
using FingerRef = std::shared_ptr<Finger>;  // a handler may cancel the touch that it is told of

struct Touches {
    std::unordered_map<TouchDelegate*, Registration> delegates;
    std::vector<FingerRef> fingers;
    unsigned lastOrder = 0;
    // Keeps new touches out until no finger is left.
    bool locked = false;
};

Touches& touches() {
    static Touches all;
    return all;
}

// The node's place in the order of drawing: its index in each family from the root down.
std::vector<int> pathOf(const Node* node) {
    std::vector<int> path;
    // node climbs along with parent, so after the loop it is the root. The third child of the
    // running scene's first child ends up with {1, 0, 2}.
    for (const Node* parent = node->getParent(); parent; node = parent, parent = node->getParent()) {
        const Children family = parent->getChildren();
        path.push_back(int(std::find(family.begin(), family.end(), node) - family.begin()));
    }
    // Roots: what hangs nowhere lies behind the scene, the notification node before it.
    path.push_back(node == Director::getNotificationNode() ? 2 : node == Director::getRunningScene() ? 1 : 0);
    std::reverse(path.begin(), path.end());
    return path;
}

struct Offered {
    TouchDelegate* delegate;
    Registration registration;
    Ref<Object> held;
    std::vector<int> path;  // empty for delegates that are no nodes

    // The lower priority number comes first. Among equals, nodes come before other delegates, and
    // the node drawn later comes before the one it may cover: {1, 2} beats {1, 0, 5}, because 2 >
    // 0 at the first difference.
    bool comesBefore(const Offered& other) const {
        if (registration.priority != other.registration.priority)
            return registration.priority < other.registration.priority;
        if (path.empty() || other.path.empty())
            return path.empty() == other.path.empty() ? registration.order < other.registration.order : !path.empty();
        const auto [mine, its] = std::mismatch(path.begin(), path.end(), other.path.begin(), other.path.end());
        // One path begins the other, so the shorter one, the ancestor, is asked before its
        // descendants. Equal paths belong to, for example, two parentless nodes outside the scene,
        // both {0}; there the order of registering decides.
        if (mine == path.end() || its == other.path.end())
            return path.size() == other.path.size() ? registration.order < other.registration.order
                                                    : path.size() < other.path.size();
        return *mine > *its;
    }
};

// Returns a snapshot, so handlers can change the registrations while begin walks through it. held
// keeps the objects alive as long as the list; delegates that are no Objects can't be held.
std::vector<Offered> delegatesInOrder() {
    std::vector<Offered> list;
    for (const auto& [delegate, registration] : touches().delegates) {
        auto* object = dynamic_cast<Object*>(delegate);
        Offered offered{delegate, registration, Weak<Object>(object).lock(), {}};
        if (object && !offered.held) continue;  // about to be destroyed
        if (const auto* node = dynamic_cast<Node*>(object)) offered.path = pathOf(node);
        list.push_back(std::move(offered));
    }
    std::sort(list.begin(), list.end(), [](const Offered& a, const Offered& b) { return a.comesBefore(b); });
    return list;
}

bool isRegistered(TouchDelegate* delegate) {
    // Null stands for a claimant that forget has struck out.
    return delegate && touches().delegates.count(delegate);
}

FingerRef fingerOf(int id) {
    for (const FingerRef& finger : touches().fingers)
        if (finger->touch->getId() == id) return finger;
    return nullptr;
}

void tell(Finger& finger, void (TouchDelegate::*event)(Touch*)) {
    // Goes by index and copies each pointer, since a handler may null entries through forget or
    // empty the list through end, which stops the loop.
    for (std::size_t i = 0; i < finger.claimants.size(); ++i) {
        TouchDelegate* claimant = finger.claimants[i];
        // A claimant that was removed from the dispatcher hears nothing more of its touch.
        if (!isRegistered(claimant)) continue;
        auto* object = dynamic_cast<Object*>(claimant);
        const Ref<Object> held = Weak<Object>(object).lock();
        if (held || !object) (claimant->*event)(finger.touch.get());
    }
}

void end(const FingerRef& finger, void (TouchDelegate::*event)(Touch*)) {
    // Off the list before anyone is told, so a handler that calls cancelAll doesn't end the same
    // finger twice. The copy keeps the compared value steady while erase shifts the elements.
    std::erase(touches().fingers, FingerRef(finger));
    tell(*finger, event);
    finger->claimants.clear();
    if (touches().fingers.empty()) touches().locked = false;
}

bool followsFinger(TouchDelegate* delegate) {
    return std::any_of(touches().fingers.begin(), touches().fingers.end(), [=](const FingerRef& finger) {
        const auto& claimants = finger->claimants;
        return std::find(claimants.begin(), claimants.end(), delegate) != claimants.end();
    });
}

void begin(int id, const Point& inView) {
    const FingerRef finger = std::make_shared<Finger>(Finger{make<Touch>(id, inView), {}});
    // Listed before the first delegate is asked, so that handlers can already find or cancel it.
    touches().fingers.push_back(finger);
    for (const Offered& offered : delegatesInOrder()) {
        if (!isRegistered(offered.delegate)) continue;
        if (followsFinger(offered.delegate)) {
            // A delegate busy with another finger is not asked to claim this one. If it swallows
            // and lies under the touch, those behind it aren't asked either; otherwise the search
            // goes on.
            if (offered.registration.swallows && offered.delegate->isUnder(finger->touch.get())) return;
            continue;
        }
        if (!offered.delegate->touchBegan(finger->touch.get())) continue;
        finger->claimants.push_back(offered.delegate);
        // Offering stops after a claim that swallows, or when the handler ended this touch, as id
        // then no longer leads to this finger.
        if (offered.registration.swallows || fingerOf(id) != finger) return;
    }
}
}  // namespace

void TouchDispatcher::add(TouchDelegate* delegate, int priority, bool swallows) {
    if (!delegate) return;
    Touches& all = touches();
    // An existing entry is left in place, so adding a delegate again updates its priority and
    // swallowing but keeps its order; lastOrder grows only for new ones.
    const auto [place, isNew] =
        all.delegates.try_emplace(delegate, Registration{priority, swallows, all.lastOrder + 1});
    if (isNew) ++all.lastOrder;
    place->second.priority = priority;
    place->second.swallows = swallows;
}

void TouchDispatcher::remove(TouchDelegate* delegate) {
    // Fingers still list the delegate as a claimant; added again before the end, it receives their
    // events again.
    touches().delegates.erase(delegate);
}

void TouchDispatcher::setPriority(TouchDelegate* delegate, int priority) {
    const auto place = touches().delegates.find(delegate);
    if (place != touches().delegates.end()) place->second.priority = priority;
}

void TouchDispatcher::setMultiTouchLock(bool locked) {
    // Fingers that are already down carry on.
    touches().locked = locked;
}

std::vector<TouchDelegate*> TouchDispatcher::claimants(int finger) {
    const FingerRef found = fingerOf(finger);
    // A copy, which may hold nulls for destroyed delegates.
    return found ? found->claimants : std::vector<TouchDelegate*>();
}

void TouchDispatcher::handle(int phase, int id, const Point& inView) {
    Touches& all = touches();
    const FingerRef finger = fingerOf(id);
    if (phase == Input::began) {
        if (finger) end(finger, &TouchDelegate::touchCancelled);  // its end was lost
        // A fade keeps out new touches only; earlier ones still get their moves and ends.
        const bool isFading = dynamic_cast<FadeTransition*>(Director::getRunningScene());
        if (!all.locked && !isFading) begin(id, inView);
        return;
    }
    if (finger) {
        // Moved before the end is reported too, so touchEnded sees the final position.
        finger->touch->moveTo(inView);
        if (phase == Input::moved) return tell(*finger, &TouchDelegate::touchMoved);
        end(finger, phase == Input::ended ? &TouchDelegate::touchEnded : &TouchDelegate::touchCancelled);
    }
    // A touch that the lock kept out ends it too, or a forgotten lock would shut the game for good.
    if (phase != Input::moved && all.fingers.empty()) all.locked = false;
}

// Takes the front afresh each round, because handlers may change the list.
void TouchDispatcher::cancelAll() {
    while (!touches().fingers.empty()) end(FingerRef(touches().fingers.front()), &TouchDelegate::touchCancelled);
}

void TouchDispatcher::forget(TouchDelegate* delegate) {
    remove(delegate);
    // Entries are nulled rather than erased, so that the index in a running tell stays right.
    for (const FingerRef& finger : touches().fingers)
        for (TouchDelegate*& claimant : finger->claimants)
            if (claimant == delegate) claimant = nullptr;
}

void TouchDispatcher::forgetNodes() {
    Touches& all = touches();
    // Delegates that are no nodes stay registered. The fingers are dropped without touchCancelled,
    // so no handler runs here.
    std::erase_if(all.delegates, [](const auto& entry) { return dynamic_cast<Node*>(entry.first); });
    all.fingers.clear();
    all.locked = false;
}

}  // namespace engine

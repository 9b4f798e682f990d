/*
 * Offers each new touch to the registered delegates, by priority and then from the front of the
 * picture to the back, and sends what follows to those that claimed it. The registrations and the
 * fingers now down form one shared state. handle sorts the phases: begin collects a finger's
 * claimants, tell passes an event to them, end does so a last time and drops the finger. Handlers
 * may remove or destroy delegates, so begin works on a sorted copy and registration is checked
 * again before each call.
 */
#include "engine/TouchDispatcher.h"

#include "engine/Director.h"
#include "engine/FadeTransition.h"
#include "engine/Input.h"
#include "engine/Touch.h"
#include "engine/TouchDelegate.h"

#include <algorithm>
#include <list>
#include <unordered_map>

namespace engine {

namespace {
struct Registration {
    // Lower numbers are asked first.
    int priority;
    // Once this delegate claims a touch, those after it are not asked.
    bool swallows;
    unsigned order;  // of registering
};

struct Finger {
    Ref<Touch> touch;
    std::vector<TouchDelegate*> claimants;  // null: dead
};

struct Touches {
    std::unordered_map<TouchDelegate*, Registration> delegates;
    // A list, because references to one finger stay valid while others are added or erased.
    std::list<Finger> fingers;
    unsigned lastOrder = 0;
    // While set, new fingers are ignored.
    bool locked = false;
};

Touches& touches() {
    // Never deleted, so that a delegate destroyed during the program's exit can still call forget.
    static auto* all = new Touches;
    return *all;
}

// The node's place in the order of drawing: its index in each family from the root down.
std::vector<int> pathOf(const Node* node) {
    // Gathered from the node upwards and then turned round. The third child of the running scene's
    // second child gets {1, 1, 2}, the first 1 standing for the scene. After the loop, node is the
    // root.
    std::vector<int> path;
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
    // Keeps the object alive until the whole offer is over, even if a handler lets it go.
    Ref<Object> held;
    std::vector<int> path;  // empty for delegates that are no nodes

    bool comesBefore(const Offered& other) const {
        if (registration.priority != other.registration.priority)
            return registration.priority < other.registration.priority;
        // Nodes go before delegates that are none; two of the latter go by registration.
        if (path.empty() || other.path.empty())
            return path.empty() == other.path.empty() ? registration.order < other.registration.order : !path.empty();
        // The first differing index decides and the greater one, drawn later, wins: {1, 2} goes
        // before {1, 1, 5}. If one path is the beginning of the other, the shorter goes first, so
        // a parent is asked before its children. Equal paths, as of two nodes outside the scene,
        // go by registration.
        const auto [mine, its] = std::mismatch(path.begin(), path.end(), other.path.begin(), other.path.end());
        if (mine == path.end() || its == other.path.end())
            return path.size() == other.path.size() ? registration.order < other.registration.order
                                                    : path.size() < other.path.size();
        return *mine > *its;
    }
};

std::vector<Offered> delegatesInOrder() {
    std::vector<Offered> list;
    for (const auto& [delegate, registration] : touches().delegates) {
        auto* object = dynamic_cast<Object*>(delegate);
        // A delegate that is no Object has nothing to hold and stays in the list all the same;
        // only its registration tells later whether it still exists.
        Offered offered{delegate, registration, Weak<Object>(object).lock(), {}};
        if (object && !offered.held) continue;  // about to be destroyed
        if (const auto* node = dynamic_cast<Node*>(object)) offered.path = pathOf(node);
        list.push_back(std::move(offered));
    }
    std::sort(list.begin(), list.end(), [](const Offered& a, const Offered& b) { return a.comesBefore(b); });
    return list;
}

bool isRegistered(TouchDelegate* delegate) { return delegate && touches().delegates.count(delegate); }

void begin(int id, const Point& inView) {
    // Listed before anyone is asked, so that forget finds a claimant that dies while others are
    // still being offered the touch. A finger that nobody claims stays listed too and counts as
    // down for the lock.
    Finger& finger = touches().fingers.emplace_back(Finger{make<Touch>(id, inView), {}});
    for (const Offered& offered : delegatesInOrder()) {
        // A handler called earlier in this loop may have removed this delegate.
        if (!isRegistered(offered.delegate) || !offered.delegate->touchBegan(finger.touch.get())) continue;
        finger.claimants.push_back(offered.delegate);
        if (offered.registration.swallows) return;
    }
}

// A removed delegate keeps its place among the claimants but hears nothing; if it registers again
// while the finger is down, it hears the rest.
void tell(Finger& finger, void (TouchDelegate::*event)(Touch*)) {
    for (std::size_t i = 0; i < finger.claimants.size(); ++i) {
        TouchDelegate* claimant = finger.claimants[i];
        if (!isRegistered(claimant)) continue;
        auto* object = dynamic_cast<Object*>(claimant);
        // Held during the call, so a delegate that gives itself up in its handler lives until that
        // returns.
        const Ref<Object> held = Weak<Object>(object).lock();
        if (held || !object) (claimant->*event)(finger.touch.get());
    }
}

void end(std::list<Finger>::iterator finger, void (TouchDelegate::*event)(Touch*)) {
    tell(*finger, event);
    touches().fingers.erase(finger);
}
}  // namespace

void TouchDispatcher::add(TouchDelegate* delegate, int priority, bool swallows) {
    if (!delegate) return;
    Touches& all = touches();
    // Adding a delegate again changes its priority and swallowing but not its order; lastOrder
    // grows for new ones only.
    const auto [place, isNew] = all.delegates.try_emplace(delegate, Registration{priority, swallows, all.lastOrder + 1});
    if (isNew) ++all.lastOrder;
    place->second.priority = priority;
    place->second.swallows = swallows;
}

void TouchDispatcher::remove(TouchDelegate* delegate) { touches().delegates.erase(delegate); }

void TouchDispatcher::setPriority(TouchDelegate* delegate, int priority) {
    const auto place = touches().delegates.find(delegate);
    if (place != touches().delegates.end()) place->second.priority = priority;
}

void TouchDispatcher::setMultiTouchLock(bool locked) { touches().locked = locked; }
bool TouchDispatcher::isMultiTouchLocked() { return touches().locked; }

void TouchDispatcher::handle(int phase, int id, const Point& inView) {
    Touches& all = touches();
    const auto finger = std::find_if(all.fingers.begin(), all.fingers.end(),
                                     [id](const Finger& each) { return each.touch->getId() == id; });
    const bool isDown = finger != all.fingers.end();
    if (phase == Input::began) {
        if (isDown) end(finger, &TouchDelegate::touchCancelled);  // its end was lost
        // During a fade no new touch begins, while fingers already down are followed to their end.
        const bool isFading = dynamic_cast<FadeTransition*>(Director::getRunningScene());
        if (!all.locked && !isFading) begin(id, inView);
        return;
    }
    // Before the event goes out, so that an ending or cancelled touch shows its last place as
    // well.
    if (isDown) finger->touch->moveTo(inView);
    if (phase == Input::moved) {
        if (isDown) tell(*finger, &TouchDelegate::touchMoved);
        return;
    }
    // Any phase but began, moved and ended counts as cancelled.
    if (isDown) end(finger, phase == Input::ended ? &TouchDelegate::touchEnded : &TouchDelegate::touchCancelled);
    // Also reached by fingers that were ignored: the lock falls at the first end or cancel that
    // finds none listed.
    if (all.fingers.empty()) all.locked = false;
}

void TouchDispatcher::cancelAll() {
    Touches& all = touches();
    while (!all.fingers.empty()) end(all.fingers.begin(), &TouchDelegate::touchCancelled);
    all.locked = false;
}

void TouchDispatcher::forget(TouchDelegate* delegate) {
    remove(delegate);
    // Nulled and not erased, since tell may be walking this vector by index at the moment.
    for (Finger& finger : touches().fingers)
        std::replace(finger.claimants.begin(), finger.claimants.end(), delegate, static_cast<TouchDelegate*>(nullptr));
}

// No claimant is told. Delegates that are no nodes stay registered but lose their touches too.
void TouchDispatcher::forgetNodes() {
    Touches& all = touches();
    std::erase_if(all.delegates, [](const auto& entry) { return dynamic_cast<Node*>(entry.first); });
    all.fingers.clear();
    all.locked = false;
}

}  // namespace engine

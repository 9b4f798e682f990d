/*
 * Queues touches and typed text under a mutex and hands them to TouchDispatcher and TextField when
 * deliver runs. Touches are stored as data and the rest as closures, but in one list, so the order
 * of arrival holds across both kinds. The simulated gestures go through the same queue and run a
 * frame after each touch.
 */
#include "engine/input/Input.h"

#include "engine/input/KeyboardInfo.h"
#include "engine/input/TextField.h"
#include "engine/input/TouchDispatcher.h"
#include "engine/nodes/Director.h"

#include <algorithm>
#include <functional>
#include <mutex>
#include <vector>

namespace engine {

namespace {
constexpr int noFinger = -1;

bool isDelivering = false;

struct Event {
    // Both are read only while other is empty.
    int phase = 0, finger = noFinger;
    Point inView;
    std::function<void()> other;  // what is no touch
};

// Filled from any thread.
struct Queue {
    std::mutex mutex;
    std::vector<Event> events;
};

Queue& queue() {
    static Queue all;
    return all;
}

void add(std::function<void()> event) {
    const std::lock_guard lock(queue().mutex);
    queue().events.push_back({0, noFinger, {}, std::move(event)});
}
}  // namespace

// All moves of a finger between two frames are one: taps are told from drags by the length of a step.
void Input::touch(int phase, int id, float x, float y) {
    const std::lock_guard lock(queue().mutex);
    std::vector<Event>& events = queue().events;
    // Looks back for the finger's newest touch event and merges only into a move. Began, moved,
    // moved thus leaves two events, while an end in between keeps a new gesture apart from the old
    // one.
    const auto last = std::find_if(events.rbegin(), events.rend(),
                                   [id](const Event& event) { return !event.other && event.finger == id; });
    if (phase == moved && last != events.rend() && last->phase == moved)
        last->inView = {x, y};
    else
        events.push_back({phase, id, {x, y}, {}});
}

void Input::text(const std::string& whole) {
    add([whole] { TextField::receiveText(whole); });
}

void Input::erase(int bytes) {
    add([bytes] { TextField::receiveErase(bytes); });
}

void Input::keyboard(int phase, const float beginAndEnd[8], float seconds) {
    const float* p = beginAndEnd;
    // Two rectangles as x, y, width, height: begin, then end. They are copied here, so the
    // caller's array needn't outlive the call.
    const KeyboardInfo info{{p[0], p[1], p[2], p[3]}, {p[4], p[5], p[6], p[7]}, seconds};
    add([phase, info] { TextField::receiveNotice(phase, info); });
}

void Input::type(const std::string& text) {
    add([text] { TextField::receiveKey(text); });
}

void Input::backspace() {
    add([] { TextField::receiveBackspace(); });
}

void Input::tap(float x, float y) {
    drag(x, y, x, y, 0);
}

void Input::drag(float fromX, float fromY, float toX, float toY, int steps) {
    constexpr int finger = 0;
    constexpr float dt = 1 / 30.0f;
    touch(began, finger, fromX, fromY);
    Director::frame(dt);
    for (int i = 1; i <= steps; ++i) {
        // Four steps from 0 to 100 give 25, 50, 75 and 100. A tap passes 0 steps and skips the
        // loop, and with it the division.
        const float share = float(i) / float(steps);
        touch(moved, finger, fromX + (toX - fromX) * share, fromY + (toY - fromY) * share);
        Director::frame(dt);
    }
    touch(ended, finger, toX, toY);
    Director::frame(dt);
}

void Input::deliver() {
    std::vector<Event> events;
    {
        // Locked only for the swap. Handlers may queue events themselves, which would deadlock
        // under the mutex; such events wait for the next delivery.
        const std::lock_guard lock(queue().mutex);
        events.swap(queue().events);
    }
    isDelivering = true;
    for (const Event& event : events) {
        if (event.other)
            event.other();
        else
            TouchDispatcher::handle(event.phase, event.finger, event.inView);
    }
    isDelivering = false;
}

bool Input::isActing() {
    return isDelivering;
}

void Input::forgetAll() {
    TextField::forgetAttached();
    const std::lock_guard lock(queue().mutex);
    queue().events.clear();
}

}  // namespace engine

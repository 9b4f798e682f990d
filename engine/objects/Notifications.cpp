#include "engine/objects/Notifications.h"

#include "engine/objects/Ref.h"

#include <algorithm>
#include <vector>

namespace engine {

namespace {
struct Observer {
    Weak<Object> object;
    Call1 member;
    std::string name;

    bool is(const Object* other, const std::string& otherName) const {
        return object.address() == other && name == otherName;
    }
};
std::vector<Observer> observers;

bool isObserving(const Object* object, const std::string& name) {
    return std::any_of(observers.begin(), observers.end(), [&](const Observer& o) { return o.is(object, name); });
}
}  // namespace

void Notifications::post(const std::string& name, Object* object) {
    const Ref<Object> held = object;
    // Who is called may add and remove observers: new ones wait for the next post, removed ones get no call.
    const std::vector<Observer> present = observers;
    for (const Observer& observer : present) {
        if (observer.name != name || !isObserving(observer.object.address(), name)) continue;
        if (const Ref<Object> target = observer.object.lock()) observer.member(target.get(), object);
    }
}

void Notifications::observe(Object* observer, Call1 member, const std::string& name) {
    if (!observer || !member) return;
    std::erase_if(observers, [](const Observer& o) { return !o.object.lock(); });
    if (!isObserving(observer, name)) observers.push_back({observer, member, name});
}

void Notifications::forget(Object* observer, const std::string& name) {
    std::erase_if(observers, [&](const Observer& o) { return o.is(observer, name); });
}

}  // namespace engine

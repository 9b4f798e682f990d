#include "engine/objects/Object.h"

#include "engine/objects/AutoreleasePool.h"
#include "engine/objects/Ref.h"

#ifdef ENGINE_TRACK_OBJECTS
#include <cxxabi.h>

#include <cstdlib>
#include <mutex>
#include <typeinfo>
#endif

namespace engine {

namespace {
// The count of an object that is being destroyed: far from 0, so that its destructor may hold and drop it again.
constexpr int dying = 1 << 30;
constexpr int surelyDying = dying / 2;
}  // namespace

#ifdef ENGINE_TRACK_OBJECTS
// All objects in one chain. It also keeps what nobody owns reachable, so that the leak checker stays silent about it.
struct LivingObjects {
    std::mutex mutex;
    Object* first = nullptr;

    static LivingObjects& all() {
        static LivingObjects list;
        return list;
    }

    void add(Object* object) {
        std::lock_guard lock(mutex);
        object->nextLiving_ = first;
        if (first) first->previousLiving_ = object;
        first = object;
    }

    void remove(Object* object) {
        std::lock_guard lock(mutex);
        if (object->nextLiving_) object->nextLiving_->previousLiving_ = object->previousLiving_;
        (object->previousLiving_ ? object->previousLiving_->nextLiving_ : first) = object->nextLiving_;
    }

    std::map<std::string, int> count() {
        std::lock_guard lock(mutex);
        std::map<std::string, int> classes;
        for (Object* object = first; object; object = object->nextLiving_) ++classes[className(*object)];
        return classes;
    }

    static std::string className(const Object& object) {
        const char* coded = typeid(object).name();
        char* plain = abi::__cxa_demangle(coded, nullptr, nullptr, nullptr);
        std::string name = plain ? plain : coded;
        std::free(plain);
        return name;
    }
};

Object::Object() {
    LivingObjects::all().add(this);
}
std::map<std::string, int> Object::living() {
    return LivingObjects::all().count();
}

Object::~Object() {
    if (weak_.load(std::memory_order_acquire)) leaveWeak();
    LivingObjects::all().remove(this);
}
#else
std::map<std::string, int> Object::living() {
    return {};
}
#endif

void Object::destroy() {
    delete this;
}

void Object::leaveWeak() {
    WeakAnchor* anchor = weak_.load(std::memory_order_relaxed);
    anchor->objectGone();
    WeakAnchor::drop(anchor);
}

Object* Object::autorelease() {
    AutoreleasePool::current().add(this);
    return this;
}

void Object::end() const {
    references_.store(dying, std::memory_order_relaxed);
    const_cast<Object*>(this)->destroy();
}

WeakAnchor* Object::weakAnchor() const {
    WeakAnchor* anchor = weak_.load(std::memory_order_acquire);
    if (anchor) return anchor;
    auto* made = new WeakAnchor(this);
    if (weak_.compare_exchange_strong(anchor, made, std::memory_order_acq_rel)) return made;
    delete made;  // another thread was first
    return anchor;
}

void WeakAnchor::hold(WeakAnchor* anchor) {
    if (anchor) anchor->references_.fetch_add(1, std::memory_order_relaxed);
}

void WeakAnchor::drop(WeakAnchor* anchor) {
    if (anchor && anchor->references_.fetch_sub(1, std::memory_order_acq_rel) == 1) delete anchor;
}

const Object* WeakAnchor::lock(WeakAnchor* anchor) {
    if (!anchor) return nullptr;
    while (anchor->busy_.test_and_set(std::memory_order_acquire)) {
    }
    const Object* object = anchor->object_;
    if (object) {
        int count = object->references_.load(std::memory_order_relaxed);
        while (count > 0 && count < surelyDying && !object->references_.compare_exchange_weak(count, count + 1)) {
        }
        if (count <= 0 || count >= surelyDying) object = nullptr;
    }
    anchor->busy_.clear(std::memory_order_release);
    return object;
}

void WeakAnchor::objectGone() {
    while (busy_.test_and_set(std::memory_order_acquire)) {
    }
    object_ = nullptr;
    busy_.clear(std::memory_order_release);
}

}  // namespace engine

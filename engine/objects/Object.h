// The base of everything that is counted: scenes, nodes, textures, texts, boxes, queued calls.
#pragma once

#include <atomic>
#include <map>
#include <string>

namespace engine {

class Array;
class Dictionary;
struct WeakAnchor;

enum class ValueKind { none, boolean, integer, real, text, dictionary, array, other };

// Kinds that code asks for where a cast would be too dear. The game adds its own.
namespace kind {
enum : int { none = 0, array = 1, dictionary = 2, label = 6, repeatForever = 7 };
}

class Object {
public:
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
#ifdef ENGINE_TRACK_OBJECTS  // checked builds know every living object
    Object();
    virtual ~Object();
#else
    Object() = default;
    virtual ~Object() {
        if (weak_.load(std::memory_order_acquire)) leaveWeak();
    }
#endif

    // Counting is safe from any thread. A new object has one reference, which belongs to its maker.
    void retain() const {
        references_.fetch_add(1, std::memory_order_relaxed);
    }
    void release() const {
        // Nobody but its only owner can reach the count, which saves an atomic step for most objects.
        const bool isOnlyOwner =
            references_.load(std::memory_order_acquire) == 1 && !weak_.load(std::memory_order_relaxed);
        if (isOnlyOwner || references_.fetch_sub(1, std::memory_order_acq_rel) == 1) end();
    }
    Object* autorelease();
    int references() const {
        return references_.load(std::memory_order_relaxed);
    }

    int getKind() const {
        return kind_;
    }
    void setKind(int kind) {
        kind_ = kind;
    }

    // Reading without casts: what the object is worth as a value. Nothing, for most.
    virtual ValueKind valueKind() const {
        return ValueKind::none;
    }
    virtual long long integerValue() const {
        return 0;
    }
    virtual double realValue() const {
        return 0;
    }
    virtual std::string textValue() const {
        return {};
    }
    virtual Dictionary* dictionaryValue() {
        return nullptr;
    }
    virtual Array* arrayValue() {
        return nullptr;
    }

    // How many objects of each class exist, to find panels that never die. Empty in release builds.
    static std::map<std::string, int> living();

protected:
    // What happens when the last reference falls: deleted at once, or handed to the main thread.
    virtual void destroy();

private:
    template <class T>
    friend class Weak;
    friend struct WeakAnchor;
    WeakAnchor* weakAnchor() const;
    void end() const;
    void leaveWeak();

    mutable std::atomic<int> references_{1};
    int kind_ = kind::none;
    mutable std::atomic<WeakAnchor*> weak_{nullptr};
#ifdef ENGINE_TRACK_OBJECTS
    friend struct LivingObjects;
    Object* previousLiving_ = nullptr;
    Object* nextLiving_ = nullptr;
#endif
};

// new Panel, given to the pool of this thread: lives to the end of the frame unless somebody holds it.
template <class T>
T* autoreleased(T* object) {
    if (object) object->autorelease();
    return object;
}

}  // namespace engine

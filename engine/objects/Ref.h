// Ref holds an object; Weak knows whether it still exists.
#pragma once

#include "engine/objects/Object.h"

#include <cstddef>
#include <type_traits>
#include <utility>

namespace engine {

template <class T>
class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* object) : object_(object) { hold(); }
    Ref(const Ref& other) : object_(other.object_) { hold(); }
    Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
    template <class U, class = std::enable_if_t<std::is_convertible_v<U*, T*>>>
    Ref(const Ref<U>& other) : object_(other.get()) {
        hold();
    }
    ~Ref() { drop(object_); }

    Ref& operator=(Ref other) noexcept {
        std::swap(object_, other.object_);
        return *this;
    }

    // Takes over the reference that `new` gave.
    static Ref adopt(T* object) {
        Ref ref;
        ref.object_ = object;
        return ref;
    }

    T* get() const { return object_; }
    T* operator->() const { return object_; }
    T& operator*() const { return *object_; }
    explicit operator bool() const { return object_ != nullptr; }

    friend bool operator==(const Ref& a, const Ref& b) { return a.object_ == b.object_; }
    friend bool operator==(const Ref& a, const T* b) { return a.object_ == b; }

private:
    void hold() const {
        if (object_) object_->retain();
    }
    static void drop(T* object) {
        if (object) object->release();
    }

    T* object_ = nullptr;
};

template <class T, class... Arguments>
Ref<T> make(Arguments&&... arguments) {
    return Ref<T>::adopt(new T(std::forward<Arguments>(arguments)...));
}

// What outlives an object and remembers whether it is still there.
struct WeakAnchor {
    static void hold(WeakAnchor* anchor);
    static void drop(WeakAnchor* anchor);
    // The object with one more reference, or null when it is gone or going.
    static const Object* lock(WeakAnchor* anchor);

private:
    friend class Object;
    explicit WeakAnchor(const Object* object) : object_(object) {}
    void objectGone();

    std::atomic<int> references_{1};
    std::atomic_flag busy_;
    const Object* object_;
};

template <class T>
class Weak {
public:
    Weak() = default;
    Weak(T* object) : object_(object), anchor_(object ? static_cast<const Object*>(object)->weakAnchor() : nullptr) {
        WeakAnchor::hold(anchor_);
    }
    Weak(const Weak& other) : object_(other.object_), anchor_(other.anchor_) { WeakAnchor::hold(anchor_); }
    Weak(Weak&& other) noexcept
        : object_(std::exchange(other.object_, nullptr)), anchor_(std::exchange(other.anchor_, nullptr)) {}
    ~Weak() { WeakAnchor::drop(anchor_); }

    Weak& operator=(Weak other) noexcept {
        std::swap(object_, other.object_);
        std::swap(anchor_, other.anchor_);
        return *this;
    }

    // From any thread: the object, held, or null.
    Ref<T> lock() const { return WeakAnchor::lock(anchor_) ? Ref<T>::adopt(object_) : Ref<T>(); }
    // Only to compare with; it may point to what is gone.
    T* address() const { return object_; }

private:
    T* object_ = nullptr;
    WeakAnchor* anchor_ = nullptr;
};

}  // namespace engine

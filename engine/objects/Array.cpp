/*
 * Keeps bare pointers and holds one reference for each entry, so an object that is in twice is
 * retained twice. Adding retains and removing releases. Releases come after the list has changed,
 * because the last one may destroy an object whose destructor uses this list.
 */
#include "engine/objects/Array.h"

#include <algorithm>
#include <utility>

namespace engine {

Array::Array() {
    setKind(kind::array);
}
Array::~Array() {
    clear();
}
Array* Array::create() {
    return autoreleased(new Array);
}

void Array::append(Object* object) {
    insert(object, count());
}

void Array::insert(Object* object, int index) {
    // No null ever gets in, so a null from at means that the index is out of range.
    if (!object || index < 0 || index > count()) return;
    object->retain();
    objects_.insert(objects_.begin() + index, object);
}

void Array::replace(int index, Object* object) {
    if (!object || !at(index)) return;
    // Retained before the old one is released, or putting an object in its own place could destroy
    // it.
    object->retain();
    std::exchange(objects_[index], object)->release();
}

void Array::swap(int a, int b) {
    if (at(a) && at(b)) std::swap(objects_[a], objects_[b]);
}

void Array::removeAt(int index) {
    Object* object = at(index);
    if (!object) return;
    objects_.erase(objects_.begin() + index);
    object->release();
}

void Array::removeLast() {
    // On an empty list this is index -1, which removeAt ignores; remove relies on the same for an
    // object that isn't here.
    removeAt(count() - 1);
}
void Array::remove(Object* object) {
    removeAt(indexOf(object));
}

void Array::removeAllOf(const Array* objects) {
    if (!objects) return;
    // Moves those to remove to the back; the rest keep their order.
    const auto gone = std::stable_partition(objects_.begin(), objects_.end(),
                                            [&](Object* object) { return !objects->contains(object); });
    const std::vector<Object*> removed(gone, objects_.end());
    objects_.erase(gone, objects_.end());
    for (Object* object : removed) object->release();
}

void Array::clear() {
    // What a dying object changes here finds the list already empty.
    std::vector<Object*> removed;
    removed.swap(objects_);
    for (Object* object : removed) object->release();
}

void Array::sort(const std::function<bool(Object*, Object*)>& comesBefore) {
    if (comesBefore) std::stable_sort(objects_.begin(), objects_.end(), comesBefore);
}

Object* Array::at(int index) const {
    return index >= 0 && index < count() ? objects_[index] : nullptr;
}

int Array::indexOf(const Object* object) const {
    const auto found = std::find(objects_.begin(), objects_.end(), object);
    return found == objects_.end() ? -1 : static_cast<int>(found - objects_.begin());
}

Array* Array::copy() const {
    // Not autoreleased, so the caller must release it. Each entry needs a reference of its own,
    // since the copy releases them when it is cleared.
    auto* copied = new Array;
    copied->objects_ = objects_;
    for (Object* object : objects_) object->retain();
    return copied;
}

}  // namespace engine

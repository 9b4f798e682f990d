// A counted list of counted objects. Outside its range it answers null and changes nothing.
#pragma once

#include "engine/objects/Object.h"

#include <functional>
#include <vector>

namespace engine {

class Array : public Object {
public:
    Array();
    ~Array() override;
    static Array* create();

    void append(Object* object);
    void insert(Object* object, int index);
    void replace(int index, Object* object);
    void swap(int a, int b);
    void removeAt(int index);
    void removeLast();
    void remove(Object* object);             // the first that is this very object
    void removeAllOf(const Array* objects);  // by identity
    void clear();
    void sort(const std::function<bool(Object*, Object*)>& comesBefore);  // stable

    Object* at(int index) const;
    Object* first() const { return at(0); }
    Object* last() const { return at(count() - 1); }
    int indexOf(const Object* object) const;  // -1: not here
    bool contains(const Object* object) const { return indexOf(object) >= 0; }
    int count() const { return static_cast<int>(objects_.size()); }
    Array* copy() const;  // a new list that the caller owns, of the same objects

    std::vector<Object*>::const_iterator begin() const { return objects_.begin(); }
    std::vector<Object*>::const_iterator end() const { return objects_.end(); }

    ValueKind valueKind() const override { return ValueKind::array; }
    Array* arrayValue() override { return this; }

private:
    std::vector<Object*> objects_;
};

}  // namespace engine

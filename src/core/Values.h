// The one family of readers for protocol fields, world keys, table rows and JSON: a missing or foreign value reads as
// 0, "" or null, numbers convert by value. And the boxes to write them with.
#pragma once

#include "core/ZVDataX.h"

#include <functional>
#include <initializer_list>
#include <limits>
#include <string>
#include <string_view>
#include <vector>

namespace Zelvan {

long long integerOf(Object* object);
double realOf(Object* object);

template <class T = int>
T numOf(Object* object) {
    if constexpr (std::is_floating_point_v<T>)
        return static_cast<T>(realOf(object));
    else if constexpr (std::is_same_v<T, bool>)
        return realOf(object) != 0;
    else
        return static_cast<T>(integerOf(object));
}
std::string textOf(Object* object);  // a number as decimal text
bool boolOf(Object* object);
Dictionary* dictOf(Object* object);  // plain or boxed; null for anything else, an array too
Array* arrayOf(Object* object);      // null for anything else

// What is neither a number nor a text nor a dictionary: a boxed point, a callback. T() for anything else.
template <class T>
T valueOf(Object* object) {
    const auto* box = dynamic_cast<ZVDataX<T>*>(object);
    return box ? box->GetValue() : T();
}

// A member of a dictionary, plain or boxed.
Object* memberOf(Object* dictionary, std::string_view key);
template <class T = int>
T numOf(Object* dictionary, std::string_view key) {
    return numOf<T>(memberOf(dictionary, key));
}
std::string textOf(Object* dictionary, std::string_view key);
bool boolOf(Object* dictionary, std::string_view key);
Dictionary* dictOf(Object* dictionary, std::string_view key);
Array* arrayOf(Object* dictionary, std::string_view key);
// "war_result/0/x"; null when a step is missing.
Object* valueAt(Object* dictionary, std::string_view path);

// The same on the world's store.
Object* worldValue(const char* key);
template <class T = int>
T worldNum(const char* key) {
    return numOf<T>(worldValue(key));
}
std::string worldText(const char* key);
bool worldBool(const char* key, bool missing = false);
Dictionary* worldDict(const char* key);
// Whether the player has come far enough for a function of the game (core/FunctionIds.h). False until the server told.
bool isFunctionOpen(int id);

// The entries of a counted list in ascending order of their keys; none for null.
struct Entry {
    int key;
    Object* value;
};
std::vector<Entry> entriesOf(Object* dictionary);
std::vector<int> numbersOf(Object* list, std::string_view field);  // of each entry, in that order
// Stable, and within the list even when `less` contradicts itself.
std::vector<Entry> sortedEntries(Object* dictionary, const std::function<bool(Object*, Object*)>& less);

// For every index that comes from a server, a file or a tag: null or 0 outside.
template <class L>
auto itemAt(const L& list, long long i) {
    using Item = std::decay_t<decltype(list[0])>;
    return i >= 0 && i < static_cast<long long>(std::size(list)) ? list[static_cast<std::size_t>(i)] : Item{};
}
// part / whole within 0 and 1; 0 when the whole is 0.
float shareOf(double part, double whole);

namespace detail {
template <class T>
struct Boxed {
    using type = T;
};
template <>
struct Boxed<const char*> {
    using type = std::string;
};
template <>
struct Boxed<char*> {
    using type = std::string;
};
}  // namespace detail

// An autoreleased box: box(1), box<unsigned char>(kind), box("text").
template <class T>
ZVDataX<typename detail::Boxed<T>::type>* box(T value) {
    return autoreleased(new ZVDataX<typename detail::Boxed<T>::type>(value));
}
struct Member {
    const char* key;
    Object* value;
};
Dictionary* record(std::initializer_list<Member> members);         // autoreleased; null values are left out
ZVDataX<Dictionary*>* boxedList(const std::vector<int>& numbers);  // keys "0", "1", ...

}  // namespace Zelvan

#include "core/Values.h"

#include <algorithm>

namespace Zelvan {

long long integerOf(Object* object) {
    return object ? object->integerValue() : 0;
}
double realOf(Object* object) {
    return object ? object->realValue() : 0;
}
std::string textOf(Object* object) {
    return object ? object->textValue() : std::string();
}
bool boolOf(Object* object) {
    return realOf(object) != 0;
}
Dictionary* dictOf(Object* object) {
    return object ? object->dictionaryValue() : nullptr;
}
Array* arrayOf(Object* object) {
    return object ? object->arrayValue() : nullptr;
}

Object* memberOf(Object* dictionary, std::string_view key) {
    Dictionary* members = dictOf(dictionary);
    return members ? members->get(key) : nullptr;
}
std::string textOf(Object* dictionary, std::string_view key) {
    return textOf(memberOf(dictionary, key));
}
bool boolOf(Object* dictionary, std::string_view key) {
    return boolOf(memberOf(dictionary, key));
}
Dictionary* dictOf(Object* dictionary, std::string_view key) {
    return dictOf(memberOf(dictionary, key));
}
Array* arrayOf(Object* dictionary, std::string_view key) {
    return arrayOf(memberOf(dictionary, key));
}

Object* valueAt(Object* dictionary, std::string_view path) {
    while (dictionary) {
        const std::size_t slash = path.find('/');
        dictionary = memberOf(dictionary, path.substr(0, slash));
        if (slash == std::string_view::npos) return dictionary;
        path.remove_prefix(slash + 1);
    }
    return nullptr;
}

std::vector<Entry> entriesOf(Object* dictionary) {
    std::vector<Entry> entries;
    Dictionary* members = dictOf(dictionary);
    if (!members) return entries;
    entries.reserve(static_cast<std::size_t>(members->count()));
    std::string key;
    auto cursor = members->begin();
    while (Object* value = cursor.next(&key)) entries.push_back({static_cast<int>(String::toInteger(key)), value});
    const auto byKey = [](const Entry& a, const Entry& b) { return a.key < b.key; };
    if (!std::is_sorted(entries.begin(), entries.end(), byKey)) std::stable_sort(entries.begin(), entries.end(), byKey);
    return entries;
}

std::vector<int> numbersOf(Object* list, std::string_view field) {
    std::vector<int> numbers;
    for (const Entry& entry : entriesOf(list)) numbers.push_back(numOf(entry.value, field));
    return numbers;
}

std::vector<Entry> sortedEntries(Object* dictionary, const std::function<bool(Object*, Object*)>& less) {
    std::vector<Entry> entries = entriesOf(dictionary), merged(entries.size());
    const std::size_t count = entries.size();
    // A merge by hand: the library's sorts may run past the end when the rule contradicts itself.
    for (std::size_t width = 1; width < count; width *= 2) {
        for (std::size_t start = 0; start < count; start += 2 * width) {
            const std::size_t middle = std::min(start + width, count), end = std::min(start + 2 * width, count);
            std::size_t left = start, right = middle;
            for (std::size_t i = start; i < end; ++i) {
                const bool takeRight =
                    left == middle || (right < end && less(entries[right].value, entries[left].value));
                merged[i] = entries[takeRight ? right++ : left++];
            }
        }
        std::swap(entries, merged);
    }
    return entries;
}

float shareOf(double part, double whole) {
    const double share = whole == 0 ? 0 : part / whole;
    return share > 0 ? static_cast<float>(std::min(share, 1.0)) : 0;
}

Dictionary* record(std::initializer_list<Member> members) {
    Dictionary* dictionary = Dictionary::create();
    for (const Member& member : members) dictionary->set(member.value, member.key);
    return dictionary;
}

ZVDataX<Dictionary*>* boxedList(const std::vector<int>& numbers) {
    Dictionary* list = Dictionary::create();
    for (std::size_t i = 0; i < numbers.size(); ++i) list->set(box(numbers[i]), static_cast<int>(i));
    return box(list);
}

}  // namespace Zelvan

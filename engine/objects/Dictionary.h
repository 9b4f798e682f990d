// Counted objects by name, in the order in which they were first set. A number as key is its decimal text.
#pragma once

#include "engine/objects/Object.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Dictionary : public Object {
    // Up to 15 bytes stand in the name itself, a longer text elsewhere.
    struct Name {
        std::uint64_t low, high;
        std::uint32_t hash;
        std::uint32_t order;  // of the entry; grows with every new one
        bool isLong() const;
        bool isSame(const Name& other) const;
        std::string_view text() const;
    };

public:
    // A name prepared once, for code that reads or fills the same field again and again. Its text is kept for good:
    // for field names, not for data.
    class Key {
    public:
        explicit Key(std::string_view text);

    private:
        friend class Dictionary;
        Name name_;
    };

    // Walks the entries; removing some meanwhile, the present one included, is safe.
    class Cursor {
    public:
        // The next value and its key, or null at the end.
        Object* next(std::string* key = nullptr);

    private:
        friend class Dictionary;
        explicit Cursor(const Dictionary* dictionary) : dictionary_(dictionary) {}
        const Dictionary* dictionary_;
        std::uint32_t position_ = 0;
        std::uint32_t order_ = 0;
    };

    Dictionary();
    ~Dictionary() override;
    static Dictionary* create();
    void reserve(int entries);  // room for as many, when their number is known

    // A replaced value keeps its place; the new one is retained before the old one is released.
    void set(Object* object, std::string_view key);
    void set(Object* object, const char* key);
    void set(Object* object, int key);
    void set(Object* object, const Key& key);
    // Takes over the reference that `new` gave.
    void adopt(Object* object, std::string_view key);
    void adopt(Object* object, const Key& key);

    Object* get(std::string_view key) const;
    Object* get(const char* key) const { return key ? get(std::string_view(key)) : nullptr; }
    Object* get(int key) const;
    Object* get(const Key& key) const;
    void remove(std::string_view key);
    void remove(const char* key) {
        if (key) remove(std::string_view(key));
    }
    void remove(int key);
    void clear();

    int count() const;
    std::vector<std::string> keys() const;
    Cursor begin() const { return Cursor(this); }
    Dictionary* copy() const;  // a new dictionary that the caller owns, of the same values

    ValueKind valueKind() const override { return ValueKind::dictionary; }
    Dictionary* dictionaryValue() override { return this; }

private:
    struct Entry;
    struct Storage;
    static Name nameOf(std::string_view text);
    Object* valueOf(const Name& name) const;
    void put(Object* object, const Name& name, bool textStays);

    Storage* storage_ = nullptr;
};

inline void Dictionary::set(Object* object, const char* key) {
    if (key) set(object, std::string_view(key));
}

}  // namespace engine

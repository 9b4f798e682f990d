// Counted objects by name, in the order in which they were first set. A number as key is its decimal text.
#pragma once

#include "engine/Object.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Dictionary : public Object {
public:
    // Walks the entries; removing some meanwhile, the present one included, is safe.
    class Cursor {
    public:
        // The next value and its key, or null at the end.
        Object* next(std::string* key = nullptr);

    private:
        friend class Dictionary;
        explicit Cursor(const Dictionary* dictionary) : dictionary_(dictionary) {}
        const Dictionary* dictionary_;
        std::size_t position_ = 0;
    };

    Dictionary();
    ~Dictionary() override;
    static Dictionary* create();

    // A replaced value keeps its place; the new one is retained before the old one is released.
    void set(Object* object, std::string_view key);
    void set(Object* object, int key);
    Object* get(std::string_view key) const;
    Object* get(int key) const;
    void remove(std::string_view key);
    void remove(int key);
    void clear();

    int count() const;
    std::vector<std::string> keys() const;
    Cursor begin() const { return Cursor(this); }
    Dictionary* copy() const;  // a new dictionary that the caller owns, of the same values

    ValueKind valueKind() const override { return ValueKind::dictionary; }
    Dictionary* dictionaryValue() override { return this; }

private:
    struct Storage;
    std::unique_ptr<Storage> storage_;
};

}  // namespace engine

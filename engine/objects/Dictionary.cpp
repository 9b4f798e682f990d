#include "engine/objects/Dictionary.h"

#include <algorithm>
#include <bit>
#include <charconv>
#include <cstring>
#include <mutex>
#include <new>
#include <unordered_set>
#include <utility>

namespace engine {

namespace {
// Up to here a look through the hashes is faster than a table.
constexpr std::uint32_t mostWithoutTable = 16;

// The highest byte of a name: the length of a short text, or whose a long one is.
constexpr int markShift = 56;
constexpr std::uint64_t borrowed = 0xFE, owned = 0xFF;
constexpr std::uint64_t lengthMask = (std::uint64_t(1) << markShift) - 1;

template <class T>
std::uint64_t load(const char* bytes) {
    T value;
    std::memcpy(&value, bytes, sizeof value);
    return value;
}

// Names often differ in one late letter only, but the lowest bits choose the place: so the high ones come down.
std::uint64_t mix(std::uint64_t a, std::uint64_t b) {
    const std::uint64_t sum = a * 0xA0761D6478BD642F + b * 0xE7037ED1A0B428DB;
    const std::uint64_t mixed = (sum ^ sum >> 32) * 0x9E3779B97F4A7C15;
    return mixed ^ mixed >> 32;
}

// For 16 bytes and more.
std::uint64_t hashOfLong(std::string_view text) {
    std::uint64_t hash = text.size();
    const char* last = text.data() + text.size() - 16;
    for (const char* bytes = text.data(); bytes < last; bytes += 16)
        hash = mix(load<std::uint64_t>(bytes) ^ hash, load<std::uint64_t>(bytes + 8));
    return mix(load<std::uint64_t>(last) ^ hash, load<std::uint64_t>(last + 8));
}

std::string_view decimal(int number, char (&digits)[12]) {
    const char* end = std::to_chars(digits, digits + sizeof digits, number).ptr;
    return {digits, static_cast<std::size_t>(end - digits)};
}
}  // namespace

bool Dictionary::Name::isLong() const {
    return high >> markShift >= borrowed;
}

std::string_view Dictionary::Name::text() const {
    if (isLong()) return {reinterpret_cast<const char*>(std::uintptr_t(low)), std::size_t(high & lengthMask)};
    return {reinterpret_cast<const char*>(&low), std::size_t(high >> markShift)};
}

bool Dictionary::Name::isSame(const Name& other) const {
    if (hash != other.hash) return false;
    if (!isLong()) return low == other.low && high == other.high;
    const std::string_view mine = text(), others = other.text();
    return mine.size() == others.size() && (low == other.low || mine == others);
}

Dictionary::Name Dictionary::nameOf(std::string_view text) {
    const char* bytes = text.data();
    const std::size_t size = text.size();
    std::uint64_t low = 0, high = 0;
    if (size >= 16) {
        low = std::uintptr_t(bytes);
        high = size | borrowed << markShift;
        return {low, high, static_cast<std::uint32_t>(hashOfLong(text)), 0};
    }
    // Loads that overlap instead of a copy byte by byte.
    if (size > 8) {
        low = load<std::uint64_t>(bytes);
        high = load<std::uint64_t>(bytes + size - 8) >> (8 * (16 - size));
    } else if (size >= 4) {
        low = load<std::uint32_t>(bytes) | load<std::uint32_t>(bytes + size - 4) << (8 * (size - 4));
    } else {
        for (std::size_t i = 0; i < size; ++i) low |= load<unsigned char>(bytes + i) << (8 * i);
    }
    high |= static_cast<std::uint64_t>(size) << markShift;
    return {low, high, static_cast<std::uint32_t>(mix(low, high)), 0};
}

struct Dictionary::Entry {
    Name name;
    Object* value;  // null: removed

    void ownText() {
        if (!name.isLong()) return;
        const std::string_view text = name.text();
        char* copied = new char[text.size()];
        std::memcpy(copied, text.data(), text.size());
        name.low = reinterpret_cast<std::uintptr_t>(copied);
        name.high |= owned << markShift;
    }
    void dropText() {
        if (name.high >> markShift == owned) delete[] name.text().data();
        name.high = 0;
    }
};

// One block: this head, the entries in their order, and for larger dictionaries a table of places by hash.
struct alignas(8) Dictionary::Storage {
    std::uint32_t capacity;
    std::uint32_t used = 0;  // entries, the removed ones included
    std::uint32_t living = 0;
    std::uint32_t nextOrder = 0;
    std::uint32_t tableMask;

    static Storage* make(std::uint32_t capacity) {
        const std::uint32_t slots = capacity > mostWithoutTable ? std::bit_ceil(capacity * 2) : 0;
        void* block = ::operator new(sizeof(Storage) + capacity * sizeof(Entry) + slots * sizeof(std::uint32_t));
        auto* storage = new (block) Storage;
        storage->capacity = capacity;
        storage->tableMask = slots ? slots - 1 : 0;
        std::memset(static_cast<void*>(storage->table()), 0, slots * sizeof(std::uint32_t));
        return storage;
    }
    static void free(Storage* storage) { ::operator delete(storage); }

    Entry* entries() { return reinterpret_cast<Entry*>(this + 1); }
    std::uint32_t* table() { return reinterpret_cast<std::uint32_t*>(entries() + capacity); }

    Entry* find(const Name& name) {
        if (!tableMask) {
            for (Entry *entry = entries(), *end = entry + used; entry != end; ++entry)
                if (entry->name.hash == name.hash && entry->value && entry->name.isSame(name)) return entry;
            return nullptr;
        }
        for (std::uint32_t slot = name.hash & tableMask; table()[slot]; slot = (slot + 1) & tableMask) {
            Entry& entry = entries()[table()[slot] - 1];
            if (entry.value && entry.name.isSame(name)) return &entry;
        }
        return nullptr;
    }

    // The name must be new and room for it free.
    Entry& append(const Name& name, Object* value) {
        Entry& entry = entries()[used++];
        entry = {name, value};
        ++living;
        if (tableMask) {
            std::uint32_t slot = name.hash & tableMask;
            while (table()[slot]) slot = (slot + 1) & tableMask;
            table()[slot] = used;
        }
        return entry;
    }

    // Moves everything, without the gaps of removed entries.
    Storage* moved(std::uint32_t newCapacity) {
        Storage* larger = make(newCapacity);
        for (std::uint32_t i = 0; i < used; ++i)
            if (entries()[i].value) larger->append(entries()[i].name, entries()[i].value);
        larger->nextOrder = nextOrder;
        free(this);
        return larger;
    }
};

Dictionary::Key::Key(std::string_view text) : name_(nameOf(text)) {
    if (!name_.isLong()) return;
    static std::mutex mutex;
    static std::unordered_set<std::string> texts;
    std::lock_guard lock(mutex);
    name_.low = std::uintptr_t(texts.emplace(text).first->data());
}

Object* Dictionary::Cursor::next(std::string* key) {
    Storage* storage = dictionary_->storage_;
    if (!storage) return nullptr;
    const Entry* entries = storage->entries();
    // Entries move when a growing dictionary closes its gaps; their order numbers stay.
    if (position_ > storage->used || (position_ && entries[position_ - 1].name.order + 1 != order_)) {
        const auto* next = std::partition_point(entries, entries + storage->used,
                                                [this](const Entry& entry) { return entry.name.order < order_; });
        position_ = static_cast<std::uint32_t>(next - entries);
    }
    while (position_ < storage->used) {
        const Entry& entry = entries[position_++];
        order_ = entry.name.order + 1;
        if (!entry.value) continue;
        if (key) key->assign(entry.name.text());
        return entry.value;
    }
    return nullptr;
}

Dictionary::Dictionary() {
    setKind(kind::dictionary);
}
Dictionary::~Dictionary() {
    clear();
}
Dictionary* Dictionary::create() {
    return autoreleased(new Dictionary);
}

void Dictionary::reserve(int entries) {
    if (entries <= 0) return;
    const auto wanted = static_cast<std::uint32_t>(entries);
    if (!storage_) storage_ = Storage::make(wanted);
    if (storage_->capacity < wanted) storage_ = storage_->moved(wanted);
}

void Dictionary::put(Object* object, const Name& name, bool textStays) {
    if (Entry* known = storage_ ? storage_->find(name) : nullptr) {
        std::exchange(known->value, object)->release();
        return;
    }
    if (!storage_) {
        storage_ = Storage::make(4);
    } else if (storage_->used == storage_->capacity) {
        const bool hasGaps = storage_->living < storage_->capacity / 4 * 3;
        storage_ = storage_->moved(hasGaps ? storage_->capacity : storage_->capacity * 2);
    }
    Entry& entry = storage_->append(name, object);
    entry.name.order = storage_->nextOrder++;
    if (!textStays) entry.ownText();
}

void Dictionary::set(Object* object, std::string_view key) {
    if (!object) return;
    object->retain();
    put(object, nameOf(key), false);
}

void Dictionary::set(Object* object, int key) {
    char digits[12];
    set(object, decimal(key, digits));
}

void Dictionary::set(Object* object, const Key& key) {
    if (!object) return;
    object->retain();
    put(object, key.name_, true);
}

void Dictionary::adopt(Object* object, std::string_view key) {
    if (object) put(object, nameOf(key), false);
}

void Dictionary::adopt(Object* object, const Key& key) {
    if (object) put(object, key.name_, true);
}

Object* Dictionary::valueOf(const Name& name) const {
    const Entry* entry = storage_ ? storage_->find(name) : nullptr;
    return entry ? entry->value : nullptr;
}

Object* Dictionary::get(std::string_view key) const {
    return valueOf(nameOf(key));
}
Object* Dictionary::get(const Key& key) const {
    return valueOf(key.name_);
}

Object* Dictionary::get(int key) const {
    char digits[12];
    return get(decimal(key, digits));
}

void Dictionary::remove(std::string_view key) {
    Entry* entry = storage_ ? storage_->find(nameOf(key)) : nullptr;
    if (!entry) return;
    entry->dropText();
    --storage_->living;
    std::exchange(entry->value, nullptr)->release();
}

void Dictionary::remove(int key) {
    char digits[12];
    remove(decimal(key, digits));
}

void Dictionary::clear() {
    // What a dying value changes here finds the dictionary already empty.
    Storage* storage = std::exchange(storage_, nullptr);
    if (!storage) return;
    for (Entry *entry = storage->entries(), *end = entry + storage->used; entry != end; ++entry) {
        if (!entry->value) continue;
        entry->dropText();
        entry->value->release();
    }
    Storage::free(storage);
}

int Dictionary::count() const {
    return storage_ ? static_cast<int>(storage_->living) : 0;
}

std::vector<std::string> Dictionary::keys() const {
    std::vector<std::string> names;
    names.reserve(count());
    std::string name;
    for (Cursor cursor = begin(); cursor.next(&name);) names.push_back(name);
    return names;
}

Dictionary* Dictionary::copy() const {
    auto* copied = new Dictionary;
    copied->reserve(count());
    for (std::uint32_t i = 0; storage_ && i < storage_->used; ++i) {
        const Entry& from = storage_->entries()[i];
        if (!from.value) continue;
        from.value->retain();
        Entry& entry = copied->storage_->append(from.name, from.value);
        entry.name.order = copied->storage_->nextOrder++;
        if (from.name.high >> markShift == owned) entry.ownText();
    }
    return copied;
}

}  // namespace engine

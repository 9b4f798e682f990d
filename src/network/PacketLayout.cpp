#include "network/PacketLayout.h"

#include "core/ForeignTexts.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Budgets.h"
#include "engine/objects/Array.h"
#include "network/BigEndian.h"

#include <algorithm>
#include <map>

namespace Zelvan {

namespace {
constexpr int deepest = 16;
constexpr std::size_t longest = 32767;  // texts and lists: their lengths travel as signed 16 bits
constexpr std::size_t lengthBytes = 2;

enum class Type { unknown, byte, flag, shortNumber, number, longNumber, text, name, structure, list, result };

Type typeOf(const std::string& name, const std::string& field) {
    static const std::map<std::string, Type> types = {{"byte", Type::byte},
                                                      {"enum", Type::flag},
                                                      {"short", Type::shortNumber},
                                                      {"int", Type::number},
                                                      {"long", Type::longNumber},
                                                      {"string", Type::text},
                                                      {"fight_monster_result", Type::result}};
    const auto type = types.find(name);
    if (type == types.end()) return Type::unknown;
    return type->second == Type::text && holdsName(field) ? Type::name : type->second;
}

template <class T>
Object* takeNumber(std::string_view& body) {
    if (body.size() < sizeof(T)) return nullptr;
    const auto value = static_cast<T>(readNumber(body.substr(0, sizeof(T))));
    body.remove_prefix(sizeof(T));
    return new ZVDataX<T>(value);
}

Object* takeText(std::string_view& body, bool isName) {
    if (body.size() < lengthBytes) return nullptr;
    const std::size_t length = readNumber(body.substr(0, lengthBytes));
    std::string_view text = body.substr(lengthBytes, length);
    body.remove_prefix(lengthBytes + text.size());
    text = text.substr(0, text.find('\0'));
    return new ZVDataX<std::string>(isName ? shownName(text) : std::string(text));
}
}  // namespace

struct PacketLayout::Reading {
    std::string_view body;
    const Results& results;
    long valuesLeft = budget::values;
};

struct PacketLayout::Field {
    Type type;
    Dictionary::Key key;
    std::string name;
    PacketLayout inner;  // of a structure, or of one element of a list

    void pack(Object* value, std::string& out) const;
    void packList(const Dictionary* list, std::string& out) const;
    Object* take(Reading& reading) const;
    Object* takeList(Reading& reading) const;
};

PacketLayout::PacketLayout(Array* fields) : PacketLayout(fields, 0) {}

PacketLayout::PacketLayout(Array* fields, int depth) {
    if (!fields || depth > deepest) return;
    for (Object* field : *fields) {
        Object* type = memberOf(field, "type");
        Array* nested = arrayOf(type);
        const std::string name = textOf(field, "name");
        fields_.push_back({!nested                      ? typeOf(textOf(type), name)
                           : numOf(field, "class") == 1 ? Type::structure
                                                        : Type::list,
                           Dictionary::Key(name), name, PacketLayout(nested, depth + 1)});
        const Field& added = fields_.back();
        canPack_ = canPack_ && added.type != Type::unknown && added.type != Type::result && added.inner.canPack_;
    }
}

PacketLayout::PacketLayout(PacketLayout&&) noexcept = default;
PacketLayout::~PacketLayout() = default;

bool PacketLayout::pack(const Dictionary& values, std::string& out) const {
    if (!canPack_) return false;
    for (const Field& field : fields_) field.pack(values.get(field.key), out);
    return true;
}

void PacketLayout::Field::pack(Object* value, std::string& out) const {
    switch (type) {
        case Type::byte:
        case Type::flag: return appendNumber(out, integerOf(value), 1);
        case Type::shortNumber: return appendNumber(out, integerOf(value), 2);
        case Type::number: return appendNumber(out, integerOf(value), 4);
        case Type::longNumber: return appendNumber(out, integerOf(value), 8);
        case Type::name:
        case Type::text: {
            std::string text = type == Type::name ? saidName(textOf(value)) : textOf(value);
            if (text.size() > longest) text = cutText(text, longest);
            appendNumber(out, text.size(), lengthBytes);
            out += text;
            return;
        }
        case Type::structure: {
            const Dictionary* members = dictOf(value);
            for (const Field& member : inner.fields_) member.pack(members ? members->get(member.key) : nullptr, out);
            return;
        }
        case Type::list: return packList(dictOf(value), out);
        case Type::result:
        case Type::unknown: return;
    }
}

// The nested fields describe what stands under "0", "1" …
void PacketLayout::Field::packList(const Dictionary* list, std::string& out) const {
    const int count = list ? std::min<int>(list->count(), longest) : 0;
    appendNumber(out, count, lengthBytes);
    for (int i = 0; i < count; ++i)
        for (const Field& element : inner.fields_) element.pack(list->get(i), out);
}

std::optional<std::size_t> PacketLayout::unpack(std::string_view body, Dictionary& into, const Results& results) const {
    Reading reading{body, results};
    take(reading, into);
    if (reading.valuesLeft < 0) return {};
    return reading.body.size();
}

void PacketLayout::take(Reading& reading, Dictionary& into) const {
    reading.valuesLeft -= std::ssize(fields_) + 1;
    if (reading.valuesLeft < 0) return;
    into.reserve(static_cast<int>(fields_.size()));
    for (const Field& field : fields_) {
        if (field.type != Type::result) {
            into.adopt(field.take(reading), field.key);
        } else if (const PacketLayout* result = reading.results ? reading.results(field.name) : nullptr) {
            // It holds no result itself, and the fields after it begin with the same bytes.
            const Results none;
            Reading aside{reading.body, none, reading.valuesLeft};
            result->take(aside, into);
            reading.valuesLeft = aside.valuesLeft;
        }
    }
}

Object* PacketLayout::Field::take(Reading& reading) const {
    std::string_view& body = reading.body;
    switch (type) {
        case Type::byte: return takeNumber<char>(body);
        case Type::flag: return takeNumber<unsigned char>(body);
        case Type::shortNumber: return takeNumber<short>(body);
        case Type::number: return takeNumber<int>(body);
        case Type::longNumber: return takeNumber<unsigned long long>(body);
        case Type::name:
        case Type::text: return takeText(body, type == Type::name);
        case Type::structure: {
            auto* members = new Dictionary;
            inner.take(reading, *members);
            return members;
        }
        case Type::list: return takeList(reading);
        case Type::result:
        case Type::unknown: break;
    }
    return nullptr;
}

Object* PacketLayout::Field::takeList(Reading& reading) const {
    std::string_view& body = reading.body;
    if (body.size() < lengthBytes) return nullptr;
    std::size_t count = readNumber(body.substr(0, lengthBytes));
    body.remove_prefix(lengthBytes);
    if (count > longest) count = 0;
    auto* list = new Dictionary;
    list->reserve(static_cast<int>(std::min<std::size_t>({count, body.size(), budget::entries})));
    // A battle result is read without using its bytes up.
    const bool holdsResult = std::ranges::find(inner.fields_, Type::result, &Field::type) != inner.fields_.end();
    for (int i = 0; i < static_cast<int>(count) && !body.empty() && reading.valuesLeft >= 0; ++i) {
        const std::size_t left = body.size();
        const Ref<Dictionary> element = make<Dictionary>();
        inner.take(reading, *element);
        if (body.size() == left && !holdsResult) break;  // the rest is too short for one
        if (i < budget::entries) list->set(element.get(), i);
    }
    return list;
}

}  // namespace Zelvan

/*
 * Turns JSON text into a tree of JsonValue and back. While parsing, the library reports each value
 * to a reader, which hangs it straight into the innermost open array or object and stops the walk
 * once the budget of values or of nesting is spent. Writing first builds the library's own tree by
 * recursion, then dumps it. A stopped or damaged parse gives a value of kind failed and nothing of
 * what was read so far.
 */
#include "engine/files/JsonValue.h"

#include "engine/objects/String.h"

#include <nlohmann/json.hpp>

#include <cstring>

namespace engine {

// Builds the value while the parser walks the text; a false answer ends the walk.
struct JsonReader : nlohmann::json_sax<nlohmann::json> {
    JsonValue root;
    // These pointers lead into the tree under root. They stay good because nothing is added beside
    // an open container before end() has popped it, so no vector moves it.
    std::vector<JsonValue*> open;  // arrays and objects around the present place
    std::string member;
    long valuesLeft;

    explicit JsonReader(long mostValues) : valuesLeft(mostValues) {}

    JsonValue& add(JsonValue value) {
        if (open.empty()) return root = std::move(value);
        JsonValue& around = *open.back();
        // The name is used as soon as its value starts, so the keys of a nested object may
        // overwrite member. A repeated name replaces the earlier value.
        if (around.kind_ == JsonValue::object) return around.members_[member] = std::move(value);
        return around.items_.emplace_back(std::move(value));
    }
    bool leaf(JsonValue value) {
        add(std::move(value));
        // With mostValues 3 the third value leaves 0 and passes; the fourth leaves -1 and ends the
        // walk. Containers count too, in begin().
        return --valuesLeft >= 0;
    }
    bool begin(JsonValue::Kind kind) {
        if (open.size() >= budget::nesting) return false;
        open.push_back(&add(JsonValue(kind)));
        return --valuesLeft >= 0;
    }
    bool end() {
        open.pop_back();
        return true;
    }

    bool null() override { return leaf(JsonValue()); }
    bool boolean(bool value) override { return leaf(value); }
    // The cast picks the long long constructor. Where the library's integer is a long, the call
    // would be ambiguous without it.
    bool number_integer(number_integer_t value) override { return leaf(static_cast<long long>(value)); }
    bool number_unsigned(number_unsigned_t value) override { return leaf(static_cast<long long>(value)); }
    bool number_float(number_float_t value, const string_t&) override { return leaf(value); }
    bool string(string_t& value) override { return leaf(std::move(value)); }
    bool binary(binary_t&) override { return false; }
    bool start_object(std::size_t) override { return begin(JsonValue::object); }
    bool start_array(std::size_t) override { return begin(JsonValue::array); }
    bool end_object() override { return end(); }
    bool end_array() override { return end(); }
    bool key(string_t& name) override {
        member = std::move(name);
        return true;
    }
    bool parse_error(std::size_t, const std::string&, const nlohmann::json::exception&) override { return false; }
};

namespace {
nlohmann::json toJson(const JsonValue& value) {
    switch (value.kind()) {
        case JsonValue::boolean: return value.boolValue();
        case JsonValue::integer: return value.integerValue();
        case JsonValue::real: return value.realValue();
        case JsonValue::text: return value.textValue();
        case JsonValue::array: {
            auto items = nlohmann::json::array();
            for (const JsonValue& item : value.items()) items.push_back(toJson(item));
            return items;
        }
        case JsonValue::object: {
            auto members = nlohmann::json::object();
            for (const auto& [name, member] : value.members()) members[name] = toJson(member);
            return members;
        }
        // A failed value is written as null, just like a real null.
        default: return nullptr;
    }
}
}  // namespace

JsonValue JsonValue::parse(const void* bytes, std::size_t length, long mostValues) {
    // The parser would take a zero byte for the end of the text.
    if (!bytes || std::memchr(bytes, 0, length)) return JsonValue(failed);
    const char* text = static_cast<const char*>(bytes);
    JsonReader reader(mostValues);
    return nlohmann::json::sax_parse(text, text + length, &reader) ? std::move(reader.root) : JsonValue(failed);
}

std::string JsonValue::write() const {
    // Bytes that are no UTF-8 become the replacement character; the library's default is to throw.
    return toJson(*this).dump(-1, ' ', false, nlohmann::json::error_handler_t::replace);
}

long long JsonValue::integerValue() const {
    return kind_ == real ? String::toInteger(real_) : integer_;
}

const JsonValue& JsonValue::operator[](const std::string& member) const {
    // One shared null for absent members, so look-ups can be chained without a check between them.
    static const JsonValue missing;
    const auto found = members_.find(member);
    return found == members_.end() ? missing : found->second;
}

JsonValue& JsonValue::append(JsonValue item) {
    kind_ = array;
    items_.push_back(std::move(item));
    return *this;
}

JsonValue& JsonValue::set(const std::string& member, JsonValue value) {
    kind_ = object;
    members_[member] = std::move(value);
    return *this;
}

}  // namespace engine

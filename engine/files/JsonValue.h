// A JSON text as values. Any bytes may be parsed; members come in the order of their names.
#pragma once

#include "engine/files/Budgets.h"

#include <cstddef>
#include <map>
#include <string>
#include <vector>

namespace engine {

class JsonValue {
public:
    enum Kind { failed, null, boolean, integer, real, text, array, object };

    JsonValue() = default;  // null
    explicit JsonValue(Kind kind) : kind_(kind) {}
    JsonValue(bool value) : kind_(boolean), integer_(value) {}
    JsonValue(int value) : kind_(integer), integer_(value) {}
    JsonValue(long long value) : kind_(integer), integer_(value) {}
    JsonValue(double value) : kind_(real), real_(value) {}
    JsonValue(const char* value) : kind_(text), text_(value) {}
    JsonValue(std::string value) : kind_(text), text_(std::move(value)) {}

    static JsonValue parse(const void* bytes, std::size_t length, long mostValues = budget::fileValues);
    static JsonValue parse(const std::string& text) { return parse(text.data(), text.size()); }
    std::string write() const;

    Kind kind() const { return kind_; }
    bool isFailed() const { return kind_ == failed; }
    bool boolValue() const { return integer_ != 0; }
    long long integerValue() const;
    double realValue() const { return kind_ == real ? real_ : static_cast<double>(integer_); }
    const std::string& textValue() const { return text_; }
    const std::vector<JsonValue>& items() const { return items_; }
    const std::map<std::string, JsonValue>& members() const { return members_; }
    const JsonValue& operator[](const std::string& member) const;  // null when absent

    // Both make an array or object of what was none, and return it, for the next call.
    JsonValue& append(JsonValue item);
    JsonValue& set(const std::string& member, JsonValue value);

private:
    friend struct JsonReader;
    Kind kind_ = null;
    long long integer_ = 0;
    double real_ = 0;
    std::string text_;
    std::vector<JsonValue> items_;
    std::map<std::string, JsonValue> members_;
};

}  // namespace engine

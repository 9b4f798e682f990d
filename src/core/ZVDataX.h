// A plain value where the engine expects a counted object: protocol fields, world keys, table rows, touch data.
// Readers use numOf, textOf and dictOf (core/Values.h), which look at the real type.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "engine/objects/String.h"

#include <string>
#include <type_traits>
#include <utility>

namespace Zelvan {

template <class T>
class ZVDataX : public Object {
public:
    explicit ZVDataX(T value) : value_(std::move(value)) {}
    T GetValue() const { return value_; }

    ValueKind valueKind() const override {
        if constexpr (std::is_same_v<T, bool>)
            return ValueKind::boolean;
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return ValueKind::integer;
        else if constexpr (std::is_floating_point_v<T>)
            return ValueKind::real;
        else if constexpr (isText)
            return ValueKind::text;
        else
            return ValueKind::other;
    }
    long long integerValue() const override {
        if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return static_cast<long long>(value_);
        else if constexpr (std::is_floating_point_v<T>)
            return toInteger(value_);
        else if constexpr (isText)
            return String::toInteger(textValue());
        else
            return 0;
    }
    double realValue() const override {
        if constexpr (std::is_arithmetic_v<T>)
            return static_cast<double>(value_);
        else if constexpr (isText)
            return String::toReal(textValue());
        else
            return static_cast<double>(integerValue());
    }
    std::string textValue() const override {
        if constexpr (std::is_same_v<T, std::string>)
            return value_;
        else if constexpr (std::is_same_v<T, const char*>)
            return value_ ? value_ : "";
        else if constexpr (std::is_same_v<T, unsigned long long>)
            return std::to_string(value_);
        else if constexpr (std::is_integral_v<T> || std::is_enum_v<T>)
            return std::to_string(integerValue());
        else if constexpr (std::is_floating_point_v<T>)
            return String::fromReal(value_);
        else
            return {};
    }

private:
    static constexpr bool isText = std::is_same_v<T, std::string> || std::is_same_v<T, const char*>;
    // A number beyond 64 bits, or none at all, must not be undefined.
    static long long toInteger(double real) {
        if (real != real) return 0;
        if (real >= 9.2e18) return 9223372036854775807LL;
        if (real <= -9.2e18) return -9223372036854775807LL - 1;
        return static_cast<long long>(real);
    }

    T value_;
};

// A dictionary box holds its dictionary and answers as if it were the dictionary.
template <>
class ZVDataX<Dictionary*> : public Object {
public:
    explicit ZVDataX(Dictionary* value) : value_(value) {}
    Dictionary* GetValue() const { return value_.get(); }
    ValueKind valueKind() const override { return value_ ? ValueKind::dictionary : ValueKind::none; }
    Dictionary* dictionaryValue() override { return value_.get(); }

private:
    Ref<Dictionary> value_;
};

// How request builders take a list or a structure: any counted object, in practice a dictionary.
template <>
class ZVDataX<Object*> : public Object {
public:
    explicit ZVDataX(Object* value) : value_(value) {}
    Object* GetValue() const { return value_.get(); }
    ValueKind valueKind() const override { return value_ ? value_->valueKind() : ValueKind::none; }
    Dictionary* dictionaryValue() override { return value_ ? value_->dictionaryValue() : nullptr; }
    Array* arrayValue() override { return value_ ? value_->arrayValue() : nullptr; }

private:
    Ref<Object> value_;
};

}  // namespace Zelvan

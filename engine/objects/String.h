// A counted text, UTF-8, never changed after it was made: it may be shared by threads.
#pragma once

#include "engine/objects/Object.h"

#include <cstddef>
#include <string>
#include <string_view>

namespace engine {

class String : public Object {
public:
    explicit String(const char* text = "");
    explicit String(std::string text);
    String(const void* bytes, std::size_t length);

    static String* create(std::string text);
    static String* create(const void* bytes, std::size_t length);

    const char* text() const { return text_.c_str(); }
    const std::string& value() const { return text_; }
    std::size_t length() const { return text_.size(); }
    bool equals(const String* other) const { return other && other->text_ == text_; }
    friend bool operator==(const String& a, const String& b) { return a.text_ == b.text_; }

    ValueKind valueKind() const override { return ValueKind::text; }
    long long integerValue() const override;
    double realValue() const override;
    std::string textValue() const override { return text_; }

    // How every value box converts between texts and numbers: "  12ab" is 12, "x" is 0, 0.5 is "0.5", 3.0 is "3".
    static long long toInteger(std::string_view text);
    static long long toInteger(double value);  // without its fraction; beyond 64 bits the nearest there is
    static double toReal(std::string_view text);
    static std::string fromReal(double value);
    static std::string fromReal(float value);

private:
    const std::string text_;
};

}  // namespace engine

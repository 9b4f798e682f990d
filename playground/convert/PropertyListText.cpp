#include "playground/convert/PropertyListText.h"

using Json = nlohmann::ordered_json;

namespace {
std::string escaped(const std::string& text) {
    std::string safe;
    for (const char letter : text) safe += letter == '<' ? "&lt;" : letter == '&' ? "&amp;" : std::string(1, letter);
    return safe;
}

std::string textOf(const Json& value) {
    std::string inside;
    if (value.is_object()) {
        for (const auto& [name, member] : value.items()) inside += "<key>" + escaped(name) + "</key>" + textOf(member);
        return "<dict>" + inside + "</dict>\n";
    }
    if (value.is_array()) {
        for (const Json& item : value) inside += textOf(item);
        return "<array>" + inside + "</array>\n";
    }
    return "<string>" + escaped(value.is_string() ? value.get<std::string>() : value.dump()) + "</string>";
}
}  // namespace

std::string propertyListOf(const Json& value) {
    return "<plist version=\"1.0\">" + textOf(value) + "</plist>\n";
}

#include "Wire.h"

#include "Reader.h"
#include "network/BigEndian.h"

#include <filesystem>
#include <stdexcept>

namespace messages {
namespace {

using nlohmann::json;
using Zelvan::appendNumber;

int widthOf(const std::string& type) {
    static const std::map<std::string, int> widths = {{"byte", 1}, {"enum", 1}, {"short", 2}, {"int", 4}, {"long", 8}};
    return widths.at(type);
}

[[noreturn]] void fail(const std::string& what) {
    throw std::runtime_error(what);
}

void putFields(std::string& out, const std::vector<Field>& fields, const json& values);

void putField(std::string& out, const Field& field, const json& value) {
    if (field.type == "structure") return putFields(out, field.fields, value);
    if (field.type == "string") {
        const std::string text = value.is_null() ? "" : value.get<std::string>();
        appendNumber(out, static_cast<long long>(text.size()), 2);
        out += text;
    } else if (field.type == "list") {
        appendNumber(out, static_cast<long long>(value.size()), 2);
        for (const json& element : value) putFields(out, field.fields, element);
    } else {
        appendNumber(out,
                     value.is_null()      ? 0
                     : value.is_boolean() ? value.get<bool>()
                                          : value.get<long long>(),
                     widthOf(field.type));
    }
}

void putFields(std::string& out, const std::vector<Field>& fields, const json& values) {
    size_t found = 0;
    for (const Field& field : fields) {
        const bool given = values.is_object() && values.contains(field.name);
        found += given;
        putField(out, field, given ? values[field.name] : json());
    }
    if (found != values.size()) fail("unknown fields in " + values.dump());
}

json completed(const std::vector<Field>& fields, const json& values);

json completed(const Field& field, const json& value) {
    if (field.type == "structure") return completed(field.fields, value);
    if (field.type == "list") {
        if (!value.is_array() && !value.empty()) fail(field.name + " is a list");
        json list = json::array();
        for (const json& element : value) list.push_back(completed(field.fields, element));
        return list;
    }
    const bool isText = field.type == "string";
    if (value.is_null()) return isText ? json("") : json(0);
    if (value.is_structured() || value.is_string() != isText) fail(field.name + " can't be " + value.dump());
    return value.is_boolean() ? json(value.get<int>()) : value;
}

json completed(const std::vector<Field>& fields, const json& values) {
    if (!values.is_object() && !values.empty()) fail("fields are wanted in place of " + values.dump());
    if (fields.size() == 1 && fields[0].type == "structure" && !values.contains(fields[0].name))
        return {{fields[0].name, completed(fields[0], values)}};
    json all = json::object();
    for (const Field& field : fields)
        all[field.name] = completed(field, values.contains(field.name) ? values[field.name] : json());
    for (const auto& [name, value] : values.items())
        if (!all.contains(name)) fail("no field is called " + name);
    return all;
}

class Body {
public:
    explicit Body(std::string_view bytes) : bytes_(bytes) {}
    bool isEmpty() const { return bytes_.empty(); }

    std::string_view take(size_t count) {
        if (count > bytes_.size()) fail("the body ends too early");
        const std::string_view taken = bytes_.substr(0, count);
        bytes_.remove_prefix(count);
        return taken;
    }

    long long number(int width, bool isSigned) {
        const unsigned long long value = Zelvan::readNumber(take(static_cast<size_t>(width)));
        const int spare = 64 - 8 * width;
        return isSigned ? static_cast<long long>(value << spare) >> spare : static_cast<long long>(value);
    }

    json value(const Field& field) {
        if (field.type == "string") return std::string(take(static_cast<size_t>(number(2, false))));
        if (field.type == "structure") return fields(field.fields);
        if (field.type != "list") return number(widthOf(field.type), field.type != "enum");
        json list = json::array();
        for (long long left = number(2, false); left > 0; --left) list.push_back(value(field.fields.front()));
        return list;
    }

    json fields(const std::vector<Field>& fields) {
        json values = json::object();
        for (const Field& field : fields) values[field.name] = value(field);
        return values;
    }

private:
    std::string_view bytes_;
};

}  // namespace

Wire::Wire(const std::string& folder) {
    std::vector<std::string> paths;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".txt") paths.push_back(entry.path());
    Reader reader;
    for (const Module& module : reader.readAll(paths)) {
        for (const Message& reply : module.replies) {
            const std::string name = module.name + "." + reply.action;
            replies_[name] = {name, module.id, reply};
        }
        for (const Message& request : module.requests)
            requests_[{module.id, request.id}] = {module.name + "." + request.action, module.id, request};
    }
    if (!reader.mistakes().empty()) fail(reader.mistakes().front());
}

const Wire::Known& Wire::replyCalled(const std::string& name) const {
    const auto known = replies_.find(name);
    if (known == replies_.end()) fail("no reply is called " + name);
    return known->second;
}

Wire::Frame Wire::reply(const std::string& name, const json& fields) const {
    const Known& known = replyCalled(name);
    Frame frame{known.module, known.message.id, {}};
    putFields(frame.body, known.message.fields, fields);
    return frame;
}

json Wire::complete(const std::string& name, const json& fields) const {
    return completed(replyCalled(name).message.fields, fields);
}

Wire::Request Wire::request(int module, int action, std::string_view body) const {
    const auto known = requests_.find({module, action});
    if (known == requests_.end()) fail("no request " + std::to_string(module) + "/" + std::to_string(action));
    Body rest(body);
    Request request{known->second.name, rest.fields(known->second.message.fields)};
    if (!rest.isEmpty()) fail("the body of " + request.name + " is too long");
    return request;
}

}  // namespace messages

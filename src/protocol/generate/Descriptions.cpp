#include "Descriptions.h"

namespace messages {
namespace {

std::string entry(const std::string& key, const std::string& text) {
    return "<key>" + key + "</key><string>" + text + "</string>";
}

std::string listOf(const std::vector<Field>& fields) {
    if (fields.empty()) return "<array/>";
    std::string list = "<array>";
    for (const Field& field : fields) {
        list += "<dict>" + entry("name", field.name);
        if (!field.isNested())
            list += entry("type", field.type);
        else
            list += "<key>type</key>" + listOf(field.fields) + entry("class", field.type == "structure" ? "1" : "0");
        list += "</dict>";
    }
    return list + "</array>";
}

std::string description(const Module& module, const Message& message) {
    return "<plist><dict>" + entry("module_id", std::to_string(module.id)) + entry("module_name", module.name) +
           entry("action_id", std::to_string(message.id)) + entry("action_name", message.action) +
           "<key>protocol</key>" + listOf(message.fields) + "</dict></plist>\n";
}

}  // namespace

std::map<std::string, std::string> descriptionsOf(const Module& module) {
    std::map<std::string, std::string> files;
    for (const Message& request : module.requests)
        files["protocol_up_" + module.name + "_" + request.action + ".plist"] = description(module, request);
    for (const Message& reply : module.replies)
        files["protocol_down_" + std::to_string(module.id) + "_" + std::to_string(reply.id) + ".plist"] =
            description(module, reply);
    return files;
}

}  // namespace messages

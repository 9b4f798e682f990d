// The server's side of the wire, for stand-in servers: answers as JSON become bytes, requests become JSON.
// A message is named "farm.plant_herbs". What the message files don't allow is thrown as std::runtime_error.
#pragma once

#include "Messages.h"

#include <map>
#include <nlohmann/json.hpp>
#include <string_view>

namespace messages {

class Wire {
public:
    struct Frame {
        int module;
        int action;
        std::string body;
        std::string message() const { return std::string{static_cast<char>(module), static_cast<char>(action)} + body; }
    };
    struct Request {
        std::string name;
        nlohmann::json fields;
    };

    explicit Wire(const std::string& folder);  // of the message files

    // Fields that are left out go as 0, "" or an empty list.
    Frame reply(const std::string& name, const nlohmann::json& fields) const;
    // With all fields, also those left out. A structure that is the only field may come without its wrapping.
    nlohmann::json complete(const std::string& name, const nlohmann::json& fields) const;
    Request request(int module, int action, std::string_view body) const;

private:
    struct Known {
        std::string name;
        int module;
        Message message;
    };
    const Known& replyCalled(const std::string& name) const;

    std::map<std::string, Known> replies_;
    std::map<std::pair<int, int>, Known> requests_;
};

}  // namespace messages

// What the servers say to each request, as told by the files in playground/answers; the README there describes them.
#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace messages {
class Wire;
}

class Answers {
public:
    using json = nlohmann::json;
    using People = std::function<std::vector<json>()>;

    // The one who asks. His record changes as the answer says.
    struct Asker {
        const json& request;
        json& player;
        People others;
    };
    struct Step {
        enum Kind { reply, toOthers, enter } kind;
        std::string message;
        json value;  // the message's fields, or the place entered
    };

    explicit Answers(const std::string& path);  // a file, or a folder of them
    // Throws std::runtime_error when an answer is none of the game's messages.
    void check(const messages::Wire& wire) const;

    bool has(const std::string& request) const { return answers_.count(request) > 0; }
    std::vector<Step> play(const std::string& request, const Asker& asker) const;

private:
    using Pattern = nlohmann::ordered_json;  // messages go out in the order in which they are written

    void read(const std::string& path);

    std::map<std::string, Pattern> answers_;
};

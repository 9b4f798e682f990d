// The description files of the messages, each read once. One that is missing or empty is looked for again.
#pragma once

#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "network/PacketLayout.h"

#include <memory>
#include <string>
#include <unordered_map>

namespace Zelvan {

struct Description {
    Ref<Dictionary> file;
    int module;  // the ids of a request
    int action;
    PacketLayout layout;
};

class Descriptions {
public:
    const Description* request(const std::string& module, const std::string& action);
    const Description* reply(unsigned module, unsigned action);
    const Description* result(const std::string& field);
    void clear();  // only what has grown large

    // "protocol_down_", "0", "2"; a battle result has one name only.
    static std::string fileName(const std::string& prefix, const std::string& first, const std::string& second = "");

private:
    using Cache = std::unordered_map<std::string, std::unique_ptr<const Description>>;
    static const Description* find(Cache& cache, const std::string& file);

    Cache requests_, replies_;
};

}  // namespace Zelvan

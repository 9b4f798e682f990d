// Replies as the server's bytes would give them: all fields of the message, in the boxes that the wire has.
#pragma once

#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

#include <string>
#include <vector>

namespace messages {
struct Module;
}

struct ServerReply {
    int module = 0, action = 0;
    engine::Ref<engine::Dictionary> fields;

    // "agate.agate_list". What is not given is 0, "" or empty. A field that the message doesn't have, and a message
    // that doesn't exist, fail the test.
    ServerReply(const std::string& message, engine::Dictionary* given);
    ServerReply(int module, int action, engine::Dictionary* given);
};

// Every message of the game.
const std::vector<messages::Module>& allMessages();

// Bends one in five of the servers' messages.
#pragma once

#include "playground/play/Dice.h"
#include "playground/server/Outgoing.h"

namespace play {

class Liar {
public:
    using Confessor = std::function<void(const std::string& lie)>;
    Liar(unsigned seed, Confessor confess) : dice_(seed), confess_(std::move(confess)) {}

    std::vector<server::Outgoing> operator()(server::Outgoing truth);

private:
    // Each tells what it has done.
    std::string bend(nlohmann::json& value);
    std::string bendList(nlohmann::json& list);
    std::string bendText(nlohmann::json& text);

    Dice dice_;
    Confessor confess_;
};

}  // namespace play

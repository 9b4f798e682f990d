// Everyone whom the game speaks to, on this machine: account service, server of downloads and battle reports, both
// gateways.
#pragma once

#include "Wire.h"
#include "core/Settings.h"
#include "playground/server/Answers.h"
#include "playground/server/Gateway.h"
#include "playground/server/Players.h"
#include "playground/server/WebServer.h"

#include <string>

class StandIn {
public:
    struct Folders {
        std::string answers, messages;
        std::string downloads;  // the files of the download server, under their content names
        std::string data;       // what is made and remembered here: certificate, players
    };
    // The ports are those of the released game while they are free.
    explicit StandIn(const Folders& folders, const Zelvan::Settings& released = {});

    // With these the game finds them.
    Zelvan::Settings settings() const { return settings_; }

private:
    std::string answerAccount(const WebServer::Request& request);
    std::string answerDownload(const WebServer::Request& request) const;
    std::string reportOf(const std::string& id) const;

    const Folders folders_;
    const messages::Wire wire_;
    const Answers gameAnswers_, accountAnswers_, reports_;
    Players players_;
    const std::string certificate_;
    const WebServer account_, downloads_;
    const Gateway gateway_;
    Zelvan::Settings settings_;
};

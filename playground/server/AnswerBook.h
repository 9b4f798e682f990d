// All that the files in playground/answers say, texts and C++ alike.
#pragma once

#include "playground/server/Call.h"

#include <map>

namespace server {

struct AnswerBook {
    static AnswerBook& compiled();  // filled before main begins

    void add(const std::string& request, const Answer& answer);
    void remember(const std::string& name, const json& ofNewcomer, const json& ofVeteran, bool isDaily = false);

    const Answer* find(const std::string& request) const;
    void follow(Call& call, const std::string& requestOrEvent) const;
    void amend(Call& call, const std::string& message, json& fields) const;
    void fillIn(json& player) const;  // what he doesn't have yet
    void beginDay(Call& call) const;  // unless it has begun for him already

    std::map<std::string, Answer> answers;
    std::multimap<std::string, Answer> followers;
    std::multimap<std::string, void (*)(Call&, json&)> amendments;
    json newcomer = json::object(), veteran = json::object();
    std::vector<std::string> daily;  // the names that begin anew each day
    std::map<std::string, json (*)(const json&)> makers;
    std::vector<std::string> saidTwice;  // the first holds
};

}  // namespace server

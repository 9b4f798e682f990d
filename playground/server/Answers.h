// How a C++ file in playground/answers joins the servers: by constants of these kinds. The README there shows one.
#pragma once

#include "playground/server/Call.h"

#include <initializer_list>

namespace server {

struct NamedAnswer {
    const char* name;
    void (*answer)(Call&);
};

// One answer for each request: "farm.harvest", or "/route.php" for the last word of a web address.
struct Answers {
    Answers(std::initializer_list<NamedAnswer> answers);
};

// What also happens after a request, whoever answers it, or upon an event. "*": after all that is done for a player.
struct Follows {
    Follows(const char* requestOrEvent, void (*answer)(Call&));
};

// Adds a module's own fields to another module's message, whenever that goes out.
struct Amends {
    Amends(const char* message, void (*amend)(Call&, json& fields));
};

// What is remembered of each player, and how it begins. Those who were saved without it get it at the next start.
struct Remembers {
    Remembers(const char* name, json ofEveryone);
    Remembers(const char* name, json ofNewcomer, json ofVeteran);
};

// The same for what must be worked out, from the tables or from his other values; only the plain ones are there yet.
struct RemembersMade {
    RemembersMade(const char* name, json (*make)(const json& player));
};

// As `Remembers`, but it begins anew with his first request of each day.
struct Daily {
    Daily(const char* name, json ofEveryone);
    Daily(const char* name, json ofNewcomer, json ofVeteran);
};

bool isVeteran(const json& player);

}  // namespace server

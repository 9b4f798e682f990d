// One request while it is answered: what was asked, who asked, and all that an answer can do.
#pragma once

#include <nlohmann/json.hpp>

#include <functional>
#include <string>
#include <vector>

extern template class nlohmann::basic_json<>;  // compiled once, in Json.cpp, and not with every answer

namespace server {

using json = nlohmann::json;
class Call;
class Server;
using Answer = std::function<void(Call&)>;

class Call {
public:
    Call(Server& server, std::string name, json request, json& player, bool inRealm);

    const std::string name;  // "farm.harvest"
    const json request;
    json& player;        // all that is remembered about him
    const bool inRealm;  // it came over the realm's connection

    // A field of the request, or else what is remembered. A name that nobody knows fails the answer.
    const json& value(const std::string& name) const;
    int num(const std::string& name) const;
    std::string text(const std::string& name) const;

    json& operator[](const std::string& name);  // what is remembered, to read or to change
    void add(const std::string& name, long long difference);
    void beginAsNewcomer();  // all else about him is forgotten
    json& world();           // remembered for all players together; empty at first

    // Fields that are left out go as 0, "" or an empty list; a structure that stands alone needs no wrapping.
    void reply(const json& fields = {});
    void result(int code) { reply({{"result", code}}); }
    void push(const std::string& message, const json& fields = {});
    void tellOthers(const std::string& message, const json& fields);  // those in the same town
    void tellAll(const std::string& message, const json& fields);     // all who play now, himself too
    void page(const std::string& bytes);                              // to a web request, in place of JSON

    // With the same request and player. A pending one of the same label is forgotten, as by `cancel`.
    void later(double seconds, const Answer& answer, const std::string& label = "");
    void cancel(const std::string& label);                          // or an event
    void raise(const std::string& event, const json& fields = {});  // for all that `Follows` it
    // Also when the servers have closed meanwhile: it then happens at its own time as soon as they open again.
    void raiseLater(double seconds, const std::string& event);
    void as(json& person, const Answer& answer);  // for another person, without the request's fields
    void at(bool realm, const Answer& answer);    // for the same one in the realm, or at home

    void enter(int town);  // raises town.arrived and town.left; in the realm st_town.arrived and st_town.left
    void leave();
    int town() const;                // 0: he is in none
    bool isOnline();                 // in a town here or in the realm
    std::vector<json*> others();     // in the same town, players and residents
    std::vector<json*> players();    // all who have ever played here
    std::vector<json*> residents();  // the people whom the server makes up
    json* person(int id);            // by his number here or in the realm; null when there is none
    json* personCalled(const std::string& nickname);

    int now() const;               // seconds since 1970, by the server's clock
    int todayAt(int hour) const;   // the same, by the player's calendar; 24 is the coming midnight
    int weekAt(int hour) const;    // counted from the midnight with which this week's Monday began
    int random(int from, int to);  // both included; each module has dice of its own, which fall alike in every play

    // Keeps a message for good, for the web server to give out: a battle report. The number is its id.
    int publish(const std::string& message, const json& fields);
    std::string published(int id) const;  // empty when there is none

    const std::string& pageGiven() const { return page_; }

private:
    Server& server_;
    std::string page_;
};

// Small words for records and lists of records.
int numOf(const json& record, const std::string& name);  // 0 when missing; the tables' "12" is 12 too
std::string textOf(const json& record, const std::string& name);
json* findIn(json& list, const std::string& name, const json& value);
bool removeFrom(json& list, const std::string& name, const json& value);
bool holds(const json& list, const json& value);
json only(const json& record, const std::vector<std::string>& names);  // of a list: of each of its records
json with(json record, const json& more);

}  // namespace server

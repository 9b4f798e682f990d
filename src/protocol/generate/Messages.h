// What a message file says: one module of the server with its requests and replies.
#pragma once

#include <string>
#include <vector>

namespace messages {

struct Field {
    std::string type;
    std::string name;
    std::vector<Field> fields;  // of a structure, or of one element of a list

    bool isNested() const { return type == "structure" || type == "list"; }
    bool operator==(const Field&) const = default;
};

// Who gets a reply: a panel, or whoever has this member, "Class::member".
struct Receiver {
    std::string member;
    int type = 0;
    int sub = -1;  // the sub-panel that gets the reply, or -1
    int tag = 0;
    std::string what{};  // tells the tags apart that one panel has for the same reply

    int panel() const { return sub < 0 ? type : sub; }  // that gets it in the end
};

// What happens to a reply. Own: its handler, or the request's builder, is written by hand.
enum class Effect { none, forwarded, ignored, ignoredAsHandled, own };

// What a request changes. Of the plain deeds several may be under way, when their fields differ; of one that goes alone
// never.
enum class Deed { no, move, plain, alone };

struct Message {
    std::string comment;
    std::string member;
    std::string action;
    int id = 0;
    int line = 0;
    std::vector<Field> fields;
    Effect effect = Effect::none;
    Deed deed = Deed::no;
    std::string done;                 // what the player is told of a deed who has left its window
    int doneResult = -1;              // when the reply has this result; -1: always
    std::vector<Receiver> receivers;  // of an own reply: the panels that its handler may hand it to
};

// Neither a request nor a reply, and without arguments.
struct Member {
    std::string comment;
    std::string name;
    std::string result;  // its type
};

struct Module {
    std::string comment;
    std::string className;
    std::string name;  // as sent; empty for a module without requests
    int id = -1;
    bool isRealm = false;   // reached over the realm's connection
    bool isObject = false;  // the class is an engine::Object too
    std::vector<Message> requests;
    std::vector<Message> replies;
    std::vector<Member> others;
};

}  // namespace messages

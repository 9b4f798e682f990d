// Asking the server. The senders of all modules (protocol/Module_*.h) end here; the message files say which windows
// take the answers (src/protocol/README.md).
//
// The server answers in turn, but late on a slow line, and now and then not at all. Every wait ends with its answer,
// with the connection, or after ten seconds.
//
// What pays, spends, gives away, chooses, signs up or starts something is a deed: its message file says so. One with a
// price takes three steps: the touch waits for the answer that tells the price, asks the player, and sends the deed.
//     void ZV_UIAgate::event_buy(Bowl bowl) {
//         if (awaits(this, reply::agate::agate_list)) return;  // this and askSpend: UI/Hints.h
//         askSpend({this, [=, this] { return questionOf(bowl); }}, "ZV_UIAgate",
//                  [bowl] { Module_Agate::_instance()->sendAgate_use(box<unsigned char>(bowl)); });
//     }
//
// While the answer to a deed is out it is not sent again, and the control that was touched for it rests. The panel that
// takes the answer lives on, though it may have closed, and tells how the deed went. Most panels then ask for what has
// changed. The deed is over when they know that too: until then no touch in that window opens a question, since its
// price may be about to change.
//
// What became of a deed without an answer nobody knows: the windows that would have taken it ask anew for what they
// show (askAnew, UI/panels/AsksServer.h). They also do when it was refused, since what they show may no longer hold.
#pragma once

#include "core/Names.h"

#include <initializer_list>
#include <string>

namespace engine {
class Dictionary;
class Node;
class Object;
}  // namespace engine

namespace Zelvan {

class ZVContentPlaneBase;

struct Field {
    const char* name;
    Object* value;
};

// True when the frame went out. A request with a missing field is not sent: the server would misread it.
bool sendRequest(const char* module, const char* action, std::initializer_list<Field> fields);
// To the request sent last: what its answer will not tell and its handler wants to know again.
void noteWithRequest(const char* name, Object* value);
void expectNoAnswer();  // to the request sent last: no touch waits for it, and it isn't asked again when none comes

// While a reply is handled: the fields of the request that it answers, also when several were under way. Null when the
// server says it unasked.
Dictionary* asked();
// Whether it is about this one, by a field of the request: the player may look at another one by now. What the server
// says unasked is about any.
bool isAbout(const char* field, int id);

// "farm.harvest" waits for its answer: any, or one whose field says this.
bool isOut(const char* request, const char* field = nullptr, int id = 0);
bool isOutWith(const Object* noted);  // one with which this object was noted
// A deed whose answer goes to the window in which this stands; outside of windows, one that none takes.
bool isDeedOut(const Node* part);

// For the toolkit.
inline constexpr int anyReply = -1;
bool isComing(const ZVContentPlaneBase* window, int reply = anyReply);  // an answer that it takes under this tag
bool namesOldPrice();                       // what is handled: a deed was done since it was asked for
ZVContentPlaneBase* closedAsker(int type);  // the panel of this type that asked for what is handled and has closed
void askForWhatIsMissing();                 // in every frame

// Where they go instead of to the gateway, in tests. Null: to the gateway. Either forgets what was asked.
using RequestRoute = bool (*)(const std::string& module, const std::string& action, Dictionary& fields);
void setRequestRoute(RequestRoute route);
void awaitNoQuestion();  // as if all answers had come: a test's server only says what matters

}  // namespace Zelvan

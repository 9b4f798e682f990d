// Asking the server. The senders of all modules (protocol/Module_*.h) end here.
//
// An answer may come late, twice or never. So what pays, spends, gives away, chooses, signs up or starts something is a
// deed: its message file says so (src/protocol/README.md), and then, wherever it is sent from, while its answer is out
//   - it is not sent again, and the control that was touched for it rests;
//   - no touch opens a question (UI/Hints.h), since the answer may change its price;
//   - the panel that takes the answer lives on, though it may have closed: it tells how the deed went.
// A deed is over when the game also knows what it has asked because of the answer. A new connection ends every wait,
// and so do ten seconds; an answer that comes later is still told.
//
// What only asks is asked twice more when ten seconds have brought nothing, or twice as long as the last answer took;
// again and again while a panel has never heard the answer, and not for a touch that no open panel waits for.
// After a deed or move without an answer all open panels ask anew for what they show, and so they do after an old
// answer: one to a deed that was given up, or done again since. Its price may be an old one too, and open questions go.
// They also do when a deed was refused that no answer had set off: perhaps what they show no longer holds.
// What a panel or a touch has asked for before a deed or a move in a panel, but hears only behind the answer to that,
// is asked for anew: it may be what held before.
// Not every answer says what it is about. When a question gets none, but another of its name did, they may have taken
// each other's: panels ask anew then too, and don't show one that comes so late.
#pragma once

#include "core/Names.h"

#include <initializer_list>
#include <string>

namespace engine {
class Dictionary;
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

// While a reply is handled: the fields of the request that it answers, also when several were under way. Null when the
// server says it unasked.
Dictionary* asked();
// Whether it is about this one, by a field of the request: the player may look at another one by now. What the server
// says unasked is about any.
bool isAbout(const char* field, int id);
// Whether a touch has asked for it, but no answer came in time, no panel was held up, and the player has touched
// another control since: no window, tip or question opens for it any more.
bool isTouchPast();
bool isAskedAnew();  // or the game has asked for it by itself, because of a deed
// Adds to the request sent last what its answer will not tell and its handler wants to know again.
void noteWithRequest(const char* name, Object* value);
// The request sent last is no deed this time: the game repeats it by itself, and nobody waits for its answer. Only for
// one that has an answer.
void awaitNobody();

bool isOut(const char* request);                             // "farm.harvest" waits for its answer
bool isOut(const char* request, const char* field, int id);  // one that is about this one
bool isUntold(const char* question);                         // it is out, and no equal one has been answered since
bool isOutWith(const Object* noted);                         // whether a request that was sent with this object waits
bool isDeedOut();
int oldAnswers();  // how many have come that may name an old price
// Whether something that the panel has asked for has never come, or may have changed by a deed without an answer: its
// controls rest until it knows what to show.
bool isUnsure(const ZVContentPlaneBase* panel);
void askForWhatIsMissing();  // in every frame
// The panel of this type that asked for what is being answered, when it has closed meanwhile; or null.
ZVContentPlaneBase* closedAsker(int type);

// Where they go instead of to the gateway, in tests. Null: to the gateway. Either forgets what was asked.
using RequestRoute = bool (*)(const std::string& module, const std::string& action, Dictionary& fields);
void setRequestRoute(RequestRoute route);
void awaitNoQuestion();  // as if all answers had come: a test's server only says what matters

// The player's own partners; the reply reaches every panel that shows them.
void requestRoleList();

}  // namespace Zelvan

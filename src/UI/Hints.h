// Saying something to the player, and asking. Texts may carry the markup of ZV_UITextSprite.
#pragma once

#include "UI/tips/TextTip.h"
#include "core/Names.h"

#include <functional>
#include <initializer_list>
#include <string>
#include <utility>

namespace engine {
class Dictionary;
class Object;
struct Point;
}  // namespace engine

namespace Zelvan {

inline constexpr int noticeIcon = 1, successIcon = 3;

// A floating hint in the middle of the screen.
void showHint(const std::string& text, int icon = noticeIcon, float seconds = 3);

// The hint that belongs to a reply's code; codes without a text are silent. Returns the code.
//     if (showResult(reply, {{1, "聚宝失败"}, {2, "元宝不足"}}) != 0) return;
struct ResultText {
    int code;
    std::string text;
    int icon = noticeIcon;
};
int showResult(Dictionary* reply, std::initializer_list<ResultText> texts, const char* key = "result");

// What a touch needs the server to have told, a price or how often it may be done, it names before all else:
//     if (awaits(this, reply::agate::agate_list)) return;
// True until the window in which this stands has heard that reply. The touched control rests as long, no other does,
// and goes on by itself when the reply comes soon.
bool awaits(const Node* part, int reply);
// The same where each reply tells of one partner: until it has told of this one.
bool awaits(const Node* part, int reply, bool isTold);

// What a question says. Where that may change while it is open, as a price does, it is a function: the question then
// says what holds now, and goes (as if cancelled) when there is nothing left to ask: "", or the owner is gone.
//     askSpend({this, [this] { return formatText("是否花费%d元宝进行聚宝", price_); }}, "ZV_UIAgate", …);
struct Wording {
    Wording(const char* fixed) : Wording(std::string(fixed)) {}
    Wording(std::string fixed) : first(std::move(fixed)) {}
    Wording(Object* owner, std::function<std::string()> words);

    const std::string first;
    const std::function<std::string()> now{};
};

// Questions. While the panel waits for the answer to a deed (protocol/Requests.h), which may change a price, a touch in
// it opens only those of askOk with fixed words. Their answers come after the window has closed, when the asking panel
// may be gone: an answer that needs it captures Ref(this), or is wrapped in ifAlive (core/Callbacks.h).
using Answer = std::function<void()>;
// A question that another window replaces gets no answer; with `cancelIfGone` that counts as cancelled.
void askOk(const Wording& question, Answer ok, Answer cancel = {}, bool cancelIfGone = false);
// Before ingots are spent. The player may tick that the question isn't asked again for this tag: then ok runs at once.
void askSpend(const Wording& question, const std::string& tag, Answer ok, Answer cancel = {});
std::string spendSetting(const std::string& tag);  // where the user defaults keep that tick

// A tip of this type in the tip window, in place of the one that is open. Without a point it stands in the middle.
void openTip(int type, Dictionary* data, const Point* world = nullptr);
// Beside the node; null where no such tip can be shown.
TextTip* showTextTip(Node* anchor, std::initializer_list<TipDir> sides, const std::string& text, float width = 0);
// A longer text with an OK button.
void showNotice(const std::string& text);

}  // namespace Zelvan

#include "UI/Hints.h"

#include "UI/ContentTypes.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/SecondTap.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/tips/ZVTipTemplate.h"
#include "UI/tips/ZVTipWindows.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/ZVSceneBase.h"
#include "core/ZVWorld.h"
#include "engine/actions/CallAction.h"
#include "engine/files/UserDefaults.h"
#include "network/ZVNetwork.h"
#include "protocol/Requests.h"

#include <memory>
#include <utility>

namespace Zelvan {

namespace {
// Lives as long as the window that asks it.
struct Question {
    Question(Answer ok, Answer cancel, bool cancelIfGone)
        : ok(std::move(ok)), cancel(std::move(cancel)), cancelIfGone(cancelIfGone) {}
    Question(const Question&) = delete;
    ~Question() {
        if (cancelIfGone && cancel) runOnMain(nullptr, std::move(cancel));  // not amid the window's end
    }
    void answer(Answer Question::*chosen) {
        const Answer call = std::move(this->*chosen);
        ok = cancel = {};
        if (!call) return;
        if (const Ref<ZVButton> control = opener.lock())
            control->act(call);
        else
            call();
    }

    Answer ok, cancel;
    const bool cancelIfGone;
    const Weak<ZVButton> opener{ZVButton::acting()};
};

// What a button of the window runs.
class Choice : public CallAction {
public:
    Choice(std::shared_ptr<Question> question, Answer Question::*answer)
        : question_(std::move(question)), answer_(answer) {}
    void execute() override { question_->answer(answer_); }

private:
    std::shared_ptr<Question> question_;
    Answer Question::*answer_;
};

// The tick spares him the question, not a look at the price: after a purchase the next one may cost more.
bool isPriceUnread(const std::string& tag, const std::string& question) {
    static std::pair<std::string, std::string> paid;
    const std::string price = question.substr(0, question.find('('));  // without how often he may still do it
    const bool isNext = paid.first == tag && paid.second != price;
    if (isUnread() || (isNext && isRepeated())) return true;
    paid = {tag, price};
    return false;
}

// A deed is out whose answer may change the price.
bool mustWait() {
    const ZVButton* control = ZVButton::acting();
    if (!control || !isDeedOut(control)) return false;
    ZVButton::putOffWhile([control] { return isDeedOut(control); });
    return true;
}

bool putOffFor(const Node* part, int reply) {
    ZVContentPlaneBase* window = windowAround(part);
    if (!window) return false;
    if (!isComing(window, reply)) askAnew(window);  // it has asked in vain
    if (!isComing(window, reply)) return false;
    ZVButton::putOffWhile([window = Weak(window), reply, isNext = window->hasHeard(reply)] {
        const Ref<ZVContentPlaneBase> held = window.lock();
        return held && (isNext || !held->hasHeard(reply)) && isComing(held.get(), reply);
    });
    return true;
}

void ask(int type, const Wording& wording, const std::string& tag, std::shared_ptr<Question> question) {
    openTip(type, record({{"msg", box(wording.first)},
                          {"wording", wording.now ? box(wording.now) : nullptr},
                          {"fn_tag", box(tag)},
                          {"fn_block", autoreleased(new Choice(question, &Question::ok))},
                          {"cancel_block", autoreleased(new Choice(question, &Question::cancel))}}));
}
}  // namespace

Wording::Wording(Object* owner, std::function<std::string()> words)
    : first(words()), now([owner = Weak<Object>(owner), words = std::move(words)] {
          const Ref<Object> held = owner.lock();
          return held ? words() : "";
      }) {}

void showHint(const std::string& text, int icon, float seconds) {
    ZVSceneBase* scene = world()->getCurrentScene();
    if (!scene) return;
    const Size screen = scene->getContentSize();
    auto* tip = ZVTipTemplate::object();
    tip->setContentSize(screen);
    tip->setPosition(screen.width / 2, screen.height / 2);
    scene->addChild(tip, layer::hint);
    tip->showText(text, icon, seconds);
}

int showResult(Dictionary* reply, std::initializer_list<ResultText> texts, const char* key) {
    const int code = numOf(reply, key);
    for (const ResultText& result : texts)
        if (result.code == code) showHint(result.text, result.icon);
    return code;
}

bool awaits(const Node* part, int reply) {
    const ZVContentPlaneBase* window = windowAround(part);
    if (!window || window->hasHeard(reply)) return false;
    // It never asks for that, and may go on; or there is no connection, and nobody can.
    return putOffFor(part, reply) || !ZVNetwork::_instance()->isConnected();
}

bool awaits(const Node* part, int reply, bool isTold) {
    if (!isTold) putOffFor(part, reply);
    return !isTold;
}

void askOk(const Wording& question, Answer ok, Answer cancel, bool cancelIfGone) {
    if (question.now && mustWait()) return;  // what always reads the same names nothing that a deed changes
    ask(panel::alertOKWndTemplate, question, "",
        std::make_shared<Question>(std::move(ok), std::move(cancel), cancelIfGone));
}

std::string spendSetting(const std::string& tag) {
    return "cannot_show_ingot_alert_wnd." + tag;
}

void askSpend(const Wording& question, const std::string& tag, Answer ok, Answer cancel) {
    const auto* open = openPanel<ZVTipWindows>(panel::tipWindows);
    if (open && open->getContentType() == panel::ingotAlertTemplate) return;
    if (mustWait() || namesOldPrice() || question.first.empty()) return;
    if (ok && UserDefaults::getBool(spendSetting(tag))) return isPriceUnread(tag, question.first) ? void() : ok();
    ask(panel::ingotAlertTemplate, question, tag, std::make_shared<Question>(std::move(ok), std::move(cancel), false));
}

void openTip(int type, Dictionary* data, const Point* world) {
    // A copy, since the place is no part of what the data tell of.
    const auto own = data ? Ref<Dictionary>::adopt(data->copy()) : make<Dictionary>();
    if (world) {
        own->set(box(world->x), "x");
        own->set(box(world->y), "y");
    }
    ZVUIController* controller = ZVUIController::_instance();
    controller->closeWithUIType(panel::tipWindows, 0);
    controller->pushOpen(panel::tipWindows, ZV_DLG_INFO::with(own.get(), type));
}

TextTip* showTextTip(Node* anchor, std::initializer_list<TipDir> sides, const std::string& text, float width) {
    auto* tip = pushPanel<TextTip>(panel::tipRedDrug);
    if (!tip) return nullptr;
    for (const TipDir side : sides) tip->addHint(side);
    tip->setText(text, width);
    tip->show(anchor);
    return tip;
}

void showNotice(const std::string& text) {
    pushPanel<ZVContentPlaneBase>(panel::confirmTipTemplate, ZV_DLG_INFO::with(record({{"message", box(text)}})));
}

}  // namespace Zelvan

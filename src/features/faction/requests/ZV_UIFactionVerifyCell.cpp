#include "features/faction/requests/ZV_UIFactionVerifyCell.h"

#include "UI/text/FitColumn.h"
#include "features/faction/common/FactionFaces.h"
#include "features/faction/common/FactionRules.h"
#include "protocol/Module_Faction.h"
#include "protocol/Requests.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
enum { passTouched = 50, refuseTouched = 51 };
constexpr float nameWidth = 106;
}  // namespace

ZV_UIFactionVerifyCell::ZV_UIFactionVerifyCell() {
    config();
    takeConfiguredSize();
    initControls();
}

void ZV_UIFactionVerifyCell::config() {
    setConstants({{"width", 543}, {"height", 77}, {"pass_x", 428}, {"refuse_x", 502}});
    setConstants({{"name_x", 58}, {"level_x", 158}, {"rank_x", 244}, {"time_x", 346}});
}

void ZV_UIFactionVerifyCell::initControls() {
    name_ = addColumn("name_x");
    level_ = addColumn("level_x");
    rank_ = addColumn("rank_x");
    age_ = addColumn("time_x");
    answers_ = {addAnswer("通过", passTouched, "pass_x"), addAnswer("拒绝", refuseTouched, "refuse_x")};
}

// Neither takes touches beyond the middle between the two.
ZVButton* ZV_UIFactionVerifyCell::addAnswer(const char* words, int tag, const char* x) {
    ZVButton* answer = wordsButton(words, green, 2, this, tag);
    place(answer, center, getFloatConfig(x), getContentSize().height / 2, this);
    const float room = getFloatConfig("refuse_x") - getFloatConfig("pass_x");
    answer->setTouchScale(1, std::min(1.f, room / answer->getWidth()));
    return answer;
}

void ZV_UIFactionVerifyCell::fill(Dictionary* entry) {
    Dictionary* request = dictOf(entry, "faction_request");
    requestId_ = numOf(request, "request_id");
    for (ZVButton* answer : answers_) answer->standsFor(requestId_);
    name_->setString(textOf(request, "player_name"));
    fitColumn(name_, nameWidth);
    level_->setString(textOf(request, "player_level"));
    rank_->setString(textOf(request, "SportRanking"));
    age_->setString(ageText(numOf(request, "req_time")));
}

void ZV_UIFactionVerifyCell::ZVOnTouch(Object*, int tag) {
    if (tag == passTouched) event_pass();
    if (tag == refuseTouched) event_refuse();
    for (ZVButton* answer : answers_) answer->restWhile([this] { return isDeedOut(this); });  // the other one too
}

void ZV_UIFactionVerifyCell::event_pass() {
    Module_Faction::_instance()->sendAccept_request(box(requestId_));
}

void ZV_UIFactionVerifyCell::event_refuse() {
    Module_Faction::_instance()->sendDeny_request(box(requestId_));
}

}  // namespace Zelvan

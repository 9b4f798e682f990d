#include "features/activities/newyear/ZV_UINewYearVisit.h"

#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/text/ZV_UILink.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/ZVLocale.h"
#include "engine/text/Label.h"
#include "features/activities/ActivitiesPanels.h"
#include "features/activities/newyear/FestivalWindows.h"
#include "features/activities/newyear/Visits.h"
#include "game/chat/GreetingPanel.h"
#include "protocol/Module_Red_envelopes.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene.h"

namespace Zelvan {

namespace {
constexpr int envelopesADay = 3;
constexpr float chatOpeningSeconds = 0.7f;
constexpr Color3 noteColour(163, 140, 86);

void event_visit(Visit visit) {
    if (visit.done) return showHint("已经拜访过该NPC", successIcon);
    const int quest = visitQuestOf(visit.npc);
    if (quest == 0) return;
    closeAllPanels();
    if (ZVScene* scene = currentScene()) scene->finderByType(findQuestReceiver, quest);
}

void showFriendChannel() {
    if (auto* chat = openPanel<GreetingPanel>(panel::chat)) chat->showFriends();
}

void event_friend() {
    closePanel(panel::newYearVisit);
    openWithBackdrop(panel::chat);
    if (ZVContentPlaneBase* chat = findPanel(panel::chat)) after(chat, chatOpeningSeconds, showFriendChannel);
}

void showLink(ZV_UILink* link, const std::string& name, bool done) {
    link->removeAllText();
    if (!name.empty())
        link->addText(ZVLocale::_instance()->stringFromDefault(done ? name + "✓" : name), done ? green : white);
    link->generate();
    const auto [width, height] = link->getContentSize();
    link->setTouchArea({0, -height / 2, width, 2 * height});
}

void build_npc_data(ZV_UILink* link, Visit visit) {
    showLink(link, npcWithTownName(visit.npc), visit.done);
    link->setBlock(callClosure([visit] { event_visit(visit); }));
}
}  // namespace

void ZV_UINewYearVisit::config() {
    ZVWindows::config();
    setConstants({{"say_bg_x", 63}, {"say_bg_y", 449}, {"say_x", 84}, {"say_y", 449}, {"say_s", 16}, {"say_w", 525}});
    setConstants({{"can_visit_x", 66}, {"can_visit_y", 326}, {"receiving_red_x", 66}, {"receiving_red_y", 144}});
    setConstants({{"desc_x", 66}, {"desc_y", 95}, {"visit_friend_x", 66}, {"visit_friend_y", 226}});
    setConstants({{"visit_npc_1_x", 66}, {"visit_npc_1_y", 275}, {"visit_npc_2_x", 305}, {"visit_npc_2_y", 275}});
}

void ZV_UINewYearVisit::loadUIFace() {
    setBackground("ui_christmas", "圣诞活动_背景.png");
    setTitle("ui_new_year", "中秋活动.png");
    addTexts();
    npcs_[0] = placeAt(ZV_UILink::object(), centerLeft, "visit_npc_1", this);
    npcs_[1] = placeAt(ZV_UILink::object(), centerLeft, "visit_npc_2", this);
    friend_ = placeAt(ZV_UILink::object(), centerLeft, "visit_friend", this);
    friend_->setBlock(callClosure(event_friend));
    scaleFestivalWindow(this);
}

void ZV_UINewYearVisit::appearDidFinish() {
    Module_Red_envelopes::_instance()->sendGet_envelopes_info();
}

void ZV_UINewYearVisit::addTexts() {
    constexpr char greeting[] =
        "中秋佳节倍思亲！你还记得你曾经帮助过的星澜录世界镇民们吗？"
        "他们可是想你想的紧啊，快去拜访他们吧，他们可是有准备红包的哦~";
    constexpr char rules[] =
        "活动期间，拜访指定的NPC，可获得红包。\n"
        "向好友发送祝福的话，也能获得红包，例如：中秋快乐，国庆快乐。";
    placeAt(picture("ui_npc_windows", "npc对话气泡.png"), centerLeft, "say_bg", this)->setFlipX(true);
    placeAt(festivalText(greeting, yellow, getFloatConfig("say_w"), getFloatConfig("say_s")), centerLeft, "say", this);
    placeAt(label("今日可拜访的对象", 21, yellow), centerLeft, "can_visit", this);
    received_ = placeAt(label(""), centerLeft, "receiving_red", this);
    placeAt(festivalText(rules, noteColour), centerLeft, "desc", this);
}

void ZV_UINewYearVisit::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::red_envelopes::get_envelopes_info) async_handle_get_envelopes_info(reply);
}

void ZV_UINewYearVisit::async_handle_get_envelopes_info(Dictionary* reply) {
    const bool hasGreeted = boolOf(reply, "is_get_from_friend");
    showLink(friend_, "任意一好友", hasGreeted);

    Dictionary* visited = dictOf(reply, "npc_id_list");
    const std::array<Visit, 2> visits = settleVisits(visited);
    for (std::size_t i = 0; i < visits.size(); ++i) build_npc_data(npcs_[i], visits[i]);

    const int received = hasGreeted + int(entriesOf(visited).size());
    received_->setString(formatText("已领取红包%d/3", received));
    received_->setColor(received < envelopesADay ? white : green);
}

}  // namespace Zelvan

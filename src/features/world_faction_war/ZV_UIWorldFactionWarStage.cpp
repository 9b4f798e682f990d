#include "features/world_faction_war/ZV_UIWorldFactionWarStage.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "features/world_faction_war/ZV_UIWorldFactionWarResult.h"
#include "game/RolePictures.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int reportModule = 50, reportAction = 10;
constexpr int portraitTag = 1;
constexpr float besideFrame = 4;
constexpr Color3 versusColour(245, 161, 0);
constexpr char reportPage[] = "route.php?m=";
constexpr char gameProperty[] = "world_faction_war_report";

void block_open_faction_war() {
    ZVUIController::_instance()->open(panel::worldFactionWar, 0, nullptr, nullptr);
}
}  // namespace

std::string ZV_UIWorldFactionWarStage::reportUrl(const std::string& address, int reportId) {
    if (std::ranges::count(address, '%') != 1) return "";
    for (const std::string_view conversion : {"%d", "%i", "%u", "%ld", "%lu", "%lld", "%llu"})
        if (const std::size_t at = address.find(conversion); at != address.npos)
            return std::string(address).replace(at, conversion.size(), std::to_string(reportId));
    return "";
}

ZV_UIWorldFactionWarStage::ZV_UIWorldFactionWarStage()
    : MatchStage({.fighting = "战)", .logged = "战报)", .noReport = "未获取到战报，请稍后再试"}) {}

void ZV_UIWorldFactionWarStage::config() {
    MatchStage::config();
    setConstants({{"faction_name_x", 5},
                  {"faction_name_end", 165},
                  {"faction_player_current_x", 82},
                  {"current_player_x", 115},
                  {"current_player_y", 70},
                  {"current_player_sz", 90}});
}

void ZV_UIWorldFactionWarStage::loadUIFace() {
    MatchStage::loadUIFace();
    const Size face = getContentSize();
    leftCorner_ = addCorner(true);
    rightCorner_ = addCorner(false);
    place(label("VS", 35.7f, versusColour), center, face.width / 2, face.height - getFloatConfig("current_player_y"),
          this);
}

ZV_UIWorldFactionWarStage::Corner ZV_UIWorldFactionWarStage::addCorner(bool left) {
    const Size face = getContentSize();
    ZVUIBase* frame = place(picture("ui_farmland", "药园_人物选择_人物框.png"), center,
                            face.width / 2 + (left ? -1.f : 1.f) * getFloatConfig("current_player_x"),
                            face.height - getFloatConfig("current_player_y"), this);
    ZV_UITextSprite* text = place(ZV_UITextSprite::object(), left ? centerRight : centerLeft,
                                  left ? -besideFrame : frame->getWidth() + besideFrame, frame->getHeight() / 2, frame);
    text->setAlignment(left ? ZV_UITextSprite::right : ZV_UITextSprite::left);
    return {frame, text};
}

// As far as the side's counters; on a narrow screen it is less than a long name needs.
float ZV_UIWorldFactionWarStage::roomBesidePortrait() const {
    const ZVUIBase* frame = leftCorner_.frame;
    const float room = frame->getX() - frame->getWidth() / 2 - besideFrame - 2 * getFloatConfig("faction_info_bg_x");
    return std::max(room, 0.f);
}

// The game

void ZV_UIWorldFactionWarStage::handle_world_faction_war_report(Dictionary* reply) {
    set(reply, gameProperty);
    const std::vector<Entry> sides = entriesOf(dictOf(reply, "join_faction_info_list"));
    if (sides.size() != 2) return askOk("获取数据失败，请稍后再试", block_open_faction_war);
    setSides(enrol(sides[0].value), enrol(sides[1].value));

    std::vector<int> ids = numbersOf(dictOf(reply, "war_report_id_list"), "war_report_id");
    if (!ids.empty() && reportUrl(reportAddress(), ids.front()).empty()) {
        showHint("未获取到战报地址");
        ids.clear();
    }
    playReports(std::move(ids));
}

MatchSide ZV_UIWorldFactionWarStage::enrol(Object* entry) {
    Dictionary* faction = dictOf(entry, "join_faction_war_info");
    MatchSide side{numOf(faction, "apply_id"), textOf(faction, "faction_name"), {}};
    for (const Entry& listed : entriesOf(dictOf(faction, "member_info_list"))) {
        Dictionary* member = dictOf(listed.value, "join_member_info");
        side.fighters.push_back({numOf(member, "member_id"), textOf(member, "nickname"), numOf(member, "strength")});
        membersById_[side.fighters.back().id] = member;
    }
    return side;
}

void ZV_UIWorldFactionWarStage::show_result_dialog() {
    if (auto* result = pushPanel<ZV_UIWorldFactionWarResult>(panel::worldFactionWarResult))
        result->handle_world_faction_war_report(dictOf(get(gameProperty)));
}

// Its fights

std::string ZV_UIWorldFactionWarStage::reportAddress() const {
    return textOf(get("get_race_step"), "war_report_addr");
}

// Whatever keeps a fight from starting counts as an empty report, so that the next one follows.
Fetched ZV_UIWorldFactionWarStage::download(int reportId) {
    const std::string url = reportUrl(reportAddress(), reportId);
    if (url.find(reportPage) != url.npos) fetchWarReport(this, url, reportModule, reportAction);
    return awaitsReport() ? Fetched::Empty : Fetched::Handed;
}

void ZV_UIWorldFactionWarStage::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::world_faction_war::world_faction_war_single_result)
        async_handle_world_faction_war_single_result(reply);
}

// The first faction's fighter stands on the left, whoever attacks.
void ZV_UIWorldFactionWarStage::async_handle_world_faction_war_single_result(Dictionary* reply) {
    Dictionary* report = dictOf(reply, "war_result");
    if (!awaitsReport() || !valueAt(report, "player_data/1")) return;  // no fight without two fighters
    const bool isInOrder = score().side(true).find(numOf(valueAt(report, "player_data/0/player_id"))) != nullptr;
    set_war_result(report, isInOrder ? "0" : "1", isInOrder ? "1" : "0");
    fight_start();
}

void ZV_UIWorldFactionWarStage::fight_start() {
    hasFight_ = true;
    MatchStage::fight_start();
    set_pre_fight_desc(leftCorner_, left_.getPlayerID());
    set_pre_fight_desc(rightCorner_, right_.getPlayerID());
}

void ZV_UIWorldFactionWarStage::set_pre_fight_desc(const Corner& corner, int playerId) {
    const auto found = membersById_.find(playerId);
    Dictionary* member = found == membersById_.end() ? nullptr : found->second.get();
    corner.text->removeAllText();
    if (member) {
        corner.text->addText(textOf(member, "nickname") + "\n");
        corner.text->addText(formatText("战力:%d", numOf(member, "strength")));
    }
    corner.text->generate();
    const float width = corner.text->getContentSize().width, room = roomBesidePortrait();
    corner.text->setScale(width > room ? room / width : 1);

    if (Node* before = corner.frame->childByTag(portraitTag)) before->removeFromParent();
    if (ZVUIBase* head = roleHead(numOf(member, "main_role_id"), getFloatConfig("current_player_sz")))
        place(head, center, corner.frame->getWidth() / 2, corner.frame->getHeight() / 2, corner.frame)
            ->setTag(portraitTag);
}

void ZV_UIWorldFactionWarStage::set_post_fight_desc(int) {
    if (!std::exchange(hasFight_, false)) return;
    countFightOf(left_.getPlayerID(), right_.getPlayerID(), left_.getPlayerID() == winnerPlayerId_);
}

}  // namespace Zelvan

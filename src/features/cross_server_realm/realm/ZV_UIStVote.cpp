#include "features/cross_server_realm/realm/ZV_UIStVote.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/realm/CardRow.h"
#include "features/cross_server_realm/realm/ZV_UIStVoteCell.h"
#include "protocol/Module_St_voting.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_st_vote";
constexpr int notVoted = 0, options = 3;  // they count from 1, and are the touch tags of their buttons
enum Result { counted, refused };
}  // namespace

void ZV_UIStVote::config() {
    ZVWindows::config();
    setConstants({{"cell_space", 10}, {"black_off", 20}});
}

void ZV_UIStVote::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(sheet, "st_vote_title.png");
    const Size face = getContentSize();
    place(picture("ui_windows_941_626", "windows_black.png"), center, face.width / 2,
          face.height / 2 - getFloatConfig("black_off"), this);

    for (int i = 0; i < options; ++i) {
        auto* candidate = autoreleased(new ZV_UIStVoteCell(picture(sheet, formatText("st_vote_candidate_%d.png", i))));
        candidate->bindTouchWithTarget(this, i + 1);
        candidates_.push_back(candidate);
    }
    addCardRow(this, {candidates_.begin(), candidates_.end()});
    scalePanel(this);
}

ZV_UIStVoteCell* ZV_UIStVote::candidateOf(int option) const {
    return itemAt(candidates_, option - 1);
}

void ZV_UIStVote::appearDidFinish() {
    askForVotes();
}

void ZV_UIStVote::askForVotes() {
    Module_St_voting::_instance()->sendGet_voting_info();
}

void ZV_UIStVote::ZVOnTouch(Object* data, int tag) {
    if (!candidateOf(tag)) return ZVWindows::ZVOnTouch(data, tag);
    Module_St_voting::_instance()->sendVoting(box<unsigned char>(tag));
}

void ZV_UIStVote::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::st_voting::get_voting_info) async_handle_getvotinginfo(reply);
    if (tag == reply::st_voting::voting) async_handle_voting(reply);
}

void ZV_UIStVote::async_handle_getvotinginfo(Dictionary* reply) {
    const int vote = numOf(reply, "is_voting");
    for (int option = 1; option <= options; ++option) candidateOf(option)->show_btn(vote == notVoted, vote == option);
    for (const Entry& count : entriesOf(dictOf(reply, "voting_info_list")))
        if (ZV_UIStVoteCell* candidate = candidateOf(numOf(count.value, "option_id")))
            candidate->update_vote_lbl(numOf(count.value, "vot_number"));
}

void ZV_UIStVote::async_handle_voting(Dictionary* reply) {
    if (showResult(reply, {{counted, "投票成功", successIcon}, {refused, "投票失败"}}) == counted) askForVotes();
}

}  // namespace Zelvan

#include "features/world_faction_war/ZV_UIWorldFactionWarMember.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/world_faction_war/TournamentLooks.h"
#include "features/world_faction_war/TournamentTypes.h"
#include "protocol/Module_World_faction_war.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr float nameSize = 27.93f;

bool isStronger(Object* a, Object* b) {
    return numOf(valueAt(a, "join_member_info/strength")) > numOf(valueAt(b, "join_member_info/strength"));
}
}  // namespace

void ZV_UIWorldFactionWarMember::config() {
    ZVWindows::config();
    setConstants({{"name_y", 420},
                  {"display_w", 420},
                  {"display_h", 266},
                  {"display_y", 154},
                  {"cell_h", 31},
                  {"cell_name_x", 39}});
}

void ZV_UIWorldFactionWarMember::loadUIFace() {
    buildTallDialog(this, "雄霸天下_查看成员.png");
    const float middle = getContentSize().width / 2;
    name_ = place(ZV_UITextSprite::object(), bottomCenter, middle, getFloatConfig("name_y"), this);
    list_ = place(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), bottomCenter, middle,
                  getFloatConfig("display_y"), this);
    scalePanel(this);
}

void ZV_UIWorldFactionWarMember::set_faction_name(const std::string& name) {
    name_->removeAllText();
    name_->addText(name, inkColour, nameSize);
    name_->generate();
}

void ZV_UIWorldFactionWarMember::set_faction_apply_id(int applyId) {
    applyId_ = applyId;
    askServer();
}

void ZV_UIWorldFactionWarMember::askServer() {
    Module_World_faction_war::_instance()->sendFight_member_list(box(applyId_));
}

void ZV_UIWorldFactionWarMember::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::world_faction_war::fight_member_list) async_handle_fight_member_list(reply);
}

void ZV_UIWorldFactionWarMember::async_handle_fight_member_list(Dictionary* reply) {
    if (!isAbout("faction_apply_id", applyId_)) return;
    const std::vector<Entry> members = sortedEntries(dictOf(reply, "join_member_list"), isStronger);
    if (members.empty()) showHint("没有获取到成员列表");
    RowList rows(list_);
    int rank = 0;
    for (const Entry& member : members) rows.add(memberRow(++rank, dictOf(member.value, "join_member_info")));
    rows.done();
}

ZVUIBase* ZV_UIWorldFactionWarMember::memberRow(int rank, Object* member) const {
    const Size size(getFloatConfig("display_w"), getFloatConfig("cell_h"));
    const float y = size.height / 2;
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize(size);
    place(inkText(std::to_string(rank)), centerLeft, 0, y, row);
    place(inkText(textOf(member, "nickname")), centerLeft, getFloatConfig("cell_name_x"), y, row);
    place(inkText(formatText("%d级", numOf(member, "level"))), center, size.width / 2, y, row);
    place(inkText(formatText("战力 %d", numOf(member, "strength"))), centerRight, size.width, y, row);
    return row;
}

}  // namespace Zelvan

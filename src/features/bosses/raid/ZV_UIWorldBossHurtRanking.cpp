#include "features/bosses/raid/ZV_UIWorldBossHurtRanking.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/raid/Damage.h"
#include "features/bosses/realm/ZVScene_FairyLandBoss.h"
#include "features/bosses/world/ZVScene_WorldBoss.h"
#include "protocol/Module_St_world_boss.h"
#include "protocol/Module_World_boss.h"
#include "scene/SceneAccess.h"

namespace Zelvan {

namespace {
constexpr Color3 sand(208, 169, 114);
constexpr int honouredPlayers = 3;
constexpr float ownLineX = 40;

struct Heading {
    const char *text, *x, *y;
};
constexpr Heading headings[] = {
    {"名次", "rank_x", "rank_y"}, {"玩家", "player_x", "player_y"}, {"伤害", "hurt_x", "hurt_y"}};
}  // namespace

void ZV_UIWorldBossHurtRanking::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 25}, {"display_h", 392}, {"display_y", 464}, {"my_hurt_y", 58}});
    setConstants(
        {{"rank_x", 79}, {"rank_y", 479}, {"player_x", 143}, {"player_y", 479}, {"hurt_x", 270}, {"hurt_y", 479}});
    setConstants({{"cell_h", 38}, {"cell_rank_x", 64}, {"cell_player_x", 124}, {"cell_hurt_x", 247}});
    setConstants({{"st_player_x", 90}, {"st_hurt_x", 260}});
}

void ZV_UIWorldBossHurtRanking::loadUIFace() {
    setBackground("ui_windows_464_588", "windows_464_588.png");
    setWndTitle("ui_world_boss", "世界BOSS_伤害排名.png");
    const float width = getContentSize().width;
    place(picture("ui_bg_405_482", "背景_405_482.png"), bottomCenter, width / 2, getFloatConfig("bg_y"), this);
    for (const Heading& heading : headings)
        place(label(heading.text, 21, sand), center, getFloatConfig(heading.x), getFloatConfig(heading.y), this);
    scroll_ =
        place(rowScroll({width, getFloatConfig("display_h")}), topCenter, width / 2, getFloatConfig("display_y"), this);
    ownLine_ = place(label("", 21, orange), centerLeft, ownLineX, getFloatConfig("my_hurt_y"), this);
    scalePanel(this);
}

void ZV_UIWorldBossHurtRanking::askForRecords() {
    if (const auto* scene = sceneOf<ZVScene_WorldBoss>())
        Module_World_boss::_instance()->sendGet_defeat_record_list(box(scene->getBossId()));
    else if (sceneOf<ZVScene_FairyLandBoss>())
        Module_St_world_boss::_instance()->sendGet_st_world_boss_player_data();
}

ZVUIBase* ZV_UIWorldBossHurtRanking::rowOf(int rank, const Cell& name, const Cell& hurt) const {
    const Size size(scroll_->getContentSize().width, getFloatConfig("cell_h"));
    ZVUIBase* row = ZVUIBase::object();
    row->setContentSize(size);
    const auto write = [&](const Cell& cell, const Color3& color) {
        return place(label(cell.text, 21, color), centerLeft, getFloatConfig(cell.column), size.height / 2, row);
    };
    write({std::to_string(rank), "cell_rank_x"}, sand);
    fitColumn(write(name, sand), getFloatConfig(hurt.column) - getFloatConfig(name.column));
    write(hurt, rank <= honouredPlayers ? yellow : white);
    place(picture("ui_faction_manage", "帮派管理_帮派转让线.png"), bottomCenter, size.width / 2, 0, row);
    return row;
}

// Every blow brings a new list. Who reads further down keeps his place.
void ZV_UIWorldBossHurtRanking::showRows(RowList& rows) {
    const Node* page = scroll_->getCurContent();
    const Point top = scroll_->toLocal(page->toWorld({0, page->getContentSize().height}));
    rows.done();
    scroll_->keepPlace(scroll_->getContentSize().height - top.y);
}

void ZV_UIWorldBossHurtRanking::showOwnLine(const std::string& text, const Point& anchor, float x) {
    ownLine_->setString(text);
    ownLine_->setAnchorPoint(anchor);
    ownLine_->setPosition(x, getFloatConfig("my_hurt_y"));
}

void ZV_UIWorldBossHurtRanking::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::world_boss::get_defeat_record_list) async_handle_get_defeat_record_list(reply);
    if (tag == reply::st_world_boss::get_st_world_boss_player_data) async_handle_st_boss_get_defeat_record_list(reply);
}

void ZV_UIWorldBossHurtRanking::async_handle_get_defeat_record_list(Dictionary* reply) {
    const auto* scene = sceneOf<ZVScene_WorldBoss>();
    const long long maxHealth = scene ? scene->getDatMaxHealth() : 0;
    RowList rows(scroll_);
    ownLine_->setString("");
    int rank = 0;
    for (const Damage& damage : worldRanking(reply)) {
        const std::string hurt = worldDamageText(damage.hurt, maxHealth);
        rows.add(rowOf(++rank, {damage.nickname, "cell_player_x"}, {hurt, "cell_hurt_x"}));
        if (damage.isOwn) showOwnLine(formatText("我当前第%d名 伤害%s", rank, hurt.c_str()), centerLeft, ownLineX);
    }
    showRows(rows);
}

void ZV_UIWorldBossHurtRanking::async_handle_st_boss_get_defeat_record_list(Dictionary* reply) {
    const auto* scene = sceneOf<ZVScene_FairyLandBoss>();
    const long long maxHealth = scene ? scene->boss_max_health() : 0;
    RowList rows(scroll_);
    ownLine_->setString("");
    int rank = 0;
    for (const Damage& damage : realmRanking(reply)) {
        rows.add(rowOf(++rank, {realmNameOf(damage), "st_player_x"},
                       {realmDamageText(damage.hurt, maxHealth), "st_hurt_x"}));
        if (!damage.isOwn) continue;
        showOwnLine(formatText("我当前第%d名 伤害%lld(%.2f%%)", rank, damage.hurt, percentOf(damage.hurt, maxHealth)),
                    center, getContentSize().width / 2);
    }
    showRows(rows);
}

}  // namespace Zelvan

#include "features/bosses/realm/Scene_FairyLandBoss_BossInfo.h"

#include "UI/Build.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/text/Board.h"
#include "UI/text/Outlined.h"
#include "battle/ZVFightEffect.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/raid/Damage.h"
#include "features/bosses/realm/ZVScene_FairyLandBoss.h"
#include "game/tables/BossTables.h"

namespace Zelvan {

namespace {
constexpr int enraged = 2;
constexpr double hiddenShare = 0.1;  // nobody shall know whose blow will be the last
constexpr float barRise = 0.2f;
}  // namespace

Scene_FairyLandBoss_BossInfo::Scene_FairyLandBoss_BossInfo() {
    Scene_FairyLandBoss_BossInfo::config();
    Scene_FairyLandBoss_BossInfo::initControls();
}

Scene_FairyLandBoss_BossInfo* Scene_FairyLandBoss_BossInfo::object() {
    return autoreleased(new Scene_FairyLandBoss_BossInfo);
}

void Scene_FairyLandBoss_BossInfo::config() {
    setConstants({{"progress_health_w", 286}, {"progress_health_h", 25}, {"name_y", 6}});
}

void Scene_FairyLandBoss_BossInfo::initControls() {
    setBackground("ui_fairyland_boss", "st_bosshealth_bg.png");
    const Size face = getContentSize(), bar(getFloatConfig("progress_health_w"), getFloatConfig("progress_health_h"));
    const float y = face.height * barRise;
    name_ = place(boardedLabel("", 21, red), topRight, face.width, face.height + getFloatConfig("name_y"), this);
    percent_ = place(label("", 21, orange), topRight, face.width / 2, face.height, this);
    reserveBar_ = place(ZVProgressBar::getFairyLandBossRedProgressBar(), bottomRight, face.width, y, this);
    reserveBar_->setContentSize(bar);
    reserveBar_->setProgress(1);
    activeBar_ = place(ZVProgressBar::getFairyLandBossYellowProgressBar(), bottomRight, face.width, y, this);
    activeBar_->setContentSize(bar);
    healthText_ = place(outlinedLabel("", 21, white), bottomCenter, face.width - bar.width / 2, y, this);
}

void Scene_FairyLandBoss_BossInfo::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == hurtPush) async_handle_boss_hurt(reply);
    if (tag == stateReply) async_handle_boss_info(reply);
}

void Scene_FairyLandBoss_BossInfo::async_handle_boss_info(Dictionary* reply) {
    health_ = numOf<long long>(reply, "cur_boss_health");
    fullHealth_ = numOf<long long>(reply, "cur_boss_max_health");
    totalHealth_ = numOf<long long>(reply, "boss_total_health");
    const int order = numOf(reply, "monster_order");
    if (order == enraged && reserveBar_) {
        activeBar_->setVisible(false);
        activeBar_ = reserveBar_;
        reserveBar_ = nullptr;
    }
    const bool isHidden = order == enraged && double(health_) <= hiddenShare * double(fullHealth_);
    const std::string told =
        ZVScene_FairyLandBoss::short_number(health_) + "/" + ZVScene_FairyLandBoss::short_number(fullHealth_);
    healthText_->setString(isHidden ? R"(???/???)" : told);
    name_->setString(formatText("%s/%d级", RealmBoss::boss_name_by_id(order).c_str(), numOf(reply, "boss_level")));
    refresh_current_health();
}

void Scene_FairyLandBoss_BossInfo::refresh_current_health() {
    const float share = shareOf(double(health_), double(fullHealth_));
    activeBar_->setProgress(share);
    percent_->setString(formatText("%d%%", int(share * 100 + 0.5f)));
}

// Bar and texts follow with the state that the scene asks for.
void Scene_FairyLandBoss_BossInfo::async_handle_boss_hurt(Dictionary* push) {
    const long long health = numOf<long long>(push, "health");
    if (health <= 1) return;
    const int change = clampedInt(double(health) - double(health_));
    health_ = health;
    set_hurt(change);
}

void Scene_FairyLandBoss_BossInfo::set_hurt(int change) {
    const Size bar = activeBar_->getContentSize();
    ZVFightEffect* number =
        place(ZVFightEffect::object(), bottomRight, bar.width * activeBar_->getProgress(), bar.height, activeBar_);
    number->setHurt(change);
    number->run();
}

}  // namespace Zelvan

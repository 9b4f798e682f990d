// What stands over the world boss's scenery: health, times, damage list and buttons.
#include "features/bosses/world/ZVScene_WorldBoss.h"

#include "UI/Build.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVProgressBar.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UICDTime.h"
#include "UI/text/ZV_UILink.h"
#include "UI/text/ZV_UITextSprite.h"
#include "battle/ZVFightEffect.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/raid/Damage.h"
#include "game/ZVCommonFunctions.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr const char* sheet = "ui_world_boss";
constexpr int linkPriority = -3;
constexpr float listIndent = 5;           // past the edge of its plate
constexpr float leastCounterWidth = 140;  // one line, also while the timer above it is empty

// Inspiration for ingots and rebirth are theirs.
bool isPatron() {
    return ZVCommonFunctions::getVipLevel() > 2;
}
}  // namespace

void ZVScene_WorldBoss::config() {
    root_->setConstants({{"exit_x", 21}, {"exit_y", 19}, {"countdown_y", 154}, {"barrier_y", 0}});
    root_->setConstants({{"boss_info_y", 21}, {"boss_icon_bg_x", 42}, {"boss_icon_sz", 56}});
    root_->setConstants({{"boss_name_x", 218}, {"boss_name_y", 60}, {"animate_health_y", 10}});
    root_->setConstants({{"progress_health_w", 278}, {"progress_health_h", 23}});
    root_->setConstants({{"progress_health_x", 226}, {"progress_health_y", 24}});
    root_->setConstants({{"challenge_time_x", 20}, {"challenge_time_y", 30}});
    root_->setConstants({{"joined_players_x", 20}, {"joined_players_y", 60}});
    root_->setConstants({{"buff_icon_x", 20}, {"buff_icon_y", 104}, {"buff_text_x", 82}, {"buff_text_y", 124}});
    root_->setConstants({{"strengthen_skill_x", 13}, {"strengthen_skill_y", 199}});
    root_->setConstants({{"strengthen_ingot_x", 13}, {"strengthen_ingot_y", 108}});
    root_->setConstants({{"defeat_bg_x", 90}, {"defeat_bg_y", 105}, {"defeat_rank_x", 90}, {"defeat_rank_y", 113}});
    root_->setConstants({{"defeat_list_x", 90}, {"defeat_list_y", 148}, {"defeat_view_x", 90}, {"defeat_view_y", 280}});
    root_->setConstants({{"death_cd_y", 70}, {"clear_cd_y", 160}, {"stage_right_y_off", -70}});  // above the chat
}

void ZVScene_WorldBoss::initControls() {
    addBarriers(getFloatConfig("barrier_y"));
    addExitButton();
    addBossFrame();
    addStartCountdown(root_->getContentSize().height - getFloatConfig("countdown_y"));
    addCounters();
    addInspiration();
    addDamageList();
    addDeathControls();
    showStartCountdown(false);
    showBarriers(false);
    ZVScene_WorldBoss::showDeath(false);
}

void ZVScene_WorldBoss::addBossFrame() {
    const Size screen = root_->getContentSize();
    ZVUIBase* frame = place(picture(sheet, "世界BOSS_BOSS底框.png"), topCenter, screen.width / 2,
                            screen.height - getFloatConfig("boss_info_y"), root_);
    ZVUIBase* iconFrame = place(picture(sheet, "世界BOSS_BOSS图标底框.png"), center, getFloatConfig("boss_icon_bg_x"),
                                frame->getHeight() / 2, frame);
    bossIcon_ = placeInMiddle(ZVUIBase::object(), iconFrame);
    placeInMiddle(picture(sheet, "世界BOSS_BOSS图标底框_高亮部分.png"), iconFrame);
    bossName_ = place(label(""), center, getFloatConfig("boss_name_x"), getFloatConfig("boss_name_y"), frame);

    ZVUIBase* healthFrame = place(picture(sheet, "世界BOSS_BOSS血条底框.png"), center,
                                  getFloatConfig("progress_health_x"), getFloatConfig("progress_health_y"), frame);
    healthBar_ = placeInMiddle(ZVProgressBar::getWorldBossProgressBar(), healthFrame);
    healthBar_->setContentSize({getFloatConfig("progress_health_w"), getFloatConfig("progress_health_h")});
    healthText_ = placeInMiddle(label(""), healthBar_);
}

void ZVScene_WorldBoss::addCounters() {
    const Size screen = root_->getContentSize();
    challengeTimer_ =
        place(Outlined<ZV_UICDTime>::object(), topRight, screen.width - getFloatConfig("challenge_time_x"),
              screen.height - getFloatConfig("challenge_time_y"), root_);
    challengeTimer_->setPrefix("挑战时间 ");
    joinedPlayers_ = place(ZV_UITextSprite::object(), topRight, screen.width - getFloatConfig("joined_players_x"),
                           screen.height - getFloatConfig("joined_players_y"), root_);
}

void ZVScene_WorldBoss::addInspiration() {
    ingotButton_ = addButton(pictureButton(sheet, "世界BOSS_元宝鼓舞.png", this, ingotTouched), bottomLeft,
                             getFloatConfig("strengthen_ingot_x"), getFloatConfig("strengthen_ingot_y"));
    ingotButton_->setVisible(isPatron());
    skillButton_ = addButton(pictureButton(sheet, "世界BOSS_阅历鼓舞.png", this, skillTouched), bottomLeft,
                             getFloatConfig("strengthen_skill_x"), getFloatConfig("strengthen_skill_y"));
    if (!isPatron()) skillButton_->setPosition(ingotButton_->getPosition());

    const float top = root_->getContentSize().height;
    buffIcon_ = place(picture(sheet, "世界BOSS_攻击加强.png"), topLeft, getFloatConfig("buff_icon_x"),
                      top - getFloatConfig("buff_icon_y"), root_);
    buffText_ =
        place(label("", 21, green), topLeft, getFloatConfig("buff_text_x"), top - getFloatConfig("buff_text_y"), root_);
    buffIcon_->setVisible(false);
    buffText_->setVisible(false);
}

void ZVScene_WorldBoss::addDamageList() {
    const Size screen = root_->getContentSize();
    const auto hang = [&](auto* node, const char* x, const char* y) {
        return place(node, topCenter, screen.width - getFloatConfig(x), screen.height - getFloatConfig(y), root_);
    };
    const ZVUIBase* frame = hang(picture(sheet, "世界BOSS_伤害排行底框.png"), "defeat_bg_x", "defeat_bg_y");
    hang(label("伤害排名", 21, orange), "defeat_rank_x", "defeat_rank_y");
    damageList_ = hang(ZV_UITextSprite::object(), "defeat_list_x", "defeat_list_y");
    damageList_->setFixedWidth(frame->getWidth());
    damageList_->setX(damageList_->getX() + listIndent);
    hang(detailsLink(linkPriority), "defeat_view_x", "defeat_view_y");
}

void ZVScene_WorldBoss::addDeathControls() {
    const Size screen = root_->getContentSize();
    const float middle = screen.height / 2;
    addDeathCountdown(middle + getFloatConfig("death_cd_y"));
    rebirthButton_ = addButton(pictureButton(sheet, "世界BOSS_浴火重生.png", this, rebirthTouched), center,
                               screen.width / 2, middle);
    addReviveButton(middle);
}

void ZVScene_WorldBoss::refresh_health() {
    healthText_->setString(formatText("%d / %d", health_, maxHealth_));
    healthBar_->setProgress(shareOf(health_, maxHealth_));
}

// The number rises from where the bar ended before.
void ZVScene_WorldBoss::set_hurt(int change) {
    const Size bar = healthBar_->getContentSize();
    ZVFightEffect* number = place(ZVFightEffect::object(), bottomCenter, bar.width * healthBar_->getProgress(),
                                  bar.height + getFloatConfig("animate_health_y"), healthBar_);
    number->setHurt(change);
    number->run();
    refresh_health();
}

void ZVScene_WorldBoss::showDeath(bool dead) {
    BossScene::showDeath(dead);
    rebirthButton_->setVisible(dead && isPatron());
    reviveButton_->setY(rebirthButton_->getY() - (isPatron() ? getFloatConfig("clear_cd_y") : 0));
}

void ZVScene_WorldBoss::setChallengeTime(int seconds) {
    challengeTimer_->setTime(seconds);
    challengeTimer_->start();
}

void ZVScene_WorldBoss::async_handle_player_count(Dictionary* reply) {
    joinedPlayers_->removeAllText();
    joinedPlayers_->addText("参与人数 ");
    joinedPlayers_->addText(std::to_string(numOf(reply, "count")));
    joinedPlayers_->setFixedWidth(std::max(challengeTimer_->getContentSize().width, leastCounterWidth));
    joinedPlayers_->generate();
}

void ZVScene_WorldBoss::async_handle_get_defeat_record_list(Dictionary* reply) {
    listTopFive(worldRanking(reply));
    damageList_->generate();
}

void ZVScene_WorldBoss::async_handle_player_world_boss_buff(Dictionary* reply) {
    rebirthsLeft_ = numOf(reply, "reborn_times");
    const int buff = numOf(reply, "buff");
    buffIcon_->setVisible(buff != 0);
    buffText_->setVisible(buff != 0);
    buffText_->setString(formatText("攻击力+%d%%", buff));
}

}  // namespace Zelvan

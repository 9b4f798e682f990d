// Behind a dungeon's last monster: the rating, the treasure box, its loot, and the way home.
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "battle/results/ZV_UIAwardBox.h"
#include "battle/results/ZV_UICollectWindows.h"
#include "battle/results/ZV_UIMissionRatingWindows.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/files/UserDefaults.h"
#include "engine/nodes/Director.h"
#include "engine/platform/Audio.h"
#include "protocol/Module_Mission.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/places/SceneOrder.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int pointsPerMark = 20;
constexpr float backSeconds = 3;

// The player's id is part of the key, so that two characters on one device don't share the note.
std::string owedAwardKey() {
    return "mission_award_owed_" + std::to_string(worldNum(key::main_player_id));
}

// Any flag other than '#' and '$' counts as one star.
int starsOf(int flag) {
    return flag == '#' ? 3 : flag == '$' ? 2 : 1;
}

// Levels are whole marks of 20 points, with the rest cut off: a score of 79 gives level 3. The
// player's own row comes first; partners are named through map_roles by their role_id and get no
// skill points.
void fill(ZV_UIMissionRatingWindows& window, Dictionary* rating) {
    window.setAttackLevel(numOf(rating, "attack_score") / pointsPerMark);
    window.setDefenseLevel(numOf(rating, "defense_score") / pointsPerMark);
    window.setTotalScore(numOf(rating, "score"), starsOf(numOf(rating, "score_flag")));
    window.addRoleCell(worldText(key::main_player_nickname), numOf(rating, "award_experience"),
                       numOf(rating, "award_skill"));
    for (const Entry& partner : entriesOf(dictOf(rating, "role_award_exp_list"))) {
        Dictionary* row = dictOf(worldDict(key::map_roles), textOf(partner.value, "role_id"));
        window.addRoleCell(textOf(row, "name"), numOf(partner.value, "award_experience"), 0);
    }
}

void fill(ZV_UICollectWindows& window, Dictionary* award) {
    int cell = 0;
    // Cells fill without gaps: with no coins, the ingots take cell 0. Of the items only the first
    // is shown.
    if (const int coins = numOf(award, "award_coin")) window.setCoinCell(cell++, coins);
    if (const int ingots = numOf(award, "ingot")) window.setIngotCell(cell++, ingots);
    if (Object* item = valueAt(award, "award_item/0/award_item_level_item_props"))
        window.setItemCell(cell, numOf(item, "item_id"), numOf(item, "number"));
}
}  // namespace

// Writes only when the note changes, and flushes at once so that it outlives the running game.
void ZVScene_InstanceDungeon::noteAwardOwed(bool isOwed) {
    if (UserDefaults::getBool(owedAwardKey()) == isOwed) return;
    UserDefaults::setBool(owedAwardKey(), isOwed);
    UserDefaults::flush();
}

// Asks for the award but leaves the note standing; only noteAwardOwed(false) takes it back.
void ZVScene_InstanceDungeon::pickUpOwedAward() {
    if (UserDefaults::getBool(owedAwardKey())) Module_Mission::_instance()->sendPickup_award();
}

void ZVScene_InstanceDungeon::requestAwards() {
    Module_Mission::_instance()->sendRank_mission();
    Module_Mission::_instance()->sendOpen_box();
    Module_Mission::_instance()->sendPickup_award();
}

// The rating stands for all three replies: if it hasn't come, all three requests go out again, and
// so the other two may be answered twice.
void ZVScene_InstanceDungeon::retryAwards(float) {
    if (!isRated_) requestAwards();
}

// Once, though both requests may be answered. What comes before the end is about the last dungeon.
void ZVScene_InstanceDungeon::openMissionRatingDialog(Dictionary* reply) {
    // The order of the two tests matters: a reply that comes before the dungeon is cleared must
    // not set isRated_, or the real rating would be turned away.
    if (!isCleared() || std::exchange(isRated_, true)) return;
    letWalk(false);
    auto* window = pushPanel<ZV_UIMissionRatingWindows>(panel::missionRatingWindows);
    // Without the window nothing would lead on to the box, so it drops at once.
    if (!window) return addBaoXiang();
    fill(*window, reply);
}

// A box that was asked for twice may be empty the second time.
void ZVScene_InstanceDungeon::setAwardDict(Dictionary* award) {
    if (isCleared() && !award_) award_ = award;
}

// Drops one box at most, and none once the player is leaving or the scene is off the stage.
void ZVScene_InstanceDungeon::addBaoXiang() {
    if (awardBox_ || isLeaving_ || !isRunning()) return;
    awardBox_ = ZV_UIAwardBox::object();
    letWalk(false);
    Audio::playEffect("宝箱掉下音效.mp3");
    const Size window = Director::getWindowSize();
    awardBox_->setPosition(window.width / 1.5f, window.height / 2.8f);
    addChild(awardBox_, layer::awardBox);
    mainRoleExpEffect();
}

// The way back appears after three seconds, unless openCollectDialog() has set collectOpen_ in the
// meantime.
void ZVScene_InstanceDungeon::showBackIconTimer() {
    collectOpen_ = false;
    after(this, backSeconds, [this] {
        if (!collectOpen_) back_->setVisible(true);
    });
}

// The award is taken out of award_, so a second call finds nothing and opens no window; the local
// reference keeps it alive until the window is filled.
void ZVScene_InstanceDungeon::openCollectDialog() {
    const Ref<Dictionary> award = std::exchange(award_, nullptr);
    auto* window = award ? pushPanel<ZV_UICollectWindows>(panel::collectWindows) : nullptr;
    if (!window) return;
    collectOpen_ = true;
    fill(*window, award.get());
}

void ZVScene_InstanceDungeon::deleteBaoXiang() {
    if (awardBox_) std::exchange(awardBox_, nullptr)->removeFromParent();
}

// Setting isLeaving_ first makes a second call harmless and also keeps addBaoXiang() from dropping
// another box on the way out.
void ZVScene_InstanceDungeon::exitInstanceDungeon() {
    if (std::exchange(isLeaving_, true)) return;
    deleteBaoXiang();
    world()->enterTown(worldNum(key::town_id));
}

}  // namespace Zelvan

#include "battle/strip/FightStatuses.h"

#include "UI/Hints.h"
#include "UI/text/ZV_UILink.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "game/tables/PetLevels.h"

namespace Zelvan {

namespace {
constexpr char boutIcon[] = "特效_替补_生命.plist", revivalIcon[] = "特效_替补_复活.plist";
constexpr float petTipWidth = 250;

std::string petName(const PetLevels::Growth& pet) {
    const std::string name =
        formatText("%s阶%s", chineseNumeral(pet.stage).c_str(), PetLevels::display_name_by_lv(pet.level).c_str());
    return pet.level > 1 ? name + formatText("(第%s变)", chineseNumeral(pet.level - 1).c_str()) : name;
}

std::string petBonuses(const PetLevels::Growth& pet) {
    Dictionary* bonus = PetLevels::addition_by_lv(pet.level, pet.stage);
    const int attack = numOf(bonus, "attack"), defense = numOf(bonus, "defense"), health = numOf(bonus, "health");
    return formatText("<c:Y>当前龙王加成：\n%s%s%s</c>", attack ? formatText("攻击加成 +%d\n", attack).c_str() : "",
                      defense ? formatText("防御加成 +%d\n", defense).c_str() : "",
                      health ? formatText("生命加成 +%d", health).c_str() : "");
}
}  // namespace

void ZV_FightMetaPet::set_pet_animal(int playerLevel, int level, int stage) {
    const PetLevels::Growth shown = PetLevels::effectiveGrowth({level, stage}, playerLevel);
    show(formatText("龙珠_%s.plist", PetLevels::origin_name_by_lv(shown.level).c_str()), petName(shown),
         PetLevels::color_by_lv(shown.level));
    text_->set(box(petBonuses(shown)), "pet_info");
    text_->setBlock(weakCall(this, &ZV_FightMetaPet::event_pet_info));
}

void ZV_FightMetaPet::event_pet_info() {
    const std::string bonuses = textOf(text_->get("pet_info"));
    if (!bonuses.empty()) showTextTip(text_, {TipDir_Right, TipDir_Down}, bonuses, petTipWidth);
}

void ZV_FightMetaBoutMax::setMax_bout_number(int bouts) {
    number_ = bouts;
    show(boutIcon, formatText("%s回合内战胜", chineseNumeral(bouts).c_str()));
}

void ZV_FightMetaBoutReq::setRequest_bout_number(int bouts) {
    number_ = bouts;
    show(boutIcon, formatText("挺过%s回合", chineseNumeral(bouts).c_str()));
}

void ZV_FightMetaFuHuo::setFuhuo_bout_number(int period) {
    period_ = period;
    show(revivalIcon, "一定回合复活");
}

void ZV_FightMetaFuHuo::notify_bout_elapse(int bout) {
    if (monsterId_ == 0 || period_ <= 0 || bout + 1 < period_ || bout % period_ != 0) return;
    if (ZV_FightStage* stage = openStage()) stage->inform_fuhuo(monsterId_);
}

void ZV_FightMetaDead::setAttack_can_not_dead_number(int count) {
    number_ = count;
    show("特效_替补_毁灭.plist", "伙伴不能阵亡");
}

void ZV_FightMetaTiBu::setTibu_number(int count) {
    number_ = count;
    show("特效_替补_图标.plist", "替补");
}

void ZV_FightMetaNMonster::setMulti_monster(int count) {
    number_ = count;
    show("特效_替补_N波怪物.plist", "敌方增援");
}

ZV_FightMetaYinGu::ZV_FightMetaYinGu() : ZV_FightMetaStatus(teamHiding) {
    show(revivalIcon, "每3回合全体隐身");
}

ZV_FightMetaXueZhan::ZV_FightMetaXueZhan() : ZV_FightMetaStatus(teamBuff) {
    show(revivalIcon, "每3回合提升攻击");
}

ZV_FightMetaDuoHun::ZV_FightMetaDuoHun() : ZV_FightMetaStatus(teamBuff) {
    show(revivalIcon, "每3回合夺取气势");
}

}  // namespace Zelvan

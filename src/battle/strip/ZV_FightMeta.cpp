#include "battle/strip/ZV_FightMeta.h"

#include "UI/Build.h"
#include "battle/strip/FightStatuses.h"
#include "battle/strip/ZV_FightMetaBoutNum.h"

namespace Zelvan {

namespace {
enum TeamBuff { hiding = 1, attackUp = 2, momentumTheft = 3 };

template <class Status>
Status* statusOf(void (Status::*setter)(int), int number) {
    Status* status = Status::object();
    (status->*setter)(number);
    return status;
}
}  // namespace

ZV_FightMeta::ZV_FightMeta() {
    ZV_FightMeta::config();
    ZV_FightMeta::initControls();
}

ZV_FightMeta* ZV_FightMeta::object() {
    return autoreleased(new ZV_FightMeta);
}

void ZV_FightMeta::config() {
    ZVUIBase::config();
    setConstants({{"bout_num_y", 76}, {"status_x", 32}, {"status_y", 53}, {"status_y_off", 70}});
}

void ZV_FightMeta::initControls() {
    const Size size = getVirtualContentSize();
    setContentSize(size);
    setAnchorPoint(center);
    setPosition(size.width / 2, size.height / 2);
    boutNum_ =
        place(ZV_FightMetaBoutNum::object(), center, size.width / 2, size.height - getFloatConfig("bout_num_y"), this);
    clear();
}

void ZV_FightMeta::add_obj(ZV_FightMetaStatus* status, bool left) {
    const Size size = getContentSize();
    const float fromEdge = getFloatConfig("status_x");
    const float fromTop = getFloatConfig("status_y") + float(column(left).size()) * getFloatConfig("status_y_off");
    column(left).push_back(status);
    status->set_direction(left);
    place(status, center, left ? fromEdge : size.width - fromEdge, size.height - fromTop, this);
}

void ZV_FightMeta::add_bout_max(int bouts, bool left) {
    if (bouts == 0) return;
    add_obj(statusOf(&ZV_FightMetaBoutMax::setMax_bout_number, bouts), left);
    show_bout_num(true);
}

void ZV_FightMeta::add_bout_req(int bouts, bool left) {
    if (bouts == 0) return;
    add_obj(statusOf(&ZV_FightMetaBoutReq::setRequest_bout_number, bouts), left);
    show_bout_num(true);
}

void ZV_FightMeta::add_fuhuo(int monsterId, int period, bool left) {
    if (monsterId == 0 || period == 0) return;
    auto* status = statusOf(&ZV_FightMetaFuHuo::setFuhuo_bout_number, period);
    status->setFuhuoMissionMonsterID(monsterId);
    add_obj(status, left);
}

void ZV_FightMeta::add_dead(int count, bool left) {
    if (count != 0) add_obj(statusOf(&ZV_FightMetaDead::setAttack_can_not_dead_number, count), left);
}

void ZV_FightMeta::add_tibu(int substitutes, bool left) {
    if (substitutes != 0) add_obj(statusOf(&ZV_FightMetaTiBu::setTibu_number, substitutes), left);
}

void ZV_FightMeta::add_n_monster(int waves, bool left) {
    if (waves >= 1) add_obj(statusOf(&ZV_FightMetaNMonster::setMulti_monster, waves), left);
}

void ZV_FightMeta::add_pet_animal(int playerLevel, int petLevel, int petStage, bool left) {
    if (playerLevel == 0 || petLevel == 0 || petStage == 0) return;
    ZV_FightMetaPet* pet = ZV_FightMetaPet::object();
    pet->set_pet_animal(playerLevel, petLevel, petStage);
    add_obj(pet, left);
}

void ZV_FightMeta::add_team_buff_type(int type, bool left) {
    if (type == hiding) add_obj(ZV_FightMetaYinGu::object(), left);
    if (type == attackUp) add_obj(ZV_FightMetaXueZhan::object(), left);
    if (type == momentumTheft) add_obj(ZV_FightMetaDuoHun::object(), left);
}

void ZV_FightMeta::del_status(ZV_FightMetaStatus* status) {
    if (std::erase(left_, status) + std::erase(right_, status) > 0) removeChild(status);
}

void ZV_FightMeta::del_by_type(int type, bool left) {
    for (ZV_FightMetaStatus* status : Column(column(left)))
        if (status->getType() == type) del_status(status);
}

void ZV_FightMeta::clear() {
    for (const bool left : {true, false})
        while (!column(left).empty()) del_status(column(left).back());
    show_bout_num(false);
}

void ZV_FightMeta::show_bout_num(bool shown) {
    boutNum_->setVisible(shown);
}

std::vector<ZV_FightStageNotify*> ZV_FightMeta::listeners() const {
    std::vector<ZV_FightStageNotify*> all(left_.begin(), left_.end());
    all.insert(all.end(), right_.begin(), right_.end());
    all.push_back(boutNum_);
    return all;
}

void ZV_FightMeta::notify_bout_elapse(int bout) {
    for (ZV_FightStageNotify* listener : listeners()) listener->notify_bout_elapse(bout);
}

void ZV_FightMeta::notify_player_dead(ZV_FightRole* role) {
    for (ZV_FightStageNotify* listener : listeners()) listener->notify_player_dead(role);
}

void ZV_FightMeta::notify_tibu_play(ZV_FightRole* substitute) {
    for (ZV_FightStageNotify* listener : listeners()) listener->notify_tibu_play(substitute);
}

}  // namespace Zelvan

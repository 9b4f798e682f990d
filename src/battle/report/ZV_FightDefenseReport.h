// What one attack does to one defender. Health, momentum and armour are what he has afterwards.
#pragma once

#include "battle/report/ReportLists.h"

namespace Zelvan {

class ZV_FightRole;

class ZV_FightDefenseReport : public Object {
public:
    ZV_FightDefenseReport();
    ~ZV_FightDefenseReport() override;
    static ZV_FightDefenseReport* object();

    void parse(Dictionary* defence);  // null changes nothing

    ZV_FightRole* getDefender() const { return defender_.get(); }  // null when the open stage has no such actor

    int getDefenseStunt() const { return stunt_; }
    int getDefenseMomentum() const { return momentum_; }
    int getDefenseHurt() const { return hurt_; }
    int getDefenseLeftHealth() const { return leftHealth_; }
    const std::string& getDefenseNowSuperNatural() const { return nowPower_; }  // an EffectText
    bool getDefenseIsHit() const { return isHit_; }
    bool getDefenseIsBlock() const { return isBlock_; }
    bool getDefenseIsCritical() const { return isCritical_; }
    int getNowSuperNatural() const;  // the id of the power that acts, or 0

    const std::vector<int>& getDefenseBeStunt() const { return sufferedStunts_; }
    const std::vector<int>& getDefenseSuperNaturalBuff() const { return powerBuffs_; }

    // Unused.
    void setDefenseStunt(int value) { stunt_ = value; }
    void setDefenseMomentum(int value) { momentum_ = value; }
    void setDefenseHurt(int value) { hurt_ = value; }
    void setDefenseLeftHealth(int value) { leftHealth_ = value; }
    int getDefenseArmorNumber() const { return armor_; }
    void setDefenseArmorNumber(int value) { armor_ = value; }
    void setDefenseNowSuperNatural(const std::string& text) { nowPower_ = text; }
    int getDefenseBeFightForRoleId() const { return forRoleId_; }
    void setDefenseBeFightForRoleId(int value) { forRoleId_ = value; }
    void setDefenseIsHit(bool value) { isHit_ = value; }
    void setDefenseIsBlock(bool value) { isBlock_ = value; }
    void setDefenseIsCritical(bool value) { isCritical_ = value; }

private:
    Ref<ZV_FightRole> defender_;
    std::vector<int> sufferedStunts_, powerBuffs_;
    std::string nowPower_;
    int stunt_ = 0, momentum_ = 0, hurt_ = 0, leftHealth_ = 0, armor_ = 0, forRoleId_ = 0;
    bool isHit_ = false, isBlock_ = false, isCritical_ = false;
};

using Defences = std::vector<Ref<ZV_FightDefenseReport>>;  // in the report's order, one for each defender

}  // namespace Zelvan

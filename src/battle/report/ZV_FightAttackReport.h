// One attack, from the attacker's side. Health and momentum are what he has afterwards.
#pragma once

#include "battle/report/ReportLists.h"

namespace Zelvan {

class ZV_FightRole;

class ZV_FightAttackReport : public Object {
public:
    ZV_FightAttackReport();
    ~ZV_FightAttackReport() override;

    void parse(Dictionary* fight);                      // null changes nothing
    void parse_pearl_super_natural(Dictionary* pearl);  // adds to the other powers
    void clear();
    static bool stunt_in_addon(int stunt) { return stunt == 100 || stunt == 157; }

    ZV_FightRole* getAttacker() const { return attacker_.get(); }  // null when the open stage has no such actor

    int getAttackStunt() const { return stunt_; }  // 0: a plain blow
    int getAttackMomentum() const { return momentum_; }
    int getAttackLeftHealth() const { return leftHealth_; }
    int getAttackSelfHurt() const { return selfHurt_; }
    int getAttackSNSelfHurt() const { return powerSelfHurt_; }
    int getAttackSeriesAttack() const { return series_; }
    int getAttackType() const { return type_; }
    const std::string& getAttackNowSuperNatural() const { return nowPower_; }  // an EffectText
    const std::string& getAttackTeamBuff() const { return teamBuff_; }
    int getNowSuperNatural() const;  // the id of the power that acts, or 0

    const std::vector<int>& getAttackBeStunt() const { return sufferedStunts_; }
    const Records& getAttackAddonItem() const { return addons_; }  // "type", "data"
    const std::vector<int>& getAttackSuperNaturalBuff() const { return powerBuffs_; }
    const std::vector<std::string>& getAttackOtherSuperNatural() const { return otherPowers_; }

    // Unused.
    void setAttackStunt(int value) { stunt_ = value; }
    void setAttackMomentum(int value) { momentum_ = value; }
    void setAttackLeftHealth(int value) { leftHealth_ = value; }
    void setAttackSelfHurt(int value) { selfHurt_ = value; }
    void setAttackSNSelfHurt(int value) { powerSelfHurt_ = value; }
    void setAttackSeriesAttack(int value) { series_ = value; }
    void setAttackType(int value) { type_ = value; }
    void setAttackNowSuperNatural(const std::string& text) { nowPower_ = text; }
    void setAttackTeamBuff(const std::string& text) { teamBuff_ = text; }

private:
    void read(Dictionary* fight);

    Ref<ZV_FightRole> attacker_;
    std::vector<int> sufferedStunts_, powerBuffs_;
    Records addons_;
    std::vector<std::string> otherPowers_;
    std::string nowPower_, teamBuff_;
    int stunt_ = 0, momentum_ = 0, leftHealth_ = 0, selfHurt_ = 0, powerSelfHurt_ = 0, series_ = 0, type_ = 0;
};

}  // namespace Zelvan

// One fighter: as the report lets him begin, and then as the battle leaves him.
#pragma once

#include "battle/report/Amounts.h"
#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

#include <string>

namespace Zelvan {

// Keeps a fighter's running state: parse sets the starting values, and the setters then overwrite
// them as the battle goes on. ZV_FightRole owns one of these and judges from its health whether he
// is alive. Nothing is clamped or cross-checked on setting, so the caller must bring values into
// range first, for instance with healthAfter, which stops at 0.
class ZV_FightRoleInfo : public Object {
public:
    void parse(Dictionary* role);  // leaves the class role info alone

    int getRoleID() const { return id_; }  // unique within the battle
    void setRoleID(int value) { id_ = value; }
    const std::string& getRoleSign() const { return sign_; }
    void setRoleSign(const std::string& text) { sign_ = text; }
    const std::string& getRoleName() const { return name_; }
    int getRoleJobID() const { return job_; }
    void setRoleJobID(int value) { job_ = value; }
    int getRoleHealth() const { return health_; }
    void setRoleHealth(int value) { health_ = value; }
    int getRoleMaxHealth() const { return maxHealth_; }
    void setRoleMaxHealth(int value) { maxHealth_ = value; }
    int getRolePosition() const { return position_; }  // 1 to 3 in front, 7 to 9 behind
    void setRolePosition(int value) { position_ = value; }
    int getMomentum() const { return momentum_; }
    void setMomentum(int value) { momentum_ = value; }
    // Only reckons the sum and stores nothing; setMomentum does that. The long long gain makes the
    // addition run in 64 bits before it is cut to the int range, so 2147483600 with a gain of 100
    // gives 2147483647 instead of overflowing. A loss may go below zero: 50 with -80 gives -30.
    int momentumWith(long long gain) const { return withinInt(momentum_ + gain); }
    int getStunt() const { return stunt_; }
    void setStunt(int value) { stunt_ = value; }
    int getSuperNatural() const { return power_; }
    int getArmorNum() const { return armor_; }
    void setArmorNum(int value) { armor_ = value; }
    int getMaxArmorNum() const { return maxArmor_; }
    void setMaxArmorNum(int value) { maxArmor_ = value; }
    Dictionary* getClassRoleInfo() const { return role_.get(); }  // his entry in the report
    // Has to be set separately from parse; an info that is parsed anew for another fighter would
    // otherwise still point to the former one's entry.
    void setClassRoleInfo(Dictionary* role) { role_ = role; }

    // Unused.
    void setRoleName(const std::string& text) { name_ = text; }
    int getRoleLevel() const { return level_; }
    void setRoleLevel(int value) { level_ = value; }
    bool getIsBeDecreaseAttack() const { return isWeakened_; }
    void setIsBeDecreaseAttack(bool value) { isWeakened_ = value; }
    void setSuperNatural(int value) { power_ = value; }

private:
    // A counted reference, which keeps the entry alive as long as this info holds it.
    Ref<Dictionary> role_;
    std::string sign_, name_;
    int id_ = 0, job_ = 0, health_ = 0, maxHealth_ = 0, level_ = 0, position_ = 0;
    int momentum_ = 0, stunt_ = 0, power_ = 0, armor_ = 0, maxArmor_ = 0;
    bool isWeakened_ = false;
};

}  // namespace Zelvan

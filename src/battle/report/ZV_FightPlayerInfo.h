// One side of a battle: a player or a team of monsters.
#pragma once

#include "battle/report/ReportLists.h"

namespace Zelvan {

// Holds what the report says of one side, filled in one go by parse and afterwards read or
// adjusted through plain accessors. The fighters and substitutes remain dictionaries here; turning
// them into role infos is left to the users of the lists. The setters check nothing and change
// only this object's own fields, so related values, such as the main player's role id and the role
// list, have to be kept in step by the caller. clear is a parse of nothing and brings back the
// empty state.
class ZV_FightPlayerInfo : public Object {
public:
    void parse(Dictionary* side);
    void clear() { parse(nullptr); }

    int getPlayerID() const { return id_; }  // of monsters: minus their team's number
    const std::string& getPlayerNickName() const { return nickname_; }
    int getMainPlayerRoleID() const { return mainPlayerRoleId_; }
    int getEquipItemID() const { return equipItemId_; }
    int getPlayerLevel() const { return level_; }
    int getPetLevel() const { return petLevel_; }
    int getPetStep() const { return petStep_; }

    // Each entry holds a role under "mission.class_role_info". Substitutes ("tibu") enter when a place falls free.
    const Records& getRoleList() const { return roles_; }
    void setRoleList(const Records& roles) { roles_ = roles; }
    const Records& getTibuRoleList() const { return substitutes_; }

    // Unused.
    void setPlayerID(int value) { id_ = value; }
    void setPlayerNickName(const std::string& text) { nickname_ = text; }
    void setMainPlayerRoleID(int value) { mainPlayerRoleId_ = value; }
    void setEquipItemID(int value) { equipItemId_ = value; }
    int getMainRoleID() const { return mainRoleId_; }
    void setMainRoleID(int value) { mainRoleId_ = value; }
    void setPlayerLevel(int value) { level_ = value; }
    int getFirstAttack() const { return firstAttack_; }
    void setFirstAttack(int value) { firstAttack_ = value; }
    const std::string& getPetName() const { return petName_; }
    void setPetName(const std::string& text) { petName_ = text; }
    void setPetLevel(int value) { petLevel_ = value; }
    void setPetStep(int value) { petStep_ = value; }
    void setTibuRoleList(const Records& roles) { substitutes_ = roles; }

private:
    // The vectors hold references to the records, not copies of them, so a change made to a record
    // through one list is seen by everyone else who holds that record.
    Records roles_, substitutes_;
    std::string nickname_, petName_;
    int id_ = 0, mainPlayerRoleId_ = 0, equipItemId_ = 0, mainRoleId_ = 0, level_ = 0, firstAttack_ = 0;
    int petLevel_ = 0, petStep_ = 0;
};

}  // namespace Zelvan

// The kinds of entries in the status strip. Most are no more than an icon, a text and the number they stand for.
#pragma once

#include "battle/strip/ZV_FightMetaStatus.h"

namespace Zelvan {

// A side's dragon; a tap on its name tells its bonuses.
class ZV_FightMetaPet : public ZV_FightMetaStatus {
public:
    ZV_FightMetaPet() : ZV_FightMetaStatus(pet) {}
    static ZV_FightMetaPet* object() { return autoreleased(new ZV_FightMetaPet); }
    void set_pet_animal(int playerLevel, int level, int stage);

private:
    void event_pet_info();
};

class ZV_FightMetaBoutMax : public ZV_FightMetaStatus {
public:
    ZV_FightMetaBoutMax() : ZV_FightMetaStatus(boutMax) {}
    static ZV_FightMetaBoutMax* object() { return autoreleased(new ZV_FightMetaBoutMax); }
    int getMaxBoutNumber() const { return number_; }
    void setMax_bout_number(int bouts);
};

class ZV_FightMetaBoutReq : public ZV_FightMetaStatus {
public:
    ZV_FightMetaBoutReq() : ZV_FightMetaStatus(boutReq) {}
    static ZV_FightMetaBoutReq* object() { return autoreleased(new ZV_FightMetaBoutReq); }
    int getRequestBoutNumber() const { return number_; }
    void setRequest_bout_number(int bouts);
};

// A monster that raises its dead every so many bouts. The report doesn't tell of it: this entry has the stage do it.
class ZV_FightMetaFuHuo : public ZV_FightMetaStatus {
public:
    ZV_FightMetaFuHuo() : ZV_FightMetaStatus(revival) {}
    static ZV_FightMetaFuHuo* object() { return autoreleased(new ZV_FightMetaFuHuo); }
    void setFuhuo_bout_number(int period);
    void setFuhuoMissionMonsterID(int id) { monsterId_ = id; }
    void notify_bout_elapse(int bout) override;

    // Unused.
    int getFuhuoBoutNumber() const { return period_; }
    int getFuhuoMissionMonsterID() const { return monsterId_; }

private:
    int period_ = 0, monsterId_ = 0;
};

class ZV_FightMetaDead : public ZV_FightMetaStatus {
public:
    ZV_FightMetaDead() : ZV_FightMetaStatus(noDeaths) {}
    static ZV_FightMetaDead* object() { return autoreleased(new ZV_FightMetaDead); }
    int getAttackCanNotDeadNumber() const { return number_; }
    void setAttack_can_not_dead_number(int count);
};

class ZV_FightMetaTiBu : public ZV_FightMetaStatus {
public:
    ZV_FightMetaTiBu() : ZV_FightMetaStatus(substitutes) {}
    static ZV_FightMetaTiBu* object() { return autoreleased(new ZV_FightMetaTiBu); }
    int getTibuNumber() const { return number_; }
    void setTibu_number(int count);
};

class ZV_FightMetaNMonster : public ZV_FightMetaStatus {
public:
    ZV_FightMetaNMonster() : ZV_FightMetaStatus(waves) {}
    static ZV_FightMetaNMonster* object() { return autoreleased(new ZV_FightMetaNMonster); }
    int getMultiMonster() const { return number_; }
    void setMulti_monster(int count);
};

// What a team of monsters does every third bout.

class ZV_FightMetaYinGu : public ZV_FightMetaStatus {
public:
    ZV_FightMetaYinGu();
    static ZV_FightMetaYinGu* object() { return autoreleased(new ZV_FightMetaYinGu); }
};

class ZV_FightMetaXueZhan : public ZV_FightMetaStatus {
public:
    ZV_FightMetaXueZhan();
    static ZV_FightMetaXueZhan* object() { return autoreleased(new ZV_FightMetaXueZhan); }
};

class ZV_FightMetaDuoHun : public ZV_FightMetaStatus {
public:
    ZV_FightMetaDuoHun();
    static ZV_FightMetaDuoHun* object() { return autoreleased(new ZV_FightMetaDuoHun); }
};

}  // namespace Zelvan

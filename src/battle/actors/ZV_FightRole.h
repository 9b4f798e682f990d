// One fighter on the battle stage. It computes nothing: the stage starts one of its chains of steps, every number comes
// from the report, and the chain's end is told to the stage.
//
// What answers a float tells how many seconds its caller should wait for it, at the stage's speed; 0 when nothing
// shows. `face` is true for the left side, which looks to the right.
#pragma once

#include "battle/report/ZV_FightRoleInfo.h"
#include "battle/rules/ZV_FightConfig.h"
#include "scene/figures/ZVRoleSprite.h"

#include <functional>
#include <map>

namespace Zelvan {

class EffectText;
class ZVProgressBar;
class ZV_FightAttackReport;
class ZV_FightStage;

class ZV_FightRole : public ZVRoleSprite {
public:
    enum Type { ordinary, worldBoss };
    using Ids = std::vector<int>;

    ZV_FightRole();
    ~ZV_FightRole() override;
    static ZV_FightRole* object();
    void config() override;

    // The prefix is "role_", "monster_" or "boss_". A role without pictures is shown empty and fights all the same.
    ZV_FightRole* init_role_list(Dictionary* role, bool face, const char* prefix);
    void set_main_player(Dictionary* player);
    void setRoleJob(int job);
    // Back to how a battle begins.
    void reset();
    void reset(Dictionary* role);
    void stop();
    void set_battle_stand();
    void update_role_health_progress();
    void showHealth(int health);  // as the server says it

    bool getIsYuanYing() const { return isYuanYing_; }  // a nascent soul, in the place of a dead role
    bool getInStage() const { return inStage_; }
    void setInStage(bool is) { inStage_ = is; }
    bool getIsTibu() const { return isTibu_; }  // a substitute
    void setIsTibu(bool is) { isTibu_ = is; }
    bool getFace() const { return face_; }
    void setFace(bool face) { face_ = face; }
    float getFrontHint() const { return frontHint_; }  // how much further away an attacker stands
    Type getType() const { return type_; }
    void setStage(ZV_FightStage* stage) { stage_ = stage; }
    ZV_FightStage* getStage() const { return stage_; }
    ZV_FightRoleInfo* getInfo() const { return info_.get(); }  // never null
    void setInfo(ZV_FightRoleInfo* info) { info_ = info; }
    Dictionary* getClassRoleInfo() const { return classRoleInfo_.get(); }
    void setClassRoleInfo(Dictionary* role) { classRoleInfo_ = role; }
    bool isAlive() const { return info_->getRoleHealth() > 0; }

    // Floating numbers and texts. Damage is negative.
    float effect_hurt(int amount, int newHealth);
    float effect_hurt_back(int amount);
    float wound(int damage);  // from the health that he has
    float effect_buff(EffectSetter setter);
    float effect_buff_multi(const EffectList& setters);
    float effect_stunt_text(int stunt);
    float natural_stunt_text(int power, bool primary);  // primary: an exclusive power

    // An action of its own, after which it stands again.
    float effect_normal(const char* action);

    // Stunts. The parts of one are "attack", "target" and "dot".
    static Dictionary* load_stunt_config(int stunt);
    float stunt_normal(int stunt, const char* part, bool face);
    void stunt_buff(int stunt, bool face);
    void stunt_buff_multi(const Ids& stunts, bool face);  // these and no others
    void stunt_buff_remove(const Ids& stunts);
    void stunt_buff_multi_remove(const Ids& kept);

    // States.
    void stunt_dizziness(bool on);
    void effect_momentum(int momentum);
    void effect_armor(int armour);
    void effect_yinshen(bool on);   // see-through
    void effect_huanying(bool on);  // after-images
    void natural_buff(const Ids& powers);
    float effect_exclusive_gangyibuqu();
    float effect_exclusive_nilin();

    // To a place of a formation, or in front of it.
    float move_to(int position, bool side, bool front);
    float move_back(bool animated = false);

    // The attacker: start_attack ends with the stage's attack_pearl, which goes on with attack_pre_super_natural. That
    // tells slot_can_defense at the hit and slot_attack_end at the end.
    void start_attack();
    void attack_pre_super_natural();
    // A defender; ends with slot_defense_end.
    void start_defense();
    void fall(float seconds = 0);  // to its death; likewise. 0: as long as it usually takes
    // Each ends with one slot_addon_end.
    void handle_addon_item(Dictionary* addon);
    void handle_special_stunt(int stunt);
    ZV_FightDefenseReport* current_defense() const;             // the first of the fight, or null
    void delay_call(float wait, void (ZV_FightRole::*step)());  // dropped when the fight is over by then

    STAction* getSTActionWithPlist(const std::string& file, const std::string& action) override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void show_tip_box();

    // Unused.
    void setIsYuanYing(bool is) { isYuanYing_ = is; }
    float getStandBattleWidth() const { return standBattleSize_.width; }
    float getStandBattleHeight() const { return standBattleSize_.height; }
    float getStandWidth() const { return standSize_.width; }
    float getStandHeight() const { return standSize_.height; }

private:
    // ZV_FightRole.cpp
    void chooseMomentumLook(bool isBoss);
    void showStartHealth();
    void turnToEnemy();
    float jumpTo(const Point& world, std::function<void()> arrived);
    void block_move_back();
    ZV_FightAttackReport& attack() const;
    void die(void (ZV_FightRole::*then)(), float seconds = 0);

    // FightRoleEffects.cpp
    Point label_pos() const;
    void add_fight_effect_to_stage(const Point& anchor, const Point& offset,
                                   const std::function<void(ZVFightEffect&)>& prepare);
    float showName(const std::string& name, float lift);
    bool showsStunts() const;
    Animate* add_stunt(ZVUIBase* node, int stunt, const char* part, bool face);
    void reset_huanying();
    void update_huanying(float);

    // FightRoleAttack.cpp
    bool attack_team_buff();
    void loseAllMomentum();
    void attack_pearl();
    void attack_self_hurt();
    float showSelfHurt();
    float handle_series_attack(ZV_FightRole* defender);
    void attack_move();
    void attack_fire();
    float strike();
    void block_attack_check_effect();
    float hitMoment(float strikeSeconds) const;
    void block_defence_can_start();
    void attack_post_super_natural();
    float showPowerAfterStrike(const EffectText& power);
    void attack_post();
    void block_attack_post();
    void addon_end();
    ZV_FightRole* firstDefender() const;

    // FightRoleDefense.cpp
    float defense_beattacked(const ZV_FightDefenseReport& report);
    void showLastingMarks(const ZV_FightDefenseReport& report);
    void showSufferedBadges(const ZV_FightDefenseReport& report);
    float dodge();
    float takeHit(const ZV_FightDefenseReport& report);
    float showStuntOnTarget();
    float handle_defense_super_natural(const ZV_FightDefenseReport& report);
    void defense_post();
    void block_defense_post();
    ZV_FightDefenseReport* ownDefense() const;

    Ref<ZV_FightRoleInfo> info_;
    Ref<Dictionary> classRoleInfo_;
    ZV_FightStage* stage_ = nullptr;  // owns the actor
    Ref<Animation> momentumAnimation_, dizzinessAnimation_;
    // Children, or those of its parts.
    ZVProgressBar* const bloodBar_;
    ZVUIBase *const dizzinessNode_, *const stuntNode_, *const tauntNode_, *const exclusiveNode_, *const momentumNode_;
    const std::array<ZVUIBase*, 2> phantoms_;
    std::map<int, ZVUIBase*> stuntIcons_;

    Size standBattleSize_, standSize_;
    float frontHint_ = 0, momentumCycle_ = 0;
    float attackTime_ = 0;  // from the start of the attack's animation to the hit
    Type type_ = ordinary;
    bool isYuanYing_ = false, inStage_ = false, isTibu_ = false, isRaging_ = false, face_ = true;
};

}  // namespace Zelvan

// A figure: a player, a partner, an NPC, a monster. Its position is that of its feet. It plays the actions of its
// action file (ZVRoleHelper); a new look shows with the next action. Directions are true for right.
//
//     ZVRoleSprite* partner = ZVRoleHelper::getRole("", "role_AQing");
//     partner->setSymbol("shadow", underFeet, false);
//     partner->setStand(true);
#pragma once

#include "scene/figures/FigureMarks.h"
#include "scene/figures/Followers.h"
#include "scene/figures/Mount.h"
#include "scene/figures/STAction.h"
#include "scene/figures/ZVSpriteTouch.h"
#include "scene/walking/AfterMove.h"
#include "scene/walking/WalkPath.h"

#include <array>
#include <set>
#include <string>

namespace Zelvan {

class ZVRoleSprite : public ZVSpriteTouch {
public:
    static constexpr int kind = 4;

    ZVRoleSprite();
    ~ZVRoleSprite() override;
    static ZVRoleSprite* object();
    virtual bool initWithRolePlist(const std::string& name, const std::string& file);
    void config() override;

    // The table of roles. A player who changes his job gets another row; its origin is one of the six first.
    static int roleIdOrigin(int roleId);
    static std::string roleSignOrigin(int roleId);
    static std::string roleSignOriginByRoleSign(const std::string& sign);
    static int roleJobIdByRoleId(int roleId);

    // Who it is.
    void changeRoleID(int roleId);
    int getRoleID() const { return roleId_; }
    void setRoleID(int roleId) { roleId_ = roleId; }
    const std::string& getRoleSign() const { return sign_; }
    void setRoleSign(const std::string& sign) { sign_ = sign; }
    const std::string& getRoleName() const { return roleName_; }
    const std::string& getPlistName() const { return file_; }

    // The look; 0 takes the thing off. A mount and a transformation end each other.
    void setAppearance(int equipItemId);
    bool getHasAppearance() const { return hasAppearance_; }
    int getRoleAppearance() const { return tier_; }  // 0 to 5
    int getEquipItemID() const { return equipItemId_; }
    virtual void setTransport(int mountId);
    int getTransportId() const { return mount_.id(); }
    void settransport_use_stand_action(bool stands) { standsOnMount_ = stands; }
    void setAvatar(int transformationId);
    int getAvatarId() const { return avatarId_; }

    // Size and direction.
    void setFit(bool fit);  // grows with the screen
    bool getFit() const { return isFit_; }
    void setExtScale(float scale) { extraScale_ = scale; }
    void setDir(bool right);
    bool getRunningDir() const { return facesRight_; }
    void setFlipX(bool right);  // only the pictures
    void roleAlign();           // feet, name and shadow, by the current action
    void transportAlign();
    ZVUIBase* getMainSprite() const { return body_; }
    ZVUIBase* getEffectSprite() const { return effects_; }

    // Standing, practising, walking.
    virtual void setStand(bool right);
    virtual void setRest();
    bool getFlagRest() const { return isResting_; }
    // Without a path it only changes to its walking action. It walks on the spot until somebody lets it stand.
    void setWalk(const WalkPath& path, CallAction* arrived = nullptr, float delay = 0);
    void showNewLook();  // at once, while the figure goes on with what it does
    bool getIsMainRunning() const { return isWalking_; }
    void setWalkRatio(float ratio) { walkRatio_ = ratio; }
    float walk_transport_ratio() const { return mount_.timeRatio(); }
    AFTER_MOVE_ getAfterMove() const { return afterMove_; }
    void setAfterMove(AFTER_MOVE_ errand) { afterMove_ = errand; }
    void prepareForWalkRun();

    // Actions. The frames of those that loop come from the worker, unless that is disabled; the figure picks them up.
    virtual STAction* getSTActionWithPlist(const std::string& file, const std::string& action);
    STAction* getSTActionWithName(const std::string& action);             // becomes the current one
    Animate* getActionWithName(const std::string& action, bool restore);  // likewise; for the main sprite to run
    void getTransportAction(const std::string& action);
    STAction* getCurrentAction() const { return action_.get(); }
    void setDisableAsyncLoadres(bool disabled) { loadsAtOnce_ = disabled; }
    bool getCompleteAsyncAction() const { return isComplete_; }
    void setCompleteAsyncAction(bool complete) { isComplete_ = complete; }

    // Effects over the body; names are those of the own action file.
    STAction* getSTEffectWithName(const std::string& action);
    Animate* getEffectWithName(const std::string& action);
    ZVUIBase* addEffectWithAnimate(Action* action, int tag, bool large = false);
    void removeEffectWithTag(int tag);

    // Above the head. The second text stands in brackets under the name; badge and titles need a name.
    virtual void setNickName(const std::string& name, const Color3& nameColour, const std::string& second,
                             const Color3& secondColour);
    const std::string& getNickName() const { return nickname_; }
    void setNickNameSize(float size) { marks_.setNameSize(size); }
    void showNameArea(bool show) { marks_.showName(show); }
    Rect getNameRect() const;  // in the parent's space, as it stands unless lifted; no width without a name
    void liftName(float height, bool isReadable, float seconds);            // see NameRows.h
    void setSymbol(const char* name, SIGN_DIRECTION_ where, bool bobbing);  // null: the default one, or none
    void setDefaultSymbol(const std::string& name) { defaultSymbol_ = name; }
    void setRoleJob(int job);
    virtual void setPetAnimalLv(int level, int stage);
    void alignPetAnimal() { marks_.placeDragon(facesRight_); }
    void setWorldWarTop(bool show);
    void setTopTitle(int titleId, bool show);
    Point getTopAreaPos() const { return marks_.top()->getPosition(); }
    void addNodeToTopArea(Node* node, int tag) { marks_.top()->addChild(node, 0, tag); }

    // An NPC's quests by state: 0 (and -1) to be had, 1 under way, 2 to be handed in.
    void addQuestState(int state, int questId);
    void delQuestState(int state, int questId);
    int newQuestCount() const { return int(quests_[0].size()); }
    int completeQuestCount() const { return int(quests_[2].size()); }
    void updateQuestState();  // shows the mark

    // Who walks behind; the keys are "role" and "pet".
    virtual void follower_set_role(int roleId) { followers_.setRole(roleId); }
    virtual void follower_set_pet(int petId) { followers_.setPet(petId); }
    int getFollowerRole() const { return followers_.role(); }
    void follower_add(const std::string& file, const std::string& key) { followers_.add(file, key); }
    void follower_remove_all() { followers_.removeAll(); }
    void follower_remove_all(const std::string& key) { followers_.removeAll(key); }
    bool follower_exist(const std::string& key) const { return followers_.has(key); }
    void setFollowerWalk(const WalkPath& path, float seconds) { followers_.follow(path, seconds, isWalking_); }
    void afterFollowerWalk(Object* follower) { followers_.arrive(follower); }

    // Touches; the rectangles are in the parent's space.
    Rect getSpriteRect() const;
    Rect getValidRect() const override;  // with the symbol above the head
    void setTouchScale(float scale) { touchScale_ = scale; }
    void beTouchedIn() override;
    void beTouchedOut() override;

    void onEnterTransitionDidFinish() override;
    void onExit() override;

    // Unused.
    bool gettransport_use_stand_action() const { return standsOnMount_; }
    float getExtScale() const { return extraScale_; }
    float getWalkRatio() const { return walkRatio_; }  // of the time that a way takes
    bool getDisableAsyncLoadres() const { return loadsAtOnce_; }
    ZVUIBase* addEffectWithName(const std::string& action, int tag);
    const std::string& getDefaultSymbol() const { return defaultSymbol_; }
    void delNodeFromTopArea(int tag) { marks_.top()->removeChild(marks_.top()->childByTag(tag)); }
    int getFollowerPet() const { return followers_.pet(); }
    void follower_remove_one(const std::string& key) { followers_.removeOne(key); }
    float getTouchScale() const { return touchScale_; }

protected:
    float retrySeconds_ = 2;  // 0: an action without frames is not issued again

private:
    void wearOwnFile();
    float fittedScale() const;
    void endRest();
    void breakOffWalk();
    void showStanding(bool right);
    void loopOnBody(Animate* cycle);
    void setRoleState(SPRITE_ROLE_STATE_ state);
    void actionSchedule(float);
    void watchArrivals(float);
    void block_set_walk(Object* action);
    float secondsPerUnit() const;
    void update_transport_follow(float);
    void block_cleanup(Node* trail);

    ZVUIBase* const body_;
    ZVUIBase* const effects_;
    FigureMarks marks_;
    Mount mount_;
    Followers followers_;
    Ref<STAction> action_;
    Ref<Animation> practiceGlow_;
    std::array<std::set<int>, 3> quests_;
    std::string roleName_, nickname_, sign_, file_, ownFile_, defaultSymbol_;  // ownFile_: while transformed
    int roleId_ = 0, tier_ = 0, equipItemId_ = 0, avatarId_ = 0, arrivalsSeen_ = 0;
    AFTER_MOVE_ afterMove_ = afterMoveNothing;
    float extraScale_ = 1, walkRatio_ = 1, touchScale_ = 1;
    bool isFit_ = false, facesRight_ = true, hasAppearance_ = false, standsOnMount_ = false;
    bool isResting_ = false, isWalking_ = false, isComplete_ = true, loadsAtOnce_ = false;
};

}  // namespace Zelvan

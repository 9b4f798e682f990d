// The stage's actors: who stands where, who leaves the field and who enters it.
#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/PlaceAt.h"
#include "battle/actors/ZV_FightRole.h"
#include "battle/report/ZV_FightRoleInfo.h"
#include "battle/stage/ZV_FightStage.h"
#include "battle/strip/ZV_FightMeta.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeIn.h"
#include "engine/actions/changes/Show.h"
#include "scene/Effects.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr int occupantTag = 11111;
constexpr float nameSize = 18.9f;
constexpr EffectLook risingFromGround{.anchor = bottomCenter, .scale = 2};
constexpr float rebornPause = 0.2f;
constexpr float unseenShareOfRebirth = 0.6f, unseenShareOfEntrance = 0.9f;

bool isSameRole(ZV_FightRole* actor, Dictionary* role) {
    const ZV_FightRoleInfo* info = actor->getInfo();
    return info->getRoleID() == numOf(role, "role_id") && info->getRoleSign() == textOf(role, "role_sign") &&
           info->getRoleName() == textOf(role, "role_name");
}
}  // namespace

// Places

ZV_FightRole* ZV_FightStage::playerById(int roleId) const {
    const auto found = players_.find(roleId);
    return found == players_.end() ? nullptr : found->second.get();
}

ZV_FightRole* ZV_FightStage::occupantOf(int position, bool left) const {
    const Node* place = formations_.at(position, left);
    return place ? static_cast<ZV_FightRole*>(place->childByTag(occupantTag)) : nullptr;
}

Node* ZV_FightStage::placeOf(ZV_FightRole* role) const {
    return formations_.at(role->getInfo()->getRolePosition(), role->getFace());
}

std::vector<ZV_FightRole*> ZV_FightStage::players_by_place(bool left, bool inStage) const {
    std::vector<ZV_FightRole*> roles;
    for (int position = 1; position <= Formations::places; ++position)
        if (ZV_FightRole* role = occupantOf(position, left); role && role->getInStage() == inStage)
            roles.push_back(role);
    return roles;
}

Point ZV_FightStage::player_world_pos_center(int position, bool left) const {
    const Node* place = formations_.at(position, left);
    return place ? place->toWorld(middleOf(place)) : Point();
}

Point ZV_FightStage::player_world_pos_front(int position, bool flip, bool left) const {
    const Node* place = formations_.at(position, left);
    if (!place) return {};
    ZV_FightRole* occupant = occupantOf(position, left);
    const float distance = getFloatConfig("place_front") + (occupant ? occupant->getFrontHint() : 0);
    return place->toWorld(middleOf(place) + Point(flip ? -distance : distance, 0));
}

// An actor stays the child of his own place, which is drawn just in front of the one he has stepped up to.
void ZV_FightStage::change_place_z_order(ZV_FightRole* role, int position, bool left) {
    Node* own = placeOf(role);
    const Node* target = formations_.at(position, left);
    if (!own || !target) return;
    actorLayer_->reorderChild(own, ZVRoleLayer::calcZOrderByPoint(target->getPosition()) + (target == own ? 0 : 1));
}

// The cast

ZV_FightRole* ZV_FightStage::load_player_single(Dictionary* role, const char* prefix, bool left) {
    const int position = numOf<unsigned char>(role, "role_position");
    const bool inStage = boolOf(role, "in_stage");
    ZV_FightRole* actor = inStage && !boolOf(role, "is_yuanying") ? occupantOf(position, left) : nullptr;
    if (actor && isSameRole(actor, role)) {
        actor->stopAllActions();
        actor->getInfo()->parse(role);  // pearls have changed his armour
        actor->setClassRoleInfo(role);
        actor->reset(role);
    } else {
        if (actor) dismiss(actor);
        actor = newActor(role, prefix, left);
    }

    actor->setStage(this);
    actor->setTag(occupantTag);
    actor->setAnchorPoint(bottomCenter);
    actor->getInfo()->setRolePosition(position);
    actor->setPosition(middleOf(placeOf(actor)));
    actor->setInStage(inStage);
    actor->setIsTibu(boolOf(role, "is_tibu"));
    actor->changeTouchPriority(touchBase::widget);
    actor->setEnableTouch(true);
    actor->setSymbol("shadow", underFeet, false);
    if (scaleRatio_ != 0) actor->setNickNameSize(nameSize / scaleRatio_);
    return actor;
}

ZV_FightRole* ZV_FightStage::newActor(Dictionary* role, const char* prefix, bool left) {
    const int id = numOf(role, "role_id"), position = numOf<unsigned char>(role, "role_position");
    if (ZV_FightRole* namesake = playerById(id)) dismiss(namesake);  // he stood elsewhere in the last wave

    ZV_FightRole* actor = ZV_FightRole::object()->init_role_list(role, left, prefix);
    actor->setVisible(false);
    if (boolOf(role, "in_stage")) {
        if (ZV_FightRole* occupant = occupantOf(position, left)) push_player_to_back(occupant);
        formations_.at(position, left)->addChild(actor);
    }
    players_[id] = actor;
    return actor;
}

void ZV_FightStage::dismiss(ZV_FightRole* role) {
    role->retain();  // to the frame's end: it may be his own step that ends him
    autoreleased(role);
    role->setInStage(false);
    role->removeFromParent();
    role->cleanup();
    std::erase_if(players_, [=](const auto& player) { return player.second == role; });
    excuse(role);
}

// Exits and entrances

void ZV_FightStage::push_player_to_back(ZV_FightRole* role) {
    role->setVisible(false);
    change_place_z_order(role, role->getInfo()->getRolePosition(), role->getFace());
    if (role->getIsYuanYing()) return dismiss(role);

    role->setInStage(false);
    role->stopAllActions();  // or they would go on when he returns
    role->removeFromParent(false);
    excuse(role);
}

void ZV_FightStage::push_player_to_front(ZV_FightRole* role) {
    const bool wasWaiting = role->getIsTibu() && !role->getInStage();
    if (takePlace(role))
        effect_return(role);
    else if (wasWaiting)
        effect_substitute(role);
}

// True when a nascent soul has held the place.
bool ZV_FightStage::takePlace(ZV_FightRole* role) {
    ZV_FightRole* occupant = occupantOf(role->getInfo()->getRolePosition(), role->getFace());
    const bool displaces = occupant && occupant != role;
    const bool displacesSoul = displaces && occupant->getIsYuanYing();
    if (displaces) push_player_to_back(occupant);

    role->setVisible(true);
    role->setOpacity(255);
    role->setInStage(true);
    if (!role->getParent()) {
        role->setPosition(middleOf(placeOf(role)));
        placeOf(role)->addChild(role);
    }
    return displacesSoul;
}

// He lives again, with the health that his attack says.
void ZV_FightStage::effect_return(ZV_FightRole* role) {
    Dictionary* reborn = autoreleased(role->getClassRoleInfo()->copy());
    reborn->set(box(attack_->getAttackLeftHealth()), "role_health");
    reborn->set(box(attack_->getAttackLeftHealth()), "role_max_health");
    role->setClassRoleInfo(reborn);
    role->reset(reborn);
    effect_reborn(role);
}

void ZV_FightStage::effect_reborn(ZV_FightRole* role) {
    Node* place = placeOf(role);
    const Point at = middleOf(place) + Point(getFloatConfig("reborn_x"), getFloatConfig("reborn_y"));
    delays_.reborn = playOnce(place, "特效_神通_复活.plist", at, risingFromGround) + rebornPause;

    role->set_battle_stand();
    role->setOpacity(0);
    role->setVisible(true);
    role->run(Sequence::create({Delay::create(delays_.reborn * unseenShareOfRebirth),
                                FadeIn::create(delays_.reborn * (1 - unseenShareOfRebirth))}));
}

void ZV_FightStage::effect_substitute(ZV_FightRole* role) {
    Node* place = placeOf(role);
    const float seconds = playOnce(place, "特效_替补_上场.plist", {middleOf(place).x, 0}, risingFromGround);
    if (seconds <= 0) return;

    delays_.substitute = seconds;
    const int health = role->getInfo()->getRoleHealth();  // he may have been hit while the place was falling free
    role->reset();
    showHealth(role, health);
    role->setVisible(false);
    role->run(Sequence::create({Delay::create(seconds * unseenShareOfEntrance), Show::create()}));
    statusStrip_->notify_tibu_play(role);
}

}  // namespace Zelvan

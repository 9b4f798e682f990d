/*
 * Holds the actors on eighteen fixed place nodes and keeps those who wait beside them. Who stands
 * where is read from the node tree, as the tagged child of a place, while the map by role id also
 * holds those without a parent. The places are made once and get their coordinates from layOut,
 * which has to run before positions are asked for. Loading puts an actor into the map; takePlace,
 * push_player_to_back and dismiss then move him on, off, or out for good, and the last two report
 * him as departed.
 */
#include "battle/stage/BattleField.h"

#include "UI/Layers.h"
#include "UI/PlaceAt.h"
#include "battle/actors/ZV_FightRole.h"
#include "core/Values.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
// An index from 0 to 8 splits into column and row by this: position 5 has index 4, which is column
// 1, row 1.
constexpr int rows = 3;
// Tells the actor from other children of a place. Nothing but a ZV_FightRole may bear it there,
// since occupantAt casts without a check.
constexpr int occupantTag = 11111;
constexpr float nameSize = 18.9f;

// Lower places are drawn in front.
void moveTo(Node* place, float x, float y) {
    place->setPosition(x, y);
    place->setZOrder(ZVRoleLayer::calcZOrderByPoint({x, y}));
}

ZV_FightRole* occupantAt(const Node* place) {
    return place ? static_cast<ZV_FightRole*>(place->childByTag(occupantTag)) : nullptr;
}

// The id alone is not enough: with another sign or name, load_player_single builds a new actor
// instead of refreshing the old one.
bool isSameRole(ZV_FightRole* actor, Dictionary* role) {
    const ZV_FightRoleInfo* info = actor->getInfo();
    return info->getRoleID() == numOf(role, "role_id") && info->getRoleSign() == textOf(role, "role_sign") &&
           info->getRoleName() == textOf(role, "role_name");
}
}  // namespace

BattleField::BattleField(const ZVUIBase& stage, std::function<void(ZV_FightRole*)> departed)
    : departed_(std::move(departed)) {
    setContentSize(stage.getContentSize());
    for (auto* side : {&left_, &right_}) {
        for (Node*& node : *side) {
            node = place(ZVUIBase::object(), center, 0, 0, this);
            node->setContentSize({stage.getFloatConfig("place_w"), stage.getFloatConfig("place_h")});
        }
    }
}

BattleField::~BattleField() = default;

void BattleField::layOut(const ZVUIBase& stage, float distance, float leftRise, float rightRise) {
    const auto measure = [&](const char* name) { return stage.getFloatConfig(name); };
    // The extra distance widens the field, and half of it moves the axis: a width of 960 and a
    // distance of 40 put it at 500.
    const float axis = (getContentSize().width + distance) / 2;
    const float slant = measure("place_off");
    frontDistance_ = measure("place_front");
    for (int i = 0; i < places; ++i) {
        const float column = float(i / rows), row = float(i % rows);
        // Both grids lean the same way, each lower row further left. On the left side the top row
        // is therefore nearest to the axis, on the right side the bottom row, hence the 2 - row
        // there. Everything is computed afresh, so a second layout does not add to the first.
        moveTo(left_[i], axis - measure("place_left_x") - column * measure("place_left_x_off") - row * slant,
               measure("place_left_y") + leftRise - row * measure("place_left_y_off"));
        moveTo(right_[i], axis + measure("place_right_x") + column * measure("place_right_x_off") + (2 - row) * slant,
               measure("place_right_y") + rightRise - row * measure("place_right_y_off"));
    }
}

void BattleField::onExit() {
    // Those who wait hang on no parent, so the node tree does not reach them when the field goes.
    for (const auto& [id, role] : players_)
        if (!role->getParent()) role->cleanup();
    ZVUIBase::onExit();
}

// Places

Node* BattleField::placeAt(int position, bool left) const {
    // Positions count from 1, so 0 becomes -1 and 10 becomes 9, both outside the array. The long
    // long keeps the subtraction from overflowing for the smallest int.
    return itemAt(left ? left_ : right_, position - 1LL);
}

Node* BattleField::placeOf(const ZV_FightRole* role) const {
    return placeAt(role->getInfo()->getRolePosition(), role->getFace());
}

ZV_FightRole* BattleField::occupantOf(const ZV_FightRole* role) const {
    return occupantAt(placeOf(role));
}

BattleField::Players BattleField::getPlayers() const {
    return players_;
}

ZV_FightRole* BattleField::playerById(int roleId) const {
    const auto found = players_.find(roleId);
    return found == players_.end() ? nullptr : found->second.get();
}

// Keeps the order of the ids, and an id given twice yields its actor twice.
BattleField::Roles BattleField::named(const std::vector<int>& roleIds) const {
    Roles found;
    for (const int id : roleIds)
        if (ZV_FightRole* role = playerById(id)) found.push_back(role);
    return found;
}

// Walks the places, so somebody without a parent is not found here, whatever inStage says.
BattleField::Roles BattleField::players_by_place(bool left, bool inStage) const {
    Roles roles;
    for (const Node* place : left ? left_ : right_)
        if (ZV_FightRole* role = occupantAt(place); role && role->getInStage() == inStage) roles.push_back(role);
    return roles;
}

BattleField::Roles BattleField::living(bool left) const {
    Roles roles = players_by_place(left, true);
    std::erase_if(roles, [](const ZV_FightRole* role) { return !role->isAlive(); });
    return roles;
}

Point BattleField::player_world_pos_center(int position, bool left) const {
    const Node* place = placeAt(position, left);
    return place ? place->toWorld(middleOf(place)) : Point();
}

Point BattleField::player_world_pos_front(int position, bool flip, bool left) const {
    const Node* place = placeAt(position, left);
    if (!place) return {};
    const ZV_FightRole* occupant = occupantAt(place);
    // A front distance of 60 and an occupant's hint of 15 give a point 75 to the right of the
    // middle, or 75 to the left when flipped. An empty place uses the bare distance.
    const float distance = frontDistance_ + (occupant ? occupant->getFrontHint() : 0);
    return place->toWorld(middleOf(place) + Point(flip ? -distance : distance, 0));
}

// An actor stays the child of his own place, which is drawn just in front of the one he has stepped up to.
void BattleField::change_place_z_order(const ZV_FightRole* role, int position, bool left) {
    Node* own = placeOf(role);
    const Node* target = placeAt(position, left);
    if (!own || !target) return;
    // With his own position as the target this gives the place its normal order back, which is how
    // push_player_to_back undoes a step forward.
    reorderChild(own, ZVRoleLayer::calcZOrderByPoint(target->getPosition()) + (target == own ? 0 : 1));
}

// Actors

ZV_FightRole* BattleField::load_player_single(Dictionary* role, const char* prefix, bool left) {
    const int position = numOf<unsigned char>(role, "role_position");
    const bool inStage = boolOf(role, "in_stage");
    // Only somebody in the stage who is no nascent soul can take over the actor on his place. A
    // soul always gets a new one, and newActor then sends the fighter there to the back instead of
    // dismissing him.
    ZV_FightRole* actor = inStage && !boolOf(role, "is_yuanying") ? occupantAt(placeAt(position, left)) : nullptr;
    if (actor && isSameRole(actor, role)) {
        actor->stopAllActions();
        actor->getInfo()->parse(role);  // pearls have changed his armour
        actor->setClassRoleInfo(role);
        actor->reset(role);
    } else {
        if (actor) dismiss(actor);
        actor = newActor(role, prefix, left);
    }

    actor->setTag(occupantTag);
    actor->setAnchorPoint(bottomCenter);
    // Has to come before placeOf, which finds the place by this number.
    actor->getInfo()->setRolePosition(position);
    actor->setPosition(middleOf(placeOf(actor)));
    actor->setInStage(inStage);
    actor->setIsTibu(boolOf(role, "is_tibu"));
    actor->changeTouchPriority(touchBase::widget);
    actor->setEnableTouch(true);
    actor->setSymbol("shadow", underFeet, false);
    // Divided by the field's scale so that names keep their size on the screen: at a scale of 0.9
    // the label gets 21. A scale of 0 would divide by zero.
    if (getScale() != 0) actor->setNickNameSize(nameSize / getScale());
    return actor;
}

ZV_FightRole* BattleField::newActor(Dictionary* role, const char* prefix, bool left) {
    const int id = numOf(role, "role_id"), position = numOf<unsigned char>(role, "role_position");
    // The map has one entry for an id. Without this, the assignment below would forget the old
    // actor while he still stood on his place.
    if (ZV_FightRole* namesake = playerById(id)) dismiss(namesake);  // he stood elsewhere in the last wave

    ZV_FightRole* actor = ZV_FightRole::object()->init_role_list(role, left, prefix);
    // Hidden at first; takePlace makes him visible.
    actor->setVisible(false);
    if (boolOf(role, "in_stage")) {
        Node* place = placeAt(position, left);
        if (ZV_FightRole* occupant = occupantAt(place)) push_player_to_back(occupant);
        place->addChild(actor);
    }
    players_[id] = actor;
    return actor;
}

bool BattleField::takePlace(ZV_FightRole* role) {
    ZV_FightRole* occupant = occupantOf(role);
    const bool displaces = occupant && occupant != role;
    // Asked before the occupant goes, since a soul is dismissed on the way out rather than kept
    // waiting.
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

void BattleField::push_player_to_back(ZV_FightRole* role) {
    role->setVisible(false);
    // He may leave while stepped up to an opponent. The place stays when he goes, so its drawing
    // order is restored while it can still be found through him.
    change_place_z_order(role, role->getInfo()->getRolePosition(), role->getFace());
    if (role->getIsYuanYing()) return dismiss(role);

    role->setInStage(false);
    role->stopAllActions();  // or they would go on when he returns
    // Without cleanup, because he may come back; that is why his actions are stopped by hand
    // above.
    role->removeFromParent(false);
    departed_(role);
}

void BattleField::dismiss(ZV_FightRole* role) {
    role->retain();  // to the frame's end: it may be his own step that ends him
    autoreleased(role);
    role->setInStage(false);
    role->removeFromParent();
    // Called for somebody who waits as well, who has no parent whose removal could clean him up.
    role->cleanup();
    // Compares the actor and not the id, so an entry that meanwhile belongs to another actor
    // stays.
    std::erase_if(players_, [=](const auto& player) { return player.second == role; });
    departed_(role);
}

void BattleField::showHealths(const Healths& healths) {
    for (const auto& [roleId, health] : healths)
        if (ZV_FightRole* role = playerById(roleId)) role->showHealth(health);
}

// Healths are set first, since isAlive is asked right after. The dead are hidden, the living on
// their places are shown, and a living substitute steps in where the place is empty or its holder
// dead. A soul is shown only if it holds its place already. The walk goes over a copy because
// takePlace may dismiss somebody and so change the map.
void BattleField::showOutcome(const Healths& healths) {
    showHealths(healths);
    for (const auto& [id, role] : getPlayers()) {
        const ZV_FightRole* occupant = occupantOf(role.get());
        if (!role->isAlive())
            role->setVisible(false);
        else if (occupant == role.get() || (!role->getIsYuanYing() && !(occupant && occupant->isAlive())))
            takePlace(role.get());
    }
}

}  // namespace Zelvan

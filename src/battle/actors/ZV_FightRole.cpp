// How a fighter is made, stands, moves and answers a touch. Its effects and its chains of steps lie beside this file.
#include "battle/actors/ZV_FightRole.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVProgressBar.h"
#include "battle/BattlePace.h"
#include "battle/Steps.h"
#include "battle/actors/Stunts.h"
#include "battle/rules/StuntIds.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "core/nodes/ZVEngineExtends.h"
#include "engine/actions/Animate.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/FadeOut.h"
#include "engine/actions/changes/JumpTo.h"
#include "engine/platform/Application.h"
#include "game/floating/ZV_UITipFightRole.h"
#include "game/tables/BossTables.h"
#include "scene/figures/ZVRoleHelper.h"

namespace Zelvan {

namespace {
constexpr int bloodBarTag = 3, dizzinessTag = 5;  // above the head
// Tags let a jump or a death fade be stopped alone, while the fighter's other actions run on.
constexpr int jumpTag = 1, deathTag = 2;          // actions
constexpr float jumpSeconds = 0.08f, jumpHeight = 15, deathSeconds = 0.3f, tipPause = 0.5f;
constexpr char bossWithoutWounds[] = "BossBaoNuJiuYing";
constexpr float bossSecretHealth = 0.15f;  // below this share nobody may read how much is left

// The sign is looked for anywhere within the role's sign. "BossBaoNuJiuYing" doesn't contain
// "BossJiuYing", so the two rows don't get mixed up.
constexpr struct {
    const char *sign, *frontHint;
} worldBosses[] = {{"BossChiYanShou", "world_boss_chi_yan_shou_front_hint"},
                   {"BossQingTianMu", "world_boss_qing_tian_mu_front_hint"},
                   {"BossDaoBaTu", "world_boss_dao_ba_tu_front_hint"},
                   {"BossJiuYing", "world_boss_jiu_ying_front_hint"},
                   {"BossBaoNuJiuYing", "world_boss_bao_nu_jiu_ying_front_hint"}};

ZVUIBase* emptyNodeOn(Node* parent) {
    return place(ZVUIBase::object(), center, 0, 0, parent);
}

Animation* animationOf(const char* file) {
    return ZVRoleHelper::_instance()->createAnimationWithPlistNew(file, true);
}

Size sizeOf(const STAction* action) {
    Dictionary* metrics = action ? action->getParame() : nullptr;
    return {numOf<float>(metrics, "width"), numOf<float>(metrics, "height")};
}
}  // namespace

// The stunt and taunt nodes hang on the effect sprite and grow with it when chooseMomentumLook
// doubles its scale for a boss. The other nodes hang on the fighter himself and keep their size.
ZV_FightRole::ZV_FightRole()
    : info_(make<ZV_FightRoleInfo>()),
      bloodBar_(ZVProgressBar::getBloodBar()),
      dizzinessNode_(ZVUIBase::object()),
      stuntNode_(emptyNodeOn(getEffectSprite())),
      tauntNode_(emptyNodeOn(getEffectSprite())),
      exclusiveNode_(emptyNodeOn(this)),
      momentumNode_(emptyNodeOn(this)),
      phantoms_{emptyNodeOn(this), emptyNodeOn(this)} {
    // The distances have to be known before init_role_list and the effects ask for them by name.
    ZV_FightRole::config();
    retrySeconds_ = 0;
    setDisableAsyncLoadres(true);

    bloodBar_->setPosition(0, -3 / contentScaleFactor());
    addNodeToTopArea(bloodBar_, bloodBarTag);
    dizzinessNode_->setAnchorPoint(center);
    // Measured from the bar, which must therefore be placed first.
    dizzinessNode_->setPosition(0, bloodBar_->getY() - bloodBar_->getHeight() / 2 - 15 / contentScaleFactor());
    addNodeToTopArea(dizzinessNode_, dizzinessTag);
}

ZV_FightRole::~ZV_FightRole() = default;

// The fighter is autoreleased: whoever wants to keep it must add it to a parent or retain it.
ZV_FightRole* ZV_FightRole::object() {
    return autoreleased(new ZV_FightRole);
}

void ZV_FightRole::config() {
    ZVRoleSprite::config();
    setConstants({{"huanying_off", 60},
                  {"momentum_normal_x", 0},
                  {"momentum_normal_y", 50},
                  {"momentum_magic_y", 28},
                  {"world_boss_chi_yan_shou_front_hint", 200},
                  {"world_boss_qing_tian_mu_front_hint", 57},
                  {"world_boss_dao_ba_tu_front_hint", 27},
                  {"world_boss_jiu_ying_front_hint", 20},
                  {"world_boss_bao_nu_jiu_ying_front_hint", 100},
                  {"world_boss_natural_y_off", 80}});
}

// Set-up

ZV_FightRole* ZV_FightRole::init_role_list(Dictionary* role, bool face, const char* prefix) {
    // info_ is filled first, because the name, sign, job, health and momentum used below are read
    // back from it. The row itself is kept under "role_list" for reset and the tip.
    info_->parse(role);
    info_->setClassRoleInfo(role);
    classRoleInfo_ = role;
    set(role, "role_list");
    face_ = face;
    isYuanYing_ = boolOf(role, "is_yuanying");

    const std::string& sign = info_->getRoleSign();
    initWithRolePlist(info_->getRoleName(), prefix + sign);
    setRoleSign(sign);
    setNickName(info_->getRoleName(), white, "", white);
    if (info_->getRoleID() < 1) setRoleJob(info_->getRoleJobID());
    for (const auto& boss : worldBosses) {
        // The first match sets type_, and that makes the loop pass over the remaining rows.
        if (type_ == worldBoss || sign.find(boss.sign) == sign.npos) continue;
        type_ = worldBoss;
        frontHint_ = getFloatConfig(boss.frontHint);
    }

    showStartHealth();
    // The view makes this a comparison of the text; two char pointers would be compared by
    // address.
    chooseMomentumLook(std::string_view(prefix) == "boss_");
    // Comes after the look has been chosen: without an animation effect_momentum would only clear
    // the node, even at full momentum.
    effect_momentum(info_->getMomentum());
    dizzinessAnimation_ = animationOf("png_res_skill_眩晕_dot.plist");
    return this;
}

void ZV_FightRole::chooseMomentumLook(bool isBoss) {
    if (isBoss) {
        momentumAnimation_ = animationOf("特效_世界boss.plist");
        // Without its animation a boss keeps the normal scale and order, and no momentum loop is
        // shown for him.
        if (!momentumAnimation_) return;
        momentumCycle_ = 1.5f;
        getEffectSprite()->setScale(2);
        // An order of -1 draws the glow behind the fighter's children that have order 0.
        reorderChild(momentumNode_, -1);
    } else if (isOneOf(info_->getRoleJobID(), {6, 7, 10})) {
        // These jobs have a look of their own that sits lower, at 28 instead of 50.
        momentumAnimation_ = animationOf("png_res_skill_法术气势_dot.plist");
        momentumCycle_ = 1.5f;
        momentumNode_->setY(getFloatConfig("momentum_magic_y"));
    } else {
        momentumAnimation_ = animationOf("fight_momentum.plist");
        momentumCycle_ = 2.1f;
        momentumNode_->setPosition(getFloatConfig("momentum_normal_x"), getFloatConfig("momentum_normal_y"));
    }
}

void ZV_FightRole::set_main_player(Dictionary* player) {
    setAppearance(numOf(player, "equip_item_id"));
    setNickName(textOf(player, "player_nick_name"), white, "", white);
}

// Keeps info_ and the figure in step; chooseMomentumLook reads the job from info_.
void ZV_FightRole::setRoleJob(int job) {
    info_->setRoleJobID(job);
    ZVRoleSprite::setRoleJob(job);
}

void ZV_FightRole::reset() {
    reset(dictOf(get("role_list")));
}

// Brings the fighter back to the state in the given row. All that still runs is stopped first and
// the new values are set afterwards, because effect_momentum may start its loop again at once.
void ZV_FightRole::reset(Dictionary* role) {
    set(role, "role_list");
    // A death fade still running would go on lowering the opacity that is set to 255 below.
    stopTagged(deathTag);
    getMainSprite()->stopAllActions();
    reset_huanying();
    for (ZVUIBase* node : {dizzinessNode_, stuntNode_, tauntNode_, exclusiveNode_, momentumNode_}) stopEffect(node);
    stunt_buff_multi_remove({});
    // The rage loop was stopped with its node, so the flag must go too, or the next rage would
    // pass as already shown.
    isRaging_ = false;

    info_->setRoleHealth(numOf(role, "role_health"));
    info_->setRoleMaxHealth(numOf(role, "role_max_health"));
    showStartHealth();
    effect_momentum(numOf(role, "momentum"));
    move_back();
    setOpacity(255);
    set_battle_stand();
}

void ZV_FightRole::stop() {
    // Must come before move_back, or it would cancel the jump home as well.
    stopAllActions();
    move_back(true);
    set_battle_stand();
}

void ZV_FightRole::showStartHealth() {
    update_role_health_progress();
    // A role with no maximum health starts with a full bar, since there is no share to work out.
    if (info_->getRoleMaxHealth() == 0) bloodBar_->setProgress(1);
}

void ZV_FightRole::update_role_health_progress() {
    bloodBar_->setProgress(shareOf(info_->getRoleHealth(), info_->getRoleMaxHealth()));
}

void ZV_FightRole::showHealth(int health) {
    // For a boss with this sign the full health is stored whatever comes in, so the bar and the
    // tip don't give away his wounds.
    info_->setRoleHealth(info_->getRoleSign().starts_with(bossWithoutWounds) ? info_->getRoleMaxHealth() : health);
    update_role_health_progress();
}

// Actions

STAction* ZV_FightRole::getSTActionWithPlist(const std::string& file, const std::string& name) {
    STAction* action = ZVRoleSprite::getSTActionWithPlist(file, name);
    // Only the fighter's own file sets the time of an attack; an "attack" looked up in another
    // file leaves it alone. The time is scaled with the battle speed at the moment of the lookup.
    if (action && name == "attack" && file == getPlistName())
        attackTime_ = numOf<float>(action->getParame(), "actiontime") * battleSpeed();
    return action;
}

// Puts the body into its looping battle stance, or the ordinary stand when the figure has none.
// effect_normal comes back here after each action, so it must be fit to be called again and again.
void ZV_FightRole::set_battle_stand() {
    ZVUIBase* body = getMainSprite();
    const bool standsSmall = getNickName() == "九婴";
    // The extra scale holds only while the stance and the phantoms are set up; the end of the
    // method puts it back to 1.
    if (standsSmall) setExtScale(RealmBoss::change_scale_big(true, body));

    if (Animate* stance = getActionWithName("stand_battle", true)) {
        getCurrentAction()->setRoleState(roleInBattle);
        body->stopAllActions();
        body->run(RepeatForever::create(stance));
        // Shown at once, so that the last frame of the previous action doesn't linger until the
        // loop takes its first step.
        body->setDisplayFrame(getCurrentAction()->getAnimation()->firstFrame());
        turnToEnemy();
        standBattleSize_ = sizeOf(getCurrentAction());
    } else {
        setStand(face_);
        standSize_ = sizeOf(getCurrentAction());
    }

    for (ZVUIBase* phantom : phantoms_) {
        // A swaying phantom is left alone, since a new position would shift the path of its loop.
        // The others take the body's scale, anchor and place, ready for effect_huanying.
        if (phantom->actionCount() > 0) continue;
        phantom->setScaleX(body->getScaleX());
        phantom->setScaleY(body->getScaleY());
        phantom->setAnchorPoint(body->getAnchorPoint());
        phantom->setPosition(body->getPosition());
    }
    if (standsSmall) setExtScale(1);
}

void ZV_FightRole::turnToEnemy() {
    setDir(face_);
    roleAlign();
}

// Plays an action once, then returns to the stance. Answers its length for the caller's wait, or 0
// if the figure has no such action.
float ZV_FightRole::effect_normal(const char* name) {
    const STAction* action = getSTActionWithName(name);
    Animate* cycle = action ? Animate::create(action->getAnimation(), action->getDuration() * battleSpeed()) : nullptr;
    if (!cycle) {
        set_battle_stand();  // asking for the action has changed the body's scale
        return 0;
    }
    ZVUIBase* body = getMainSprite();
    // Without this the looping stance and the action would both set frames on the same body.
    body->stopAllActions();
    body->setDisplayFrame(action->getAnimation()->firstFrame());
    turnToEnemy();
    body->run(Sequence::create({cycle, weakCall(this, &ZV_FightRole::set_battle_stand)}));
    return cycle->getDuration();
}

// Moving

float ZV_FightRole::jumpTo(const Point& world, std::function<void()> arrived) {
    // Dropping the old jump also drops its arrival call, so only the last goal counts.
    stopTagged(jumpTag);
    const Point goal = getParent()->toLocal(world);
    // Someone already there, within half a unit, doesn't jump: the answer is 0 and the arrival
    // call isn't made.
    if ((goal - getPosition()).length() < 0.5f) return 0;
    const float seconds = jumpSeconds * battleSpeed();
    run(Sequence::create({JumpTo::create(seconds, goal, jumpHeight, 1), callClosure(std::move(arrived))}))
        ->setTag(jumpTag);
    return seconds;
}

// Jumps before the given place or to its middle, as front says. The drawing order changes only on
// arrival, so he keeps his old one in the air.
float ZV_FightRole::move_to(int position, bool side, bool front) {
    if (!stage_ || !getParent()) return 0;
    const Point goal = front ? stage_->field().player_world_pos_front(position, face_, side)
                             : stage_->field().player_world_pos_center(position, side);
    return jumpTo(goal, [=, this] { stage_->field().change_place_z_order(this, position, side); });
}

float ZV_FightRole::move_back(bool animated) {
    if (!stage_ || !getParent()) return 0;
    const Point home = stage_->field().player_world_pos_center(info_->getRolePosition(), face_);
    if (animated) return jumpTo(home, [this] { block_move_back(); });

    // A jump under way would otherwise carry him off again after he has been set down at home.
    stopTagged(jumpTag);
    const Point goal = getParent()->toLocal(home);
    if ((goal - getPosition()).length() < 0.5f) return 0;
    setPosition(goal);
    block_move_back();
    return 0;
}

void ZV_FightRole::block_move_back() {
    stage_->field().change_place_z_order(this, info_->getRolePosition(), face_);
}

// What the chains share

// The stage doesn't wait for one who has left the field, so his chain ends there.
void ZV_FightRole::delay_call(float wait, void (ZV_FightRole::*step)()) {
    // The Ref keeps the fighter alive until the step is due. The step is dropped only if he was on
    // the stage when it was planned and has left since; one who wasn't there then still gets his
    // step.
    BattleSteps(stage_, wait).then([self = Ref(this), wasInStage = inStage_, step] {
        if (self->inStage_ || !wasInStage) (self.get()->*step)();
    });
}

// The fade and the next step are timed apart but with the same length. A length of 0 or less
// stands for 0.3 times the battle speed.
void ZV_FightRole::die(void (ZV_FightRole::*then)(), float seconds) {
    if (seconds <= 0) seconds = deathSeconds * battleSpeed();
    run(FadeOut::create(seconds))->setTag(deathTag);
    delay_call(seconds, then);
}

// To be called only with a stage and while the fight has a current attack; neither is checked
// here.
ZV_FightAttackReport& ZV_FightRole::attack() const {
    return *stage_->fight().getCurrentAttack();
}

ZV_FightDefenseReport* ZV_FightRole::current_defense() const {
    return stage_ ? itemAt(stage_->fight().getCurrentDefense(), 0).get() : nullptr;
}

// Touches

bool ZV_FightRole::touchBegan(Touch* touch) {
    // The touch is tested against the whole rectangle of the body, in the body's own coordinates.
    return ZVEngineExtends::Node_CheckTouch(getMainSprite(), {{}, getMainSprite()->getContentSize()}, touch);
}

// Fighters overlap: the stage remembers that one of them has just answered.
void ZV_FightRole::touchEnded(Touch*) {
    if (!stage_ || boolOf(stage_->get("show_tip_box_delay"))) return;
    stage_->set(box(true), "show_tip_box_delay");
    // The timer belongs to the stage, like the flag that it clears, so it doesn't depend on the
    // touched fighter. For half a second no fighter on this stage answers another touch.
    after(stage_, tipPause, [stage = stage_] { stage->set(box(false), "show_tip_box_delay"); });
    show_tip_box();
}

void ZV_FightRole::show_tip_box() {
    const int health = info_->getRoleHealth(), fullHealth = info_->getRoleMaxHealth();
    // No tip opens for a world boss near his end: with 1000 health he shows it at 160 but not at
    // 140.
    if (type_ == worldBoss && float(health) <= bossSecretHealth * float(fullHealth)) return;
    Dictionary* stunt = stuntRow(info_->getStunt());
    // The tip names the stunt, so a fighter without a known one has no tip.
    if (!stunt) return;
    // A second touch closes the open tip, whichever fighter it was opened for.
    if (findPanel(panel::tipFightRole)) return closePanel(panel::tipFightRole);

    auto* tip = pushPanel<ZV_UITipFightRole>(panel::tipFightRole);
    if (!tip) return;
    tip->addHint(TipDir_Right);
    tip->addHint(TipDir_Left);
    tip->setName(getNickName());
    // The level is taken from the stored row, while health, momentum and armour come from info_,
    // which changes during the fight.
    tip->setLevel(numOf(get("role_list"), "role_level"));
    tip->setHealth(health, fullHealth);
    tip->setMomentum(info_->getMomentum());
    tip->setArmorNum(info_->getArmorNum(), info_->getMaxArmorNum());
    tip->setSkill(shownNameOf(stunt));
    tip->setNatural(info_->getSuperNatural());
    tip->refreshPosition();
    tip->show(getMainSprite());  // the fighter himself has no size
}

}  // namespace Zelvan

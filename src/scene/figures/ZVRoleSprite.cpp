/*
 * Turns who a figure is and what it wears into the name of an action file, and lays out what
 * surrounds its body: name, symbols, mount and shadow. changeRoleID() and setAppearance() combine
 * the sign and the garment's tier into file_, or into ownFile_ while a transformation covers it;
 * no picture changes until an action is issued. From then on setDir() and roleAlign() mirror and
 * anchor the parts by the face and metrics of the current action. The sign must be known before a
 * garment is put on.
 */
#include "scene/figures/ZVRoleSprite.h"

#include "UI/Build.h"
#include "core/Screen.h"
#include "core/Tables.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/platform/Application.h"
#include "game/ZVCommonFunctions.h"
#include "game/tables/GameRows.h"
#include "scene/figures/FrameMetrics.h"
#include "scene/figures/STAction.h"

#include <algorithm>
#include <utility>

namespace Zelvan {

namespace {
constexpr float figureScale = 1.2f, touchedBrightness = 1.25f;

// The order counts: roleIdOrigin() yields 1 to 6 for the changed jobs, and roleSignOrigin() reads
// this list at that number less one.
constexpr const char* originSigns[] = {"JianLingNan", "JianLingNv", "WuShengNan", "WuShengNv", "FeiYuNan", "FeiYuNv"};
constexpr int firstChangedJob = 86, lastChangedJob = 97;  // two rows for each origin

std::string playerFile(const std::string& sign, int tier) {
    return formatText("role_%s_T%d", sign.c_str(), tier);
}

// Only a good garment changes the look; the higher its level, the finer.
int tierOf(Dictionary* garment) {
    // upper_bound counts the thresholds that are reached, so a good garment of level 60 gives 3,
    // one of level 9 gives 0 and one of 100 or more gives 5. The list must stay sorted.
    constexpr int fromLevel[] = {10, 40, 60, 70, 100}, fromQuality = 3;
    if (numOf(garment, "quality") < fromQuality) return 0;
    return int(std::ranges::upper_bound(fromLevel, numOf(garment, "require_level")) - std::begin(fromLevel));
}

// Into the sets of quests; -1 for a state that has none.
int questSetOf(int state) {
    // -1 and 0 share set 0, while 1 and 2 have their own; anything else must not index quests_.
    return state < -1 || state > 2 ? -1 : std::max(state, 0);
}
}  // namespace

ZVRoleSprite::ZVRoleSprite()
    : body_(place(ZVUIBase::object(), bottomCenter, 0, 0, this)),
      effects_(place(ZVUIBase::object(), bottomCenter, 0, 0, this, 1)),
      marks_(this),
      followers_(*this) {
    ZVRoleSprite::config();
    setKind(kind);
    setAnchorPoint(bottomCenter);
    setScale(figureScale);
    // Set on the body directly, since the own setFlipX() does nothing before there is an action.
    // It fits facesRight_, which starts as true, for sheets that are drawn facing left.
    body_->setFlipX(true);
}

ZVRoleSprite::~ZVRoleSprite() = default;

ZVRoleSprite* ZVRoleSprite::object() {
    return autoreleased(new ZVRoleSprite);
}

bool ZVRoleSprite::initWithRolePlist(const std::string& name, const std::string& file) {
    roleName_ = name;
    file_ = file;
    return true;
}

void ZVRoleSprite::config() {
    ZVSpriteTouch::config();
    setConstants({{"follower_x_off", 120},
                  {"follower_x_var", 25},
                  {"follower_y_off", 50},
                  {"follower_y_var", 25},
                  {"transport_follow_x_off", 0}});
}

void ZVRoleSprite::onEnterTransitionDidFinish() {
    ZVSpriteTouch::onEnterTransitionDidFinish();
    if (retrySeconds_ > 0) schedule(&ZVRoleSprite::actionSchedule, retrySeconds_);
}

void ZVRoleSprite::onExit() {
    unschedule(&ZVRoleSprite::actionSchedule);
    ZVSpriteTouch::onExit();
}

// Who it is

int ZVRoleSprite::roleIdOrigin(int roleId) {
    // Rows 86 and 87 give 1, 88 and 89 give 2, up to 96 and 97 with 6; other ids stand for
    // themselves.
    return roleId >= firstChangedJob && roleId <= lastChangedJob ? (roleId - firstChangedJob) / 2 + 1 : roleId;
}

std::string ZVRoleSprite::roleSignOrigin(int roleId) {
    const char* origin = itemAt(originSigns, roleIdOrigin(roleId) - 1LL);
    return origin ? origin : textOf(roleRow(roleId), "sign");
}

std::string ZVRoleSprite::roleSignOriginByRoleSign(const std::string& sign) {
    for (const char* origin : originSigns)
        if (sign.find(origin) != sign.npos) return origin;
    return sign;
}

int ZVRoleSprite::roleJobIdByRoleId(int roleId) {
    return numOf(roleRow(roleId), "job");
}

void ZVRoleSprite::changeRoleID(int roleId) {
    Dictionary* row = roleRow(roleId);
    if (!row) return;
    roleId_ = roleId;
    sign_ = textOf(row, "sign");
    roleName_ = textOf(row, "name");
    wearOwnFile();
}

// The look

// Beneath a transformation it does not show.
void ZVRoleSprite::wearOwnFile() {
    (ownFile_.empty() ? file_ : ownFile_) = playerFile(sign_, tier_);
}

void ZVRoleSprite::setAppearance(int equipItemId) {
    // Without a sign no file name can be formed, so tier, item and file stay as they are.
    hasAppearance_ = !sign_.empty();
    if (!hasAppearance_) return;
    tier_ = equipItemId > 0 ? tierOf(itemRow(equipItemId)) : 0;
    equipItemId_ = equipItemId;
    wearOwnFile();
}

void ZVRoleSprite::setTransport(int mountId) {
    if (!mount_.choose(mountId)) return;
    if (!ownFile_.empty()) setAvatar(0);
    mount_.bringTo(this, fittedScale());
}

void ZVRoleSprite::setAvatar(int transformationId) {
    avatarId_ = transformationId;
    // The own file comes back first, so that one transformation can follow another without the
    // first being kept as the own look.
    if (!ownFile_.empty()) file_ = std::exchange(ownFile_, "");
    if (transformationId <= 0) return;
    Object* transformed = memberOf(gameTable("map_变身.plist"), std::to_string(transformationId));
    if (!transformed) return;
    // Must come while ownFile_ is still empty: once it is filled, setTransport() could end the
    // very transformation that is being put on.
    setTransport(0);
    ownFile_ = std::exchange(file_, textOf(transformed));
}

// Size and direction

float ZVRoleSprite::fittedScale() const {
    return isFit_ ? uiScale() : 1;
}

void ZVRoleSprite::setFit(bool fit) {
    if (fit == std::exchange(isFit_, fit)) return;
    for (ZVUIBase* part : {body_, effects_, marks_.top()}) part->setScale(fittedScale());
}

void ZVRoleSprite::setDir(bool right) {
    facesRight_ = right;
    setFlipX(right);
    alignPetAnimal();
}

void ZVRoleSprite::setFlipX(bool right) {
    if (!action_) return;
    // A sheet whose face is not 0 is drawn facing right, so it is mirrored only for left, and the
    // others only for right.
    body_->setFlipX(right != (action_->getFace() != 0));
    mount_.turn(right);
}

void ZVRoleSprite::roleAlign() {
    if (!action_) return;
    marks_.setVisible(action_->getCompleteAsyncAction());
    const auto metrics = FrameMetrics::of(action_->getParame());
    if (!metrics) return;
    // Has to precede the anchor, which depends on the face: a mirrored frame has its feet at the
    // mirrored place. A resting figure takes the unmirrored anchor.
    if (metrics->face) action_->setFace(*metrics->face == 1);
    const Point anchor = metrics->anchor(!isResting_ && facesRight_ != (action_->getFace() != 0));
    body_->setAnchorPoint(anchor);
    effects_->setAnchorPoint(anchor);
    const float nameHeight = body_->getScaleY() * metrics->nameHeight / action_->getRoleScale();
    marks_.top()->setPosition(0, nameHeight / contentScaleFactor());
    metrics->layShadow(marks_.symbol(underFeet), 0);
}

void ZVRoleSprite::transportAlign() {
    mount_.align(facesRight_, marks_.symbol(underFeet));
}

// Above the head

void ZVRoleSprite::setNickName(const std::string& name, const Color3& nameColour, const std::string& second,
                               const Color3& secondColour) {
    nickname_ = name;
    marks_.setName(nickname_, nameColour, second, secondColour);
}

Rect ZVRoleSprite::getNameRect() const {
    const Rect area = marks_.nameArea();
    return {getPosition() + area.origin * getScale(),
            Size(area.size.width * getScale(), area.size.height * getScale())};
}

void ZVRoleSprite::liftName(float height, bool isReadable, float seconds) {
    // The name is a child of the scaled figure: at the usual scale of 1.2 a wanted height of 60 is
    // handed on as 50.
    marks_.liftName(height / getScale(), isReadable, seconds);
}

void ZVRoleSprite::setSymbol(const char* name, SIGN_DIRECTION_ where, bool bobbing) {
    marks_.setSymbol(name ? name : defaultSymbol_, where, bobbing, fittedScale());
}

void ZVRoleSprite::setRoleJob(int job) {
    marks_.setBadge(job, fittedScale());
}

void ZVRoleSprite::setPetAnimalLv(int level, int) {
    marks_.setDragon(level);
    alignPetAnimal();
}

void ZVRoleSprite::setWorldWarTop(bool show) {
    marks_.setTitle("天下第一", show);
}

void ZVRoleSprite::setTopTitle(int titleId, bool show) {
    marks_.setTitle(ZVCommonFunctions::topTitleName_By_ID(titleId), show);
}

void ZVRoleSprite::addQuestState(int state, int questId) {
    if (const int set = questSetOf(state); set >= 0) quests_[set].insert(questId);
}

void ZVRoleSprite::delQuestState(int state, int questId) {
    if (const int set = questSetOf(state); set >= 0) quests_[set].erase(questId);
}

void ZVRoleSprite::updateQuestState() {
    // Quests to be handed in go before new ones. Those only under way give null, by which
    // setSymbol() falls back to the default symbol, and that one does not bob.
    const char* mark = completeQuestCount() > 0 ? "completetask" : newQuestCount() > 0 ? "hastask" : nullptr;
    setSymbol(mark, aboveHead, mark != nullptr);
}

// Touches

Rect ZVRoleSprite::getSpriteRect() const {
    const float width = body_->getWidth() * touchScale_, height = body_->getHeight() * touchScale_;
    return {getX() - width / 2, getY(), width * getScaleX(), height * getScaleY()};
}

// Frames are wider than their figures: beside what is painted lies the ground.
Rect ZVRoleSprite::getValidRect() const {
    Rect rect = getSpriteRect();
    const Quad& painted = body_->quad();
    const float feet = body_->getAnchorPoint().x * body_->getContentSize().width;
    const float scale = body_->getScaleX() * getScaleX() * touchScale_;
    // Only the foot line and the height are kept from getSpriteRect(). With x at 500, feet at 100
    // in the frame, paint from 60 to 150 and a scale of 1.2, the area starts at 452 and is 108
    // wide.
    rect.origin.x = getX() + (painted.bottomLeft.x - feet) * scale;
    rect.size.width = (painted.bottomRight.x - painted.bottomLeft.x) * scale;
    if (const Node* symbol = marks_.symbol(aboveHead)) rect.size.height += symbol->boundingBox().size.height;
    return rect;
}

void ZVRoleSprite::beTouchedIn() {
    body_->setBrightness(touchedBrightness);
}

void ZVRoleSprite::beTouchedOut() {
    body_->setBrightness(1);
}

}  // namespace Zelvan

#include "scene/figures/FigureMarks.h"

#include "UI/Build.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "UI/widgets/HardPicture.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "engine/actions/RepeatForever.h"
#include "engine/actions/Sequence.h"
#include "engine/actions/changes/MoveTo.h"
#include "game/tables/PetLevels.h"
#include "scene/Effects.h"

#include <algorithm>

namespace Zelvan {

namespace {
enum TopTag { nameTag = 1, topSymbolTag = 2, badgeTag = 4, dragonTag = 7, titleTag = 8 };
constexpr int footSymbolTag = 1;

constexpr float nameSize = 23.1f, secondLineSize = 18.9f;
constexpr unsigned char nameOpacity = 220;
constexpr float nameY = 2, liftPerSecond = 500;
constexpr float dragonSeconds = 1.3f, dragonDistance = 64;
constexpr float badgeGap = 6;  // to the name

ZV_UITextSprite* nameIn(const Node* top) {
    return static_cast<ZV_UITextSprite*>(top->childByTag(nameTag));
}

// As boundingBox(), for what is neither turned nor scaled. The names of a whole crowd are looked at in every frame.
Rect plainBox(const Node* node) {
    const Size& size = node->getContentSize();
    return {node->getPosition() - Point(node->getAnchorPoint().x * size.width, node->getAnchorPoint().y * size.height),
            size};
}

const char* badgeOf(int job) {
    switch (job) {
        case 8: return "战场_防御型.png";
        case 10: return "战场_法术型.png";
        case 9:
        case 11: return "战场_攻击型.png";
        default: return nullptr;
    }
}

// Nobody sees a dragon beyond those that his own level has revealed.
int dragonLevelShown(int level) {
    const int viewer = worldNum(key::player_level);
    return viewer < PetLevels::require_level_by_lv(level) ? PetLevels::allow_lv_by_player_level(viewer) : level;
}

Action* bobbingForever() {
    return RepeatForever::create(Sequence::create({MoveTo::create(1, {0, 10}), MoveTo::create(1, {0, 0})}));
}
}  // namespace

FigureMarks::FigureMarks(Node* figure)
    : top_(place(ZVUIBase::object(), bottomCenter, 0, 0, figure)),
      bottom_(place(ZVUIBase::object(), topCenter, 0, 0, figure, -1)) {}

Node* FigureMarks::symbol(SIGN_DIRECTION_ where) const {
    return where == aboveHead ? top_->childByTag(topSymbolTag) : bottom_->childByTag(footSymbolTag);
}

void FigureMarks::setVisible(bool visible) {
    top_->setVisible(visible);
    bottom_->setVisible(visible);
}

ZV_UITextSprite* FigureMarks::makeName(const Color3& colour, const Color3& secondColour) {
    ZV_UITextSprite* label = place(Outlined<ZV_UITextSprite>::object(), top_->getAnchorPoint(), 0, nameY, top_);
    label->setTag(nameTag);
    label->addText("", colour, nameSize);
    label->addText("", secondColour, secondLineSize);
    label->setAlignment(ZV_UITextSprite::centre);
    label->setOpacity(nameOpacity);
    return label;
}

void FigureMarks::setName(const std::string& name, const Color3& colour, const std::string& second,
                          const Color3& secondColour) {
    ZV_UITextSprite* label = nameIn(top_);
    if (!label) label = makeName(colour, secondColour);
    label->setText(second.empty() ? name : name + "\n", 0);
    label->setText(second.empty() ? "" : "[" + second + "]", 1);
    label->setFontColor(colour, 0);
    label->setFontColor(secondColour, 1);
    label->generate();
    placeTitle();
}

void FigureMarks::setNameSize(float size) {
    ZV_UITextSprite* label = nameIn(top_);
    if (!label) return;
    label->setFontSize(size, 0);
    label->generate();
    placeTitle();
}

void FigureMarks::showName(bool show) {
    if (Node* label = nameIn(top_)) label->setVisible(show);
}

Rect FigureMarks::nameArea() const {
    const Node* label = top_->isVisible() ? nameIn(top_) : nullptr;
    if (!label) return {};
    const Node* title = top_->childByTag(titleTag);
    const Rect name = plainBox(label), banner = title && title->isVisible() ? plainBox(title) : name;
    const float left = std::min(name.minX(), banner.minX()), right = std::max(name.maxX(), banner.maxX());
    const float scale = top_->getScale();
    return {top_->getPosition() + Point(left, name.minY() - nameLift_) * scale,
            Size((right - left) * scale, (std::max(name.maxY(), banner.maxY()) - name.minY()) * scale)};
}

void FigureMarks::liftName(float height, bool isReadable, float seconds) {
    const float step = liftPerSecond * seconds, way = height / top_->getScale() - nameLift_;
    if (way == 0 && height == 0) return;  // by far the most; who is not readable is lifted
    ZV_UITextSprite* label = nameIn(top_);
    if (!label || (way == 0 && isReadable == label->isVisible())) return;
    nameLift_ += std::clamp(way, -step, step);
    label->setY(nameY + nameLift_);
    label->setVisible(isReadable);
    if (auto* title = dynamic_cast<ZVUIBase*>(top_->childByTag(titleTag))) title->setOpacity(isReadable ? 255 : 0);
    placeTitle();
}

void FigureMarks::setSymbol(const std::string& picture, SIGN_DIRECTION_ where, bool bobbing, float scale) {
    auto* node = dynamic_cast<ZVUIBase*>(symbol(where));
    if (!node && where == aboveHead) {
        node = place(HardPicture::object(), top_->getAnchorPoint(), 0, 0, top_);
        node->setTag(topSymbolTag);
    } else if (!node) {
        node = place(HardPicture::object(), center, 0, 0, bottom_);
        node->setTag(footSymbolTag);
        node->setScale(scale);
    }
    node->setVisible(!picture.empty());
    SpriteFrame* frame = picture.empty() ? nullptr : sheetFrame("roledecorate", picture + ".png");
    if (!frame) return;
    node->setDisplayFrame(frame);
    if (!bobbing)
        node->stopAllActions();
    else if (node->actionCount() == 0)
        node->run(bobbingForever());
}

void FigureMarks::setBadge(int job, float scale) {
    top_->removeChild(top_->childByTag(badgeTag));
    Node* label = nameIn(top_);
    if (!badgeOf(job) || !label) return;
    const Rect name = label->boundingBox();
    ZVUIBase* badge = place(picture("ui_fight", badgeOf(job)), centerRight, name.minX() - badgeGap * scale,
                            (name.minY() + name.maxY()) / 2, top_);
    badge->setTag(badgeTag);
}

void FigureMarks::setDragon(int level) {
    top_->removeChild(top_->childByTag(dragonTag));
    if (level == 0) return;
    const std::string name = PetLevels::origin_name_by_lv(dragonLevelShown(level));
    ZVUIBase* dragon = ZVUIBase::object();
    if (name.empty() || !playLoop(dragon, "龙珠_" + name + ".plist", dragonSeconds)) return;
    dragon->setScale(2);
    top_->addChild(dragon, 0, dragonTag);
}

void FigureMarks::placeDragon(bool facesRight) {
    Node* dragon = top_->childByTag(dragonTag);
    if (!dragon) return;
    dragon->setAnchorPoint(topCenter);
    dragon->setPosition((facesRight ? -dragonDistance : dragonDistance) + top_->getWidth() / 2, 0);
}

void FigureMarks::setTitle(const std::string& title, bool show) {
    if (!nameIn(top_)) return;
    if (!top_->childByTag(titleTag)) {
        ZVUIBase* banner = title.empty() ? ZVUIBase::object() : picture("ui_serverwar", title + ".png");
        place(banner, bottomCenter, 0, 0, top_, 1)->setTag(titleTag);
        placeTitle();
    }
    top_->childByTag(titleTag)->setVisible(show);
}

void FigureMarks::placeTitle() {
    if (Node* title = top_->childByTag(titleTag)) title->setY(nameIn(top_)->boundingBox().maxY() - 2);
}

}  // namespace Zelvan

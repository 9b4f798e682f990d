/*
 * Makes figures from the script's role table and lets the story's events act on them.
 * loadRoleObjToScene must come first, as it fills actors_; enterAndLeave then brings figures on
 * and hides them as the time goes on. dir, moveAvatar and action find their actor through keyOf
 * and actorOf. The references in actors_ keep alive a figure that isn't on the stage yet.
 */
#include "features/story/drama/StoryCast.h"

#include "UI/Build.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/RepeatForever.h"
#include "engine/objects/Dictionary.h"
#include "features/story/drama/StoryView.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/walking/ZVRoleLayer.h"

namespace Zelvan {

namespace {
constexpr Color3 nameColour(229, 243, 36);

Point placeOf(Dictionary* entry, const StoryView& view) {
    return view.convertDramaPosition({numOf<float>(entry, "x"), numOf<float>(entry, "y")});
}

ZVRoleSprite* figureOf(const std::string& name, const std::string& file, const std::string& sign, bool isMonster) {
    ZVRoleSprite* figure = ZVRoleHelper::getRole(name, file);
    figure->setFit(true);
    figure->setDisableAsyncLoadres(true);
    figure->setRoleSign(sign);
    figure->setNickName(name, isMonster ? red : nameColour, "", white);
    figure->setSymbol("shadow", underFeet, false);
    // setStand takes a direction, as in action: monsters start out facing the other way from
    // everyone else.
    figure->setStand(!isMonster);
    return figure;
}
}  // namespace

StoryCast::StoryCast(Node& stage) : stage_(stage) {}

// The steps of one who never came on would hold him for ever.
StoryCast::~StoryCast() {
    for (const auto& [key, actor] : actors_) actor.figure->cleanup();
}

void StoryCast::loadRoleObjToScene(Dictionary* roles, const StoryHero& hero, const StoryView& view) {
    if (!roles) return;
    for (const std::string& key : roles->keys()) {
        Dictionary* entry = dictOf(roles, key);
        const std::string type = textOf(entry, "object_type");
        const bool isHero = type == "user", isMonster = type == "monster";
        const std::string sign = isHero ? hero.originSign : textOf(entry, "sign");
        // Signs become parts of file names, so an actor whose sign is no plain name is left out,
        // and later events for him find nobody. The hero's sign comes from the player's data
        // instead of the script and skips this test.
        if (!isHero && !isPlainName(sign)) continue;

        ZVRoleSprite* figure = isHero ? figureOf(hero.name, hero.plist, sign, false)
                                      : figureOf(textOf(entry, "name"), roleFileOf(entry), sign, isMonster);
        figure->setPosition(placeOf(entry, view));
        SpriteFrame* head = sign.empty() ? nullptr : pictureFrame(headSheetOf(sign));
        actors_[key] = {figure, head, isMonster, numOf(entry, "t1"), numOf(entry, "t2")};
        // With "t1" 0 an actor stands there from the start; with 5 he waits until enterAndLeave
        // gets a time above 5.
        if (numOf(entry, "t1") < 1) enter(*figure);
    }
}

// The depth is worked out from the position, so the figure must be placed before it enters.
void StoryCast::enter(ZVRoleSprite& figure) {
    stage_.addChild(&figure, ZVRoleLayer::calcZOrderByPoint(figure.getPosition()));
}

void StoryCast::enterAndLeave(float time, float endTime) {
    for (const auto& [key, actor] : actors_) {
        // The test for a parent keeps a figure from being added twice.
        if (!actor.figure->getParent() && actor.entersAt < time) enter(*actor.figure);
        // With an end at 30, an actor who leaves at 20 is hidden from 20 on, while one who leaves
        // at 30 or later stays to the end. He is hidden and not removed: without a parent he would
        // enter again at the next call.
        if (actor.leavesAt < endTime && actor.leavesAt <= time) actor.figure->setVisible(false);
    }
}

// "name" is what the player reads; it serves as the key where there is no other. Turns and walks are less strict.
std::string StoryCast::keyOf(Dictionary* event) {
    const std::string type = textOf(event, "type"), name = textOf(event, "name"), origin = textOf(event, "origin_name");
    if ((type == "dir" || type == "moveAvatar") && name == "user") return name;
    // For "dir" an empty "origin_name" counts as none, so the name is the key. For other types it
    // is enough that the entry exists: if it is empty, the key is empty too.
    const bool hasOrigin = type == "dir" ? !origin.empty() : memberOf(event, "origin_name") != nullptr;
    return hasOrigin ? origin : name;
}

// The pointer leads into actors_: loading the same key again changes the actor behind it.
const StoryCast::Actor* StoryCast::actorOf(Dictionary* event) const {
    const auto found = actors_.find(keyOf(event));
    return found == actors_.end() ? nullptr : &found->second;
}

void StoryCast::dir(Dictionary* event) {
    const Actor* actor = actorOf(event);
    if (!actor) return;
    actor->figure->setDir(numOf(event, "value") == 1);
    actor->figure->roleAlign();
}

// "speed" only tells a walk from a jump.
void StoryCast::moveAvatar(Dictionary* event, const StoryView& view) {
    const Actor* actor = actorOf(event);
    if (!actor) return;
    const Point goal = placeOf(event, view);
    if (numOf(event, "speed") != 0)
        walkTo(actor->figure.get(), goal);
    else
        actor->figure->setPosition(goal);
    // The depth is that of the goal from the first step on, even while he is still walking there.
    stage_.reorderChild(actor->figure.get(), ZVRoleLayer::calcZOrderByPoint(goal));
}

// In the scripts "loop" 1 means: once, and he stays so.
void StoryCast::action(Dictionary* event) {
    const Actor* actor = actorOf(event);
    if (!actor) return;
    ZVRoleSprite& figure = *actor->figure;
    const std::string name = textOf(event, "value");
    if (name == "stand") return figure.setStand(figure.getRunningDir());
    if (name != "fall" && name != "squat") return;

    const bool repeats = numOf(event, "loop") == 0;
    Animate* pass = figure.getActionWithName(name, repeats);
    if (!pass) return;
    // Stopped only now, so that a figure without this action keeps its present one. Left running,
    // the old animation would change the same sprite along with the new one.
    figure.getMainSprite()->stopAllActions();
    figure.getMainSprite()->run(repeats ? static_cast<Action*>(RepeatForever::create(pass)) : pass);
    figure.setDir(figure.getRunningDir());
    figure.roleAlign();
}

}  // namespace Zelvan

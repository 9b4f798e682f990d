// The actors of a story, by the keys of its "role": they come and go at their times, turn, walk, fall and squat.
// An event for an actor who isn't listed does nothing.
#pragma once

#include "features/story/drama/StoryFiles.h"

#include <map>

namespace engine {
class Node;
class SpriteFrame;
}  // namespace engine

namespace Zelvan {

class ZVRoleSprite;
struct StoryView;

class StoryCast {
public:
    struct Actor {
        Ref<ZVRoleSprite> figure;
        Ref<SpriteFrame> head;
        bool isMonster;
        int entersAt, leavesAt;
    };

    explicit StoryCast(Node& stage);
    ~StoryCast();

    void loadRoleObjToScene(Dictionary* roles, const StoryHero& hero, const StoryView& view);
    void enterAndLeave(float time, float endTime);

    static std::string keyOf(Dictionary* event);
    const Actor* actorOf(Dictionary* event) const;

    void dir(Dictionary* event);
    void moveAvatar(Dictionary* event, const StoryView& view);
    void action(Dictionary* event);

private:
    void enter(ZVRoleSprite& figure);

    Node& stage_;
    std::map<std::string, Actor> actors_;
};

}  // namespace Zelvan

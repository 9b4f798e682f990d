// A map that the finger moves: the towns that are open to the player, the entrance to the other map, and a small copy
// of his figure that walks to what he chooses.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <map>
#include <span>

namespace Zelvan {

class ZVButton;
class ZVRoleSprite;
class ZVUIScroll;
class ZV_UITownMap;

class ZV_UIMapBase : public ZVUIBase {
public:
    static constexpr int lastWorldTown = 28;  // those above it lie in the sky

    bool isTownExist(int townId) const { return icons_.contains(townId); }
    void enterTown(int townId);  // by the entrance when it is on the other map

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    static constexpr float pictureScale = 1.5f;
    struct TownPlace {
        int town;
        Point place;  // in the picture's pixels
    };
    struct Towns {
        const char *sheet, *framePrefix;
        std::span<const TownPlace> places;
    };

    explicit ZV_UIMapBase(ZV_UITownMap& window);

    // In this order.
    Size setPicture(const char* sheet, const char* frame);  // answers its size on the screen
    ZVButton* addEntrance(const char* sheet, const char* frame, const Point& at);
    void buildTown(const Towns& towns);

private:
    void addIcon(int townId, const Point& onPicture, const Towns& towns);
    void addWalker(const Point& at);
    void eventEntrance();
    void eventTown(int townId);
    void eventBack();
    ZVButton* targetOf(int townId) const;
    void walk(int townId);
    float adjustTown(int townId, bool atOnce);
    void onTouchTown(int townId);
    void callbackWalk(int townId);

    ZV_UITownMap& window_;  // the parent
    ZVUIScroll* scroll_ = nullptr;
    ZVButton* entrance_ = nullptr;
    ZVRoleSprite* walker_ = nullptr;  // null while the scene has no figure of his
    std::map<int, ZVButton*> icons_;  // by town
};

}  // namespace Zelvan

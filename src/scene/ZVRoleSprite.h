// A figure on the map: a player, a partner or an NPC. Replies dress it and let it stand; how it looks is still to come.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"
#include "engine/nodes/Sprite.h"

#include <string>

namespace Zelvan {

// What a touch on a figure leads to. Others let the player's own figure walk there.
enum SPRITE_TOUCH_TYPE_ { touchOtherPlayer = 4 };

class ZVRoleSprite : public Sprite {
public:
    virtual std::string getNickName() const { return {}; }
    // The second text stands in brackets under the name, when there is one.
    virtual void setNickName(const std::string& name, const Color3& nameColour, const std::string& second,
                             const Color3& secondColour) {}
    virtual void setCanTouch(SPRITE_TOUCH_TYPE_ kind) {}

    // The look; 0 takes the thing off.
    virtual void changeRoleID(int roleId) {}
    virtual void setAppearance(int equipItemId) {}
    virtual void setTransport(int mountId) {}
    virtual void setAvatar(int lookId) {}
    virtual void setWorldWarTop(bool show) {}
    virtual void setTopTitle(int titleId, bool show) {}

    // Who walks behind.
    virtual void setPetAnimalLv(int level, int stage) {}
    virtual void follower_set_role(int roleId) {}
    virtual void follower_set_pet(int petId) {}

    virtual bool getRunningDir() const { return true; }
    virtual void setStand(bool facing) {}
    virtual void setRest() {}

    virtual int completeQuestCount() const { return 0; }  // of an NPC: quests that can be handed in
};

}  // namespace Zelvan

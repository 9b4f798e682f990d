// What stays on the screen above a scene: money, stamina, side cells, activities, chat, news. Each piece may be null.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Layer.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVDelayNotification;
class ZVLeftGoodsArea;
class ZVLeftProArea;
class ZVMenuBarSystem;
class ActivityStrip;
class ChatTicker;

class UILayer_Main : public Layer {
public:
    static UILayer_Main* object() { return autoreleased(new UILayer_Main); }

    virtual ZVMenuBarSystem* getMenuBar() const { return nullptr; }
    virtual ZVLeftProArea* getLeftPro() const { return nullptr; }
    virtual ZVLeftGoodsArea* getLeftGoods() const { return nullptr; }
    virtual ActivityStrip* getActivityArea() const { return nullptr; }
    virtual ChatTicker* getNotifyArea() const { return nullptr; }
    virtual ZVDelayNotification* getDelayNotifyArea() const { return nullptr; }

    // The game functions that are open to the player.
    virtual void handle_get_player_function(Dictionary* reply) {}
};

}  // namespace Zelvan

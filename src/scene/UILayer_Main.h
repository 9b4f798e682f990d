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
class ZV_UIActivityArea;
class ZV_UIMainNotifyArea;

class UILayer_Main : public Layer {
public:
    virtual ZVMenuBarSystem* getMenuBar() const { return nullptr; }
    virtual ZVLeftProArea* getLeftPro() const { return nullptr; }
    virtual ZVLeftGoodsArea* getLeftGoods() const { return nullptr; }
    virtual ZV_UIActivityArea* getActivityArea() const { return nullptr; }
    virtual ZV_UIMainNotifyArea* getNotifyArea() const { return nullptr; }
    virtual ZVDelayNotification* getDelayNotifyArea() const { return nullptr; }

    // The game functions that are open to the player.
    virtual void handle_get_player_function(Dictionary* reply) {}
};

}  // namespace Zelvan

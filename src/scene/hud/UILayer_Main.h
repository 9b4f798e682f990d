// What stays on the screen above a scene: money and stamina, side cells, activities, chat, notices and the menu bar.
#pragma once

#include "core/Names.h"
#include "engine/nodes/Layer.h"

#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ActivityStrip;
class ChatTicker;
class ZVDelayNotification;
class ZVLeftGoodsArea;
class ZVLeftProArea;
class ZVMenuBarSystem;
class ZVUIBase;

class UILayer_Main : public Layer {
public:
    UILayer_Main();
    ~UILayer_Main() override;
    static UILayer_Main* object();

    // Two pieces belong to features, which tell at the start of the game how they are made (autoreleased).
    static void registerActivityStrip(ActivityStrip* (*make)());
    static void registerChatTicker(ChatTicker* (*make)());

    ZVMenuBarSystem* getMenuBar() const { return menuBar_; }
    ZVLeftProArea* getLeftPro() const { return resourceBar_.get(); }
    ZVLeftGoodsArea* getLeftGoods() const { return sideCells_; }
    ActivityStrip* getActivityArea() const { return strip_; }  // null without its feature
    ChatTicker* getNotifyArea() const { return ticker_; }      // null without its feature
    ZVDelayNotification* getDelayNotifyArea() const { return notices_; }
    ZVUIBase* getBase() const { return base_; }  // scaled to the design, 640 high; holds the menu bar

    // The game functions that are open to the player; every scene asks for them anew.
    void handle_get_player_function(Dictionary* reply);
    // The notice board is fetched once for a player; after that the ticker has it in its cache.
    void get_affiche_list();
    static bool android_functionid_filter(int id);  // false: this client doesn't offer the function

private:
    void placeLeftPieces();
    std::vector<int> takeFunctions(Dictionary* list, bool inTown);
    void addTownItems();
    void refreshFigures();
    void introduce(const std::vector<int>& fresh, bool inTown);
    void handle_show_practice(float);

    // Children. The resource bar is held besides, since panels borrow it.
    ZVUIBase* const base_;
    ZVMenuBarSystem* const menuBar_;
    const Ref<ZVLeftProArea> resourceBar_;
    ZVLeftGoodsArea* const sideCells_;
    std::vector<int> introduced_;  // functions that an old answer still calls new
    ActivityStrip* const strip_;
    ChatTicker* const ticker_;
    ZVDelayNotification* const notices_;
};

}  // namespace Zelvan

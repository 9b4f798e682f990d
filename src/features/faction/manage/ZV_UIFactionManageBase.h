// The frame of the master's and the member's management dialog: tabs, each with a panel.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "network/PendingQueue.h"

#include <functional>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionManageBase : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void onExit() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    void add_option(const std::string& caption, ZVUIBase* panel);  // the first one is shown
    ZVUIBase* add_option(const std::string& caption, const char* background);
    void addDescription(ZVUIBase* panel, ZV_UITextSprite* text);
    void addButton(ZVUIBase* panel, const std::string& caption, int tag, const char* y);

    // Sends the request when the player agrees.
    void askFirst(const std::string& question, std::function<bool()> send);

    // What follows when the player is in no faction any more, and when his has a new master.
    void showFactionLeft();
    void showNewMaster(const std::string& success);

    PendingQueue<int> asked_;  // the faction; whoever gets an answer takes it off

private:
    void event_option(int index);

    // Children, index for index.
    std::vector<ZVButton*> options_;
    std::vector<ZVUIBase*> panels_;
};

}  // namespace Zelvan

// The frame of the master's and the member's management dialog: tabs, each with a panel.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIFactionManageBase : public ZVWindows, public AsksServer {
public:
    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;

protected:
    void add_option(const std::string& caption, ZVUIBase* panel);  // the first one is shown
    ZVUIBase* add_option(const std::string& caption, const char* background);
    void addDescription(ZVUIBase* panel, ZV_UITextSprite* text);
    void addButton(ZVUIBase* panel, const std::string& caption, int tag, const char* y);

private:
    void event_option(int index);

    // Children, index for index.
    std::vector<ZVButton*> options_;
    std::vector<ZVUIBase*> panels_;
};

}  // namespace Zelvan

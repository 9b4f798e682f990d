// A quest in the log: title, needs and rewards, a button that leads the player there and one to give it up.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class ZVButton;
class ZV_UITextSprite;

class ZV_UIQuestCell : public ZVContentPlaneBase {
public:
    ZV_UIQuestCell();
    ~ZV_UIQuestCell() override;

    void async_handle_custom_quest_list(Dictionary* entry);  // of the server's list

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    ZV_UITextSprite* addLine(const char* x, const char* y);
    void refresh_text(Dictionary* row);
    void set_town_text(const std::string& text);
    void showAwards(Dictionary* row);
    void refresh_button(Dictionary* row);
    void event_button(int action);

    ZV_UITextSprite *title_, *need_, *awards_;  // children
    ZVButton *giveUp_, *action_;
    Label* level_;
    Ref<Dictionary> entry_;
};

}  // namespace Zelvan

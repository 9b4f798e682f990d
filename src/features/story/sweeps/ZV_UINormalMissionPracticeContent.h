// The body of an ordinary mission's sweep: how much stamina to spend, and how many rounds are left.
#pragma once

#include "features/story/sweeps/ZV_UIMissionPracticeBaseContent.h"

namespace Zelvan {

class ZV_UINormalMissionPracticeContent : public ZV_UIMissionPracticeBaseContent {
public:
    ZV_UINormalMissionPracticeContent();
    static ZV_UINormalMissionPracticeContent* object();

    void requestStop() override;

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    struct Progress {
        int rounds = 0, battlesPerRound = 0, battlesLeft = 0;
        bool isRoundOver = true;
    };

    void start() override;
    void autoSaleChanged() override;
    void practice_begin() override;
    void practice_end() override;

    void addOption(int choice);
    void event_option(int choice);
    void showOptions(bool shown);
    void show_left_rounds(int rounds);
    void async_handle_practice_info(Dictionary* reply);
    void async_handle_start_practice(Dictionary* reply);
    void async_handle_notify(Dictionary* reply);
    void async_handle_auto_sale(Dictionary* reply, bool wanted);
    void logBattle(Object* report);
    void endRound(Object* awards);

    std::vector<ZVButton*> options_;     // children
    ZV_UITextSprite* rounds_ = nullptr;  // child
    int toSpend_ = 0;                    // stamina; 0: all
    Progress progress_;
};

}  // namespace Zelvan

// The dragon-fish game: a token buys a painted fish with an award. The player takes that, or goads the fish for ingots
// until it has grown four times or bursts.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <array>
#include <optional>

namespace Zelvan {

class FishPainting;
class ZV_UITextSprite;

class ZV_UIFindImmortal : public ZVWindows {
public:
    void notify_ingot(int ingots) { showCounter(ingotCounter, ingots); }
    void notify_xian(int tokens) { showCounter(xianCounter, tokens); }
    void notify_fame(int fame) { showCounter(fameCounter, fame); }
    void notify_skill(int skill) { showCounter(skillCounter, skill); }
    void notify_point(int points) { showCounter(pointCounter, points); }

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    enum Counter { ingotCounter, xianCounter, fameCounter, skillCounter, pointCounter, counters };
    using Award = std::array<int, 4>;  // an amount of each kind
    struct Fish {
        int imageId, stage;
        Award award;
    };
    struct AwardIcon {
        ZVUIBase* icon;
        Label* amount;
    };
    static Fish fishOf(Dictionary* reply, const char* awardName = "return_award");

    void addCounters();
    void addButtons();
    void addDescription();
    void addAwardIcons();
    void showCounter(Counter counter, int value);
    void set_buy_count(int count);
    void refresh_button(bool draw, bool pick, bool goad);
    void refresh_button(int stage, const Award& award);
    void set_award(const Award& award);
    void floatAward(const Award& award);
    void showFish(const Fish& fish);

    void event_fish_draw();
    void event_fish_goad();
    void event_fish_pick();

    void async_handle_open_find_immortal(Dictionary* reply);
    void async_handle_start_find_immortal(Dictionary* reply);
    void async_handle_goad(Dictionary* reply);
    void async_handle_pickup_award(Dictionary* reply);
    void async_handle_get_player_xiu_wei(Dictionary* reply);

    // The ends of animations.
    void callbackFishStart(const Fish& fish, int tokensLeft);
    void callbackFishGoadSuccess(const Fish& fish);
    void callbackFishGoadFailed(const Fish& fish);
    void finish(const Fish& fish);

    // Children, or theirs.
    std::array<Label*, counters> counters_{};
    std::vector<AwardIcon> awardIcons_;
    ZVButton *drawButton_ = nullptr, *pickButton_ = nullptr, *goadButton_ = nullptr;
    ZV_UITextSprite* tokenText_ = nullptr;
    FishPainting* painting_ = nullptr;

    int tokens_ = 0, stage_ = 0;
    bool isPlaying_ = false;    // from a reply to the end of its animation
    std::optional<Fish> told_;  // by the server since then
};

}  // namespace Zelvan

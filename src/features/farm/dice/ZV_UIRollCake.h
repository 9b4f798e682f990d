// The dice festival: a few shakes a day, whose faces bring experience and realm points.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <optional>
#include <vector>

namespace Zelvan {

class ZVProgressBar;
class ZV_UINumber;
class ZV_UIRollCakeDiceArea;
class ZV_UIRollCakeResult;
class ZV_UITextSprite;

class ZV_UIRollCake : public ZVWindows {
public:
    static constexpr int expPerPoint = 10;

    // For the result strip.
    Dictionary* getMapRollCake() const;  // or null
    int getIngot() const { return rerollPrice_; }
    int getLevel() const { return level_; }
    int getType() const { return awardClass_; }
    long long getFestivalTimes() const { return festivalTimes_; }  // what realm points are multiplied by
    ZV_UIRollCakeDiceArea* getArea() const { return bowl_; }

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addCorner();
    void addProgress();
    void addDescription();
    void addBowl();
    void addCombinations();
    void describe(int run, const std::string& value);
    void sendRoll();

    void async_handle_roll(Dictionary* reply);
    void async_handle_count(Dictionary* reply);
    void async_handle_reroll(Dictionary* reply);
    void async_handle_award(Dictionary* reply);
    void async_handle_state(Dictionary* reply);
    void takeOver(Dictionary* shake);
    void showShake(Dictionary* shake, bool isFirstRoll);
    void showFreeRerolls(int rerolls);
    void set_all_exp(long long exp);

    // Children.
    ZV_UIRollCakeDiceArea* bowl_ = nullptr;
    ZV_UIRollCakeResult* strip_ = nullptr;
    ZV_UITextSprite* description_ = nullptr;
    ZV_UINumber* shakesNumber_ = nullptr;
    ZVProgressBar* progress_ = nullptr;
    Label* progressText_ = nullptr;
    std::vector<ZVButton*> levelButtons_;

    int rerollPrice_ = 0, level_ = 0, awardClass_ = 0, festivalTimes_ = 1;
    std::optional<int> shakesLeft_;
};

}  // namespace Zelvan

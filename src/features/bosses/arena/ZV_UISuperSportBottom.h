// The bar at the foot of the arena: the player's standing, his cool-down and challenges, and whom he may challenge.
// Its touches go to the arena.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <vector>

namespace Zelvan {

class ZVButton;
class ZV_UISuperSportRole;
class ZV_UITextSprite;

enum ArenaTouch {
    arenaCloseTouched = 20,
    challengerTouched,  // with his ranking
    clearCooldownTouched,
    buyChallengeTouched,
    heroListTouched,
    reportTouched,  // with its id
    formationTouched
};

class ZV_UISuperSportBottom : public ZVUIBase {
public:
    explicit ZV_UISuperSportBottom(ZVUIBase* arena);

    void showStanding(int ranking, int fame);
    void showChallengesLeft(int challenges);
    void startCooldown(int seconds);  // it shows from the next second on
    int getCooldown() const;
    void refreshMultiRole(Dictionary* challengers);

    void ZVOnTouch(Object* data, int tag) override;

private:
    void build_rank_top();
    void build_cd_area();
    ZV_UITextSprite* addFigure(const char* name, const Color3& color, float width, float x, const char* y);
    ZVButton* addButton(ZVButton* button, const char* x, const char* y);
    void updateCDTimeTick(float);

    ZVUIBase* arena_;    // the parent; it has the layout constants
    float stretch_ = 1;  // of the background and of all places, across
    int cooldown_ = 0;   // seconds
    long long cooldownEnd_ = 0;

    // Children.
    ZV_UITextSprite *rankLabel_ = nullptr, *fameLabel_ = nullptr, *cooldownLabel_ = nullptr, *timesLabel_ = nullptr;
    ZVButton *heroListButton_ = nullptr, *clearButton_ = nullptr, *buyButton_ = nullptr;
    std::vector<ZV_UISuperSportRole*> challengers_;  // the best first
};

}  // namespace Zelvan

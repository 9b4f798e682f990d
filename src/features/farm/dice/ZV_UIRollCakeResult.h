// The strip over the festival's bowl: the faces of a shake, their award, and the buttons to take it or to roll again.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "features/farm/dice/DiceRules.h"

namespace Zelvan {

class ZVButton;
class ZV_UIRollCake;
class ZV_UITextSprite;
struct Wording;

class ZV_UIRollCakeResult : public ZVUIBase {
public:
    explicit ZV_UIRollCakeResult(ZV_UIRollCake& festival);  // its parent

    void set_final_state(Dictionary* reply, bool isFirstRoll);
    void set_free_times(int rerolls);
    float show_award_animate();  // answers how long it takes

    // A batch goes on with its next reroll; else the last shake is shown. Null: the reroll has failed.
    void check_batch_reroll(Dictionary* reply);
    void giveUpReroll();  // it has nothing left to change
    void giveUpLostReroll();

    void config() override;
    void initControls() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    struct Award {
        long long skill = 0, coins = 0, points = 0;
    };

    ZVButton* addButton(ZVButton* button);
    void refresh_button_pos();
    void showFace(ZVUIBase* cell, int face);
    void showAward(Dictionary* awardClass);

    void askToReroll(const Wording& question, const char* tag, int rerolls, float delay);
    void startRerolls(int rerolls, float delay);
    void sendRerollAfter(float delay);
    void animate_start();
    void animate_stop();

    ZV_UIRollCake& festival_;

    // Children.
    Label* name_ = nullptr;
    ZV_UITextSprite* awardText_ = nullptr;
    ZVButton *confirmButton_ = nullptr, *batchButton_ = nullptr, *freeButton_ = nullptr, *ingotButton_ = nullptr;
    std::array<ZVUIBase*, diceCount> cells_{};  // their tags are their faces

    Ref<Dictionary> lastShake_;                     // also of a batch that goes on
    const DiceCombination* combination_ = nullptr;  // of the first roll; it lasts through the rerolls
    Award award_;
    bool isTopAward_ = false, inBatch_ = false;
    int rerollsLeft_ = 0;  // the dice flicker while there are any
    bool isRerollSent_ = false;
};

}  // namespace Zelvan

// The dragon pet: what it is and gives, and its training for copper or ingots.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "game/tables/PetLevels.h"

#include <deque>

namespace Zelvan {

class ZVUIPetAction;
class ZV_UINumber;
class ZV_UIPetAnimalWater;
class ZV_UITextSprite;

class ZV_UIPetAnimal : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addDescription();
    void addTraining();
    void addDragon();
    void addLinks();

    void refresh_ui();
    void showTraining(bool mayTrain);
    void describe(int neededExperience);
    void refresh_cell(float top);
    void change_dragon(const std::string& name);

    void show_text_animate(const std::string& text, bool isCritical);
    void update_action();
    void showCriticalMark();
    void floatUp(const std::string& text);

    void event_train(int type);
    void event_caution();

    void async_handle_pet_animal_info(Dictionary* reply);
    void async_handle_feed_pet_animal(Dictionary* reply);

    PetLevels::Growth growth_;
    int experience_ = 0, feedsLeft_ = 0;

    struct FloatingText {
        std::string text;
        bool isCritical;
    };
    std::deque<FloatingText> floating_;  // the first one is playing

    ZV_UITextSprite* description_ = nullptr;  // children
    ZV_UINumber* feeds_ = nullptr;
    ZVButton *copperButton_ = nullptr, *ingotButton_ = nullptr, *caution_ = nullptr;
    Label* usedUp_ = nullptr;
    ZVUIPetAction *back_ = nullptr, *front_ = nullptr;
    ZV_UIPetAnimalWater* water_ = nullptr;
    std::vector<ZVButton*> cells_;  // the transformations
};

}  // namespace Zelvan

// The festival's gifts: small ones are earned by spending ingots, the big one is bought.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "features/activities/newyear/GiftAwards.h"

#include <optional>

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UINewYearRed : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addTexts();
    void addGifts();
    void floatAward(FestivalGift gift, const std::string& text, const Color3& colour);

    void event_red_btn_big();

    void async_handle_get_red_envelope_info(Dictionary* reply);
    void async_handle_get_red_envelope(Dictionary* reply);
    void show_red_envelope_award(FestivalGift gift, Object* award);

    ZV_UITextSprite* smallCaption_ = nullptr;  // child
    ZVButton* bigGift_ = nullptr;              // child
    std::optional<int> smallGifts_;            // held; none until the server has told
    bool opensBigUnasked_ = false;
};

}  // namespace Zelvan

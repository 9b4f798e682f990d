// The choice of the envoy for the next escort: draw another, summon the monk, buy a blessing, set out.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UITakeBibleWindows : public ZVWindows {
public:
    ZV_UITakeBibleWindows();
    ~ZV_UITakeBibleWindows() override;

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

private:
    void addEnvoys();
    void addLines();

    void setProtecter(int number);  // as the server counts envoys
    void showBlessing(bool isPossible);
    void showOffer(Dictionary* offer);
    void showName(int index, Dictionary* offer);
    void show_refresh_ani(int target, int step = 0);
    Dictionary* offerOf(int index) const;

    void onTouchRefresh();
    void onTouchProtect();
    void event_show_tip(int index);

    void async_handle_offer(Dictionary* reply);
    void async_handle_incense();
    void async_handle_refresh(Dictionary* reply);
    void async_handle_bless(Dictionary* reply);
    void async_handle_summons(Dictionary* reply);

    // Children.
    ZV_UITextSprite *envoyLine_ = nullptr, *timeLine_ = nullptr, *rewardLine_ = nullptr, *blessingLine_ = nullptr;
    ZVButton *refreshButton_ = nullptr, *blessButton_ = nullptr, *summonButton_ = nullptr;
    std::vector<ZVButton*> envoys_;

    Ref<Dictionary> offers_;  // by grade
    int refreshPrice_ = 0, bless_ = 0;
    bool isVip_ = false;
    bool canRefresh_ = false, isRefreshing_ = false;
    bool hasMonk_ = false;
    bool isFree_ = false;  // no envoy has been drawn yet
};

}  // namespace Zelvan

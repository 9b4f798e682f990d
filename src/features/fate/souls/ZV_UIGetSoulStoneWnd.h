// The day's soul stones: free, or twice or three times as many for ingots.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIGetSoulStoneWnd : public ZVWindows {
public:
    ZV_UIGetSoulStoneWnd();

    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    void addClaims();
    ZVUIBase* addClaim(int type, const char* caption);
    void offerClaims();
    void followAmount(float seconds);

    long long stones_ = 0;           // of a free claim
    std::vector<ZVUIBase*> claims_;  // children, by type
};

}  // namespace Zelvan

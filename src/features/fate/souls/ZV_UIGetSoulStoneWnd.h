// The day's soul stones: free, or twice or three times as many for ingots.
#pragma once

#include "UI/panels/ZVWindows.h"

namespace Zelvan {

class ZV_UIGetSoulStoneWnd : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    ZVUIBase* addClaim(int type, const char* caption);
    void offerClaims();

    std::vector<ZVUIBase*> claims_;  // children, by type
};

}  // namespace Zelvan

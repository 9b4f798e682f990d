// What the garden's two partner windows share: a card for each partner, and arrows to leaf through them.
#pragma once

#include "UI/lists/PagedList.h"
#include "UI/panels/ZVWindows.h"

#include <vector>

namespace Zelvan {

class ZV_UIFarmlandPlantPage;

class PartnerDialog : public ZVWindows {
public:
    ~PartnerDialog() override;

    void ZVOnTouch(Object* data, int tag) override;

protected:
    PartnerDialog();

    using Order = bool (*)(Object* a, Object* b);
    static bool innLastThenWeakest(Object* a, Object* b);
    static bool strongestFirst(Object* a, Object* b);

    void addCards(float y);  // of the size "role_flip_w" by "role_flip_h"
    void addArrows(const Point& previous, const Point& next);
    // Takes the reply's partners and turns to the given one, or else to the first.
    void showPartners(Dictionary* reply, Order order, int playerRoleId);

    // Null without partners.
    Dictionary* shownPartner() const;
    ZV_UIFarmlandPlantPage* shownCard() const;
    virtual void partnerShown(int playerRoleId) = 0;

private:
    void event_flip();

    ZVFlipPlane* cards_ = nullptr;  // child
    Ref<PagedList> pages_;
    std::vector<Ref<Dictionary>> partners_;
};

}  // namespace Zelvan

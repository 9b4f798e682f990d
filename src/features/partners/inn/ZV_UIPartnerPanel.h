// One partner's card at the inn: who he is, what he asks for, and the button that invites him.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <string>

namespace Zelvan {

class ZV_UILink;
class ZVButton;

class ZV_UIPartnerPanel : public ZVContentPlaneBase {
public:
    ZV_UIPartnerPanel();

    void updateParterInfo(Object* partner);  // once, with an entry of "partners"
    int getRoleId() const { return roleId_; }
    void showInvited();

    void ZVOnTouch(Object* data, int tag) override;

private:
    void addLine(const std::string& text, const Point& at, const Color3& color);
    void showPerson(Object* partner);
    void showStunt(Object* partner);
    void showConditions(Object* partner);
    void greyButton();
    void onInvite();

    int roleId_ = 0;
    ZV_UILink* stunt_;  // children
    ZVButton* invite_;
};

}  // namespace Zelvan

// One page for each of the player's partners. They are told apart by their player-role id, never by their place: the
// list may have changed since the player touched a page.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <functional>
#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVContentPlaneBase;
class ZVFlipPlane;

class RolePages : public Object {
public:
    using Fill = std::function<void(ZVContentPlaneBase* page, Dictionary* role)>;

    // Kept by the panel that fills it. `fill` is called whenever a partner comes on show, and again for new data. It
    // may ask the server for more, and replies go to the page on show: one that is only glimpsed isn't filled.
    RolePages(ZVFlipPlane* pages, int pageType, Fill fill);
    ~RolePages() override;

    // An array or a counted list of records with "player_role_id". The same partner stays on show.
    void setRoles(Object* list);
    void remove(int playerRoleId);  // the next one takes his place
    void show(int playerRoleId);    // before the list has come: as soon as it does
    int shownRole() const;          // 0 without roles
    std::vector<int> roleIds() const;
    Dictionary* roleOf(int playerRoleId) const;
    ZVContentPlaneBase* pageOf(int playerRoleId) const;

private:
    int indexOf(int playerRoleId) const;
    void pageChanged();

    Ref<ZVFlipPlane> pages_;
    int pageType_, wanted_ = 0;
    Fill fill_;
    std::vector<Ref<Dictionary>> roles_;
};

}  // namespace Zelvan

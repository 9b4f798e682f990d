// Opening and finding panels, and their scale.
#pragma once

#include "UI/PanelType.h"
#include "core/Names.h"
#include "core/Screen.h"
#include "engine/objects/Object.h"

namespace engine {
class Dictionary;
class Node;
struct Point;
}  // namespace engine

namespace Zelvan {

class ZV_DLG_INFO;
class ZVContentPlaneBase;
class ZVUIBase;
class ZVUIController;

// The controller, or null. For destructors, onExit and late calls, which must not make a new one.
ZVUIController* openController();

namespace detail {
Object* asObject(ZVContentPlaneBase* panel);
}

// Null when none is open, or none could be opened.
ZVContentPlaneBase* findPanel(int type);
ZVContentPlaneBase* pushPanel(int type, ZV_DLG_INFO* info = nullptr);
// The open panel of this type, if it is of this class.
template <class T>
T* openPanel(int type) {
    return dynamic_cast<T*>(detail::asObject(findPanel(type)));
}
// On top of the current panel; null when nothing opened.
template <class T>
T* pushPanel(int type, ZV_DLG_INFO* info = nullptr) {
    return dynamic_cast<T*>(detail::asObject(pushPanel(type, info)));
}
ZVContentPlaneBase* windowAround(const Node* part);  // the open one in which it stands, or null
// Nothing happens when none is open.
void closePanel();  // the current one
void closePanel(int type);
void closePanelAround(const Node* part);  // in which it stands; one that is closing already leaves the next one open
void closeAllPanels();
// In place of the current panel, before the interface's common backdrop.
void openWithBackdrop(int type, Object* data = nullptr);

// Panels of partners stay cached and get no new info: they are told whom to show.
struct RolePanel {
    virtual int shownRole() = 0;  // player-role id
    virtual void showRole(int playerRoleId) = 0;

protected:
    ~RolePanel() = default;
};
// The data name the partner ("player_role_id").
void openRolePanel(int type, Dictionary* data);

// Panels are scaled once, as a whole, when they build their face: by uiScale().
void scalePanel(Node* panel);
float lineScale();  // of the small cells and lines around the map
// Modal: centred, and every touch on the screen is its own.
void coverWindow(ZVUIBase* panel);
void moveWindow(ZVUIBase* panel, const Point& to);  // after that; its touches stay those of the whole screen

}  // namespace Zelvan

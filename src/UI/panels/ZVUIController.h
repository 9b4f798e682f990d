// Opens, stacks and closes the panels, and hands them the replies of the server. It stands above everything else in the
// scene that was current when it was first needed, and goes with that scene or with its last panel.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <map>

namespace Zelvan {

class ZVUIController : public ZVContentPlaneBase {
public:
    static ZVUIController* _instance();  // made when there is none; openController() (UI/Panels.h) never makes one
    ~ZVUIController() override;

    // A new panel of the type with one reference, the caller's; null when nobody registered the type.
    static ZVContentPlaneBase* getUIPlane(int type);

    // On top of the current panel.
    void pushOpen(int type, ZV_DLG_INFO* info = nullptr);
    // In place of the current panel. Without an info that one stays, hidden behind the new one. A cached panel is only
    // hidden by the next cached one, and comes back as it was: without a new info or face.
    void openWithDLGST(int type, ZV_DLG_INFO* info, bool cache = false);
    void open(int type, UIAnimateTag_ animateTag, const char* sheet, const char* frame);
    // For panels that need a scene of their own.
    void openInSceneEmpty(int type, ZV_DLG_INFO* info = nullptr);
    void closeInSceneEmpty();  // back to the town

    // Panels disappear on a later frame; what is current changes at once.
    void close(bool closeAll, UIAnimateTag_ animateTag);
    void closeWithUIType(int type, UIAnimateTag_ animateTag);
    void doClose(ZVContentPlaneBase* panel, bool closeAll, UIAnimateTag_ animateTag);
    void endClosing();  // those that are to disappear do it now
    void closeSelf();   // at once, with all panels
    void purgeAllCachedUI();
    void removeCachedUI(int type);
    void removeControllerBackground();

    ZVContentPlaneBase* getCurrentControl() const { return current_; }
    // Open or cached, by type or parent type; panel::controller stands for the current one.
    ZVContentPlaneBase* getOpenUIDialog(int type) const;
    // The uppermost open panel that is a T, or null.
    template <class T>
    T* uppermost() const {
        for (std::size_t i = stack_.size(); i > 0; --i)
            if (T* found = dynamic_cast<T*>(stack_[i - 1].get())) return found;
        return nullptr;
    }
    ZVContentPlaneBase* panelAround(const Node* part) const;  // the open one in which it stands, or null
    int getPanelCount() const { return int(stack_.size()); }

    // To the open panel `target`, telling it that the reply is for `type`: its own or a sub-panel's.
    void asyncProcessDispatchEx(int target, int type, Dictionary* reply, AsyncDataTag_ tag);
    void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) override;
    // The routes name a reply tag for each content type.
    void asyncProcessDispatchWithDictionary(Dictionary* routes, Dictionary* reply);

    // No drag begins for a second, so that a second tap can't become one.
    void enableDragDrop3s();

    // The level of touches for widgets built from now on. What enters a panel takes that panel's level instead: also
    // when it comes late, and another panel lies on top.
    static void setUIBaseTouchPriority(int level);
    static int touchPriorityIn(const Node* place, int priority);

    // The scene under an opaque backdrop lives on without being drawn: it asks for that before its visit, and the
    // panels' own visit ends it.
    bool coversWindow() const;
    void skipScene(bool skip);
    void visit() override;

    void onExit() override;
    bool touchBegan(Touch* touch) override;
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;

private:
    ZVUIController();
    ZVContentPlaneBase* runUIPlane(int type, ZV_DLG_INFO* info);
    void appeared(Object* panel);
    void showBackdrop(ZV_DLG_INFO* info);
    void closeUIPlane(ZVContentPlaneBase* panel, UIAnimateTag_ animateTag);
    void doRemovePlaneWhenClose(Object* panel);
    void closeHiddenPanels();
    void makeCurrent(ZVContentPlaneBase* panel);
    void runQueue();
    void enableDragDropAction(float);
    void giveUp();
    int levelOnTop() const;
    ZVContentPlaneBase* cachedPanel(int type) const;

    struct Cached {
        int type;
        Ref<ZVContentPlaneBase> panel;
    };

    std::vector<Ref<ZVContentPlaneBase>> stack_;  // the last one is on top
    std::vector<Cached> cache_;
    std::vector<Ref<IntervalAction>> queue_;  // run as one sequence at the end of each operation
    ZVContentPlaneBase* current_ = nullptr;
    ZVUIBase* backdrop_ = nullptr;
    bool closed_ = true;  // open panels get no replies
    bool dragSuspended_ = false;
    bool skipsScene_ = false;
    static inline int level_ = 1;
    std::map<const Node*, int> levels_;  // at which each panel was built
};

}  // namespace Zelvan

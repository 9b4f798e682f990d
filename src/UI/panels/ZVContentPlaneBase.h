// The base of every panel, page and tip: it has a type, a background and sub-panels, and takes replies.
//
// The controller makes it, lets it name its constants (config; "width" and "height" among them are its size), gives it
// its open info (setDialogInfo), lets it build its face (loadUIFace) and tells it when it stands on the screen
// (appearDidFinish), which is the place for the first requests.
#pragma once

#include "UI/PanelType.h"
#include "UI/panels/ZVAsyncProcessDelegate.h"
#include "UI/widgets/ZVUIBase.h"

#include <set>
#include <vector>

namespace Zelvan {

class ZVContentPlaneBase : public ZVUIBase, public ZVAsyncProcessDelegate {
public:
    ZVContentPlaneBase();
    ~ZVContentPlaneBase() override;
    static ZVContentPlaneBase* object();

    int getUIType() const { return uiType_; }
    void setUIType(int type) { uiType_ = type; }
    // A second type under which the panel is found.
    int getParentUIType() const { return parentUIType_; }
    void setParentUIType(int type) { parentUIType_ = type; }
    bool isOfType(int type) const { return type == uiType_ || type == parentUIType_; }
    bool getIsCached() const { return cached_; }
    void setIsCached(bool cached) { cached_ = cached; }

    virtual void loadUIFace() {}
    // The panel takes the background's size. Null, and nothing changes, without such a picture.
    virtual ZVUIBase* setBackground(const std::string& sheet, const std::string& frame);
    static ZVUIBase* createBackground(const std::string& sheet, const std::string& frame);

    // Builds the sub-panel's face and shows it; it also gets the replies for its type.
    void addContent(ZVContentPlaneBase* panel, int zOrder = 0);
    void delContent(ZVContentPlaneBase* panel);
    const std::vector<Ref<ZVContentPlaneBase>>& getContents() const { return contents_; }
    ZVContentPlaneBase* getContent(int type) const;

    // Which replies have come to it and its sub-panels (awaits, UI/Hints.h).
    void noteHeard(AsyncDataTag_ tag) { heard_.insert(tag); }
    bool hasHeard(AsyncDataTag_ tag) const { return heard_.contains(tag); }
    void forgetHeard() { heard_.clear(); }

    void visit() override;
    void config() override {}  // keeps what the bases stored
    // To the panel itself when the type is its own, else to the first sub-panel of that type.
    void asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) override;
    // Calls asyncThreadCallBack at once, on the calling thread.
    void executeThreadWithAsync(Object* data) override { asyncThreadCallBack(data); }
    void asyncThreadCallBack(Object* data) override {}
    void appearDidFinish() override {}
    IntervalAction* appearAnimate(UIAnimateTag_ tag) override;  // places the panel at (0, 0)
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;

private:
    int uiType_ = panel::plain, parentUIType_ = panel::plain;
    bool cached_ = false;
    std::vector<Ref<ZVContentPlaneBase>> contents_;
    std::set<AsyncDataTag_> heard_;
    Node* waitingSign_ = nullptr;  // child
};

}  // namespace Zelvan

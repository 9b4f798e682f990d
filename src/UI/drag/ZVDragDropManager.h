// Carries what the player drags: finds the source under the finger, moves the picture, tells targets and source.
//
// Cells register while they are on the screen. Only those of the panel on top are asked.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <vector>

namespace Zelvan {

class ZVDataObject;

class ZVDragDropManager : public Object, public TouchDelegate {
public:
    static ZVDragDropManager* _instance();
    static bool is_running();

    // Sources implement ZVDragSource, targets ZVDropTarget. While a finger is down, changes wait for its end.
    void registerDragSource(ZVUIBase* source);
    void unregisterDragSource(ZVUIBase* source);
    void registerDropTarget(ZVUIBase* target);
    void unregisterDropTarget(ZVUIBase* target);

    // Whether a drag may begin. One that has begun goes on.
    void setHaveDragAction(bool allowed);
    void updateTouchPriority();

    bool touchBegan(Touch* touch) override;
    void touchMoved(Touch* touch) override;
    void touchEnded(Touch* touch) override;
    void touchCancelled(Touch* touch) override;

    // Unused.
    void removeAllRegister();
    bool getHaveDragAction() const;
    ZVUIBase* getCurDragSource() const { return source_.get(); }
    ZVUIBase* getCurDropTarget() const { return target_.get(); }

private:
    enum Change { addSource, removeSource, addTarget, removeTarget, removeAll };
    struct Job {
        Change change;
        Ref<ZVUIBase> widget;
    };
    using Widgets = std::vector<Ref<ZVUIBase>>;

    ZVDragDropManager();
    void change(Change change, ZVUIBase* widget = nullptr);
    void apply(const Job& job);
    void detectDragSource(Touch* touch);
    void begin(ZVUIBase* source, ZVDataObject* data, Touch* touch);
    void findTarget(Touch* touch);
    void end(Touch* touch, bool dropped);

    Widgets sources_, targets_;  // in the order of registration
    std::vector<Job> waiting_;
    Ref<ZVDataObject> data_;  // while something is dragged
    Ref<ZVUIBase> source_, target_;
    Ref<Touch> finger_;  // that drags
    int priority_ = 0;
    bool touched_ = false;
};

}  // namespace Zelvan

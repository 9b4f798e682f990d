// The town of the cross-server realm. It has a board of activities and a way back, and no quests.
#pragma once

#include "UI/widgets/ZVTouchSelector.h"
#include "scene/ZVScene.h"

namespace Zelvan {

class ZVScene_FairyLand : public ZVScene, public ZVTouchSelector {
public:
    static constexpr ZVSceneType kind = sceneFairyLand;

    ZVScene_FairyLand();

    void exitFairyLand();

    void ZVOnTouch(Object* data, int tag) override { exitFairyLand(); }
    void onEnterTransitionDidFinish() override;
    void onExit() override;

protected:
    void loadingScene() override;

private:
    void addActivityBoard();

    const int townId_;
};

}  // namespace Zelvan

// A sweep: the server clears missions while the player reads what they bring. This is what the sweeps of ordinary and
// of hero missions share.
#pragma once

#include "UI/panels/AsksServer.h"
#include "features/story/missions/StaminaPanel.h"

namespace Zelvan {

class ZV_UIMissionPracticeBaseContent;

class ZV_UIMissionPracticeBase : public StaminaPanel, public AsksServer {
public:
    ZV_UIMissionPracticeBaseContent* getContent() const;

    void appearDidFinish() override;
    void askServer() override;
    IntervalAction* disappearAnimate(UIAnimateTag_ tag) override;
    void onExit() override;

protected:
    explicit ZV_UIMissionPracticeBase(ZV_UIMissionPracticeBaseContent* content);

private:
    void closed();
    void stopServer();

    bool isStopped_ = false;
};

}  // namespace Zelvan

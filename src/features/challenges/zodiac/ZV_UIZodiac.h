// The zodiac: heavens of five barriers, broken one by one in battle for gold oil. It stands alone in the empty scene.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "battle/ZV_BattleDelegate.h"

namespace Zelvan {

class ZodiacCorridor;
class ZVButton;

class ZV_UIZodiac : public ZVContentPlaneBase, public ZV_BattleDelegate, public AsksServer {
public:
    void config() override;
    void loadUIFace() override;
    void askServer() override { askProgress(); }
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;
    void exitFight() override;
    void askProgress();

private:
    void addButtons();

    void event_exchange();
    void event_deploy();
    void event_challenge();

    void async_handle_zodiac_info(Dictionary* reply);
    void async_handle_challenge(Dictionary* reply);
    void enterFight(Dictionary* reply);

    // Children.
    ZVUIBase* heavenTitle_ = nullptr;
    ZodiacCorridor* corridor_ = nullptr;
    ZVButton *exchangeButton_ = nullptr, *challengeButton_ = nullptr, *levelButton_ = nullptr;

    bool wonLastFight_ = false;  // until the corridor has shown it
};

}  // namespace Zelvan

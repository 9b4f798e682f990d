// The body of a sweep: the log on the left; on the right what is to be fought, two boxes to tick and the start button.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

class ZVButton;
class ZVCheckBox;
class ZVScroll;
class ZV_UITextSprite;

class ZV_UIMissionPracticeBaseContent : public ZVContentPlaneBase {
public:
    bool is_practice() const { return isSweeping_; }
    virtual void requestStop() = 0;
    void showPlaceholder();

    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) override;

protected:
    virtual void start() = 0;  // the player wants to, and no sweep runs
    virtual void autoSaleChanged() {}
    void setAutoSale(bool on);
    virtual void practice_begin();  // the server has agreed
    virtual void practice_end();
    void stopUnwatched();

    void addCaptions(const std::string& heading, const std::string& foesFrame);
    void showFoes(const std::string& lines);
    bool isAutoSale() const { return isAutoSale_; }

    // The log.
    void logNextBattle(const std::string& mission = "");
    void setWarReport(Object* report, int stage = 0);
    void setRankAward(Object* award);

private:
    ZVScroll* addScroll(int pageType, const std::string& name, const Point& anchor);
    ZVCheckBox* addCheckBox(const std::string& name, int tag);
    Label* addCheckBoxText(const std::string& name, const std::string& text, const Color3& colour);
    void clearLog(bool placeholder);
    void addToLog(ZV_UITextSprite* entry);
    void event_autosale();
    void event_buypower();
    void event_start();
    bool toggle(bool& choice, ZVCheckBox* box) const;
    void buyStaminaIfLow();
    void showPurchasesLeft(int count);

    ZVScroll *log_ = nullptr, *foes_ = nullptr;  // children, as are the next four
    ZVCheckBox *autoSale_ = nullptr, *autoBuy_ = nullptr;
    Label* autoBuyText_ = nullptr;
    ZVButton* start_ = nullptr;
    Ref<Dictionary> roles_;  // for their names
    int battles_ = 0;
    int knownPower_ = -1;
    int purchasesLeft_ = -1, nextPrice_ = 0;  // of stamina; -1: no limit
    bool isSweeping_ = false, isAutoSale_ = false, isAutoBuy_ = false;
};

}  // namespace Zelvan

// Rerolls the lines of a soul that are not locked, and opens closed ones. Its data: "soul_info" and "soul_base_info".
// The window for ten rerolls at once derives from it.
#pragma once

#include "UI/panels/AsksServer.h"
#include "UI/panels/ZVWindows.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulRules.h"
#include "game/SoulText.h"

#include <functional>
#include <optional>

namespace Zelvan {

class ZVOption;
class ZV_UITextSprite;

class ZV_UISoulRestWnd : public ZVWindows, public AsksServer {
public:
    ZV_UISoulRestWnd() : ZV_UISoulRestWnd(1) {}

    void config() override;
    void setDialogInfo(ZV_DLG_INFO* info) override;
    void loadUIFace() override;
    void initControls() override;
    void appearDidFinish() override;
    void askServer() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

protected:
    enum Touched { leftTouched = 10, rightTouched, lockTouched, activateTouched };

    struct Line {
        ZV_UITextSprite* text = nullptr;  // children
        ZVOption* lock = nullptr;
        ZVButton* activate = nullptr;
        bool isOpen = false;
    };

    explicit ZV_UISoulRestWnd(int times) : times_(times) {}

    // For initControls, which places them.
    void addSoul(Node* parent, const Point& middle);
    Line& addLine(int number);
    static Label* priceLabel();

    void reroll(const std::string& questionTag, const std::function<void()>& send);  // asks when it costs ingots
    bool isRerolled(Dictionary* reply);  // tells the player when it is not, and asks for the next price
    void fetchSoul() const;
    int soulId() const;

    LineLocks locks_;
    Label* price_ = nullptr;            // children
    ZVButton* rerollButton_ = nullptr;  // its colour tells what is paid

private:
    bool isBatch() const { return times_ > 1; }
    void askPrice();
    RerollPrice price() const;
    void refreshAttrs();
    void showLine(int number);
    void showLocks();
    void setRestString();

    void onTouchReset();
    void goToBatch();
    void onTouchCheckbox(int number);
    void onTouchOpenAttr();

    void openSoulKey(Dictionary* reply);

    const int times_;
    Ref<Dictionary> soul_, kind_;
    ZVUIBase* soulIcon_ = nullptr;
    std::array<Line, SoulText::linesPerSoul> lines_;
    int stones_ = 0, rerollsToday_ = 0;
};

}  // namespace Zelvan

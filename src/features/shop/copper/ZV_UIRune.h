// The money rune: trades ingots for copper, one use at a time; for VIPs also in batches, or by itself.
#pragma once

#include "UI/panels/ZVWindows.h"

#include <optional>

namespace Zelvan {

class ZVCheckBox;

class ZV_UIRune : public ZVWindows {
public:
    void config() override;
    void loadUIFace() override;
    void appearDidFinish() override;
    void ZVOnTouch(Object* data, int tag) override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Offer {
        int ingots = 0, coins = 0, usesLeft = 0;

        static Offer in(Dictionary* reply, const char* coinsKey = "coins");
        std::string text() const;
    };

    void addTickBox();
    void addButtons();

    void onRuneTouched();
    void onBatchRuneTouched();
    void onAutoRuneSelected();

    void async_handle_rune_list(Dictionary* reply);
    void async_handle_rune_use(Dictionary* reply);
    void async_handle_batch_rune_use(Dictionary* reply);
    void async_handle_set_auto_rune(Dictionary* reply);

    void updateRuneInfo(const Offer& offer);
    void updateAutoRuneInfo(bool isOn);
    void tellSuccess(const std::string& text);

    Offer single_, batch_;
    std::optional<bool> isAuto_;  // as the server has confirmed it

    Label* price_ = nullptr;         // child
    ZVCheckBox* tickBox_ = nullptr;  // child; null for those who may not use it
};

}  // namespace Zelvan

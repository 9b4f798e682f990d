// The face for recovering a password in three steps: account, code, new password. Nothing leads here, and no service
// stands behind its buttons: the account's web pages do this.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "UI/text/ZVKeyBoardSelector.h"

namespace Zelvan {

class ZVTextField;

class ZV_UIAccountResetPasswd : public ZVWindows, public ZVKeyBoardSelector {
public:
    void loadUIFace() override;

    // Unused.
    void addVerifyItems();
    void addNewPassItems();

private:
    ZVTextField* addRow(float y, const std::string& caption, const std::string& step, int tag);
};

}  // namespace Zelvan

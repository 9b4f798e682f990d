// The window for a gift code. The account service redeems it, and the game's server puts the gift into the bag.
#pragma once

#include "UI/panels/ZVWindows.h"
#include "UI/text/ZVKeyBoardSelector.h"
#include "network/ZVHTTPRequestDelegate.h"

namespace Zelvan {

class ZVTextField;

class ZV_UIGiftCard : public ZVWindows, public ZVHTTPRequestDelegate, public ZVKeyBoardSelector {
public:
    void config() override;
    void loadUIFace() override;
    void ZVOnTouch(Object* data, int tag) override;
    void change_dialog_pos(const KeyboardInfo& info) override;
    void httpReturnError(ZVHTTPRequest* request, int code) override;
    void didReceiveResponseWithJSON(ZVHTTPRequest* request, Object* json) override;

private:
    void event_confirm();
    void show_result(int error, const std::string& message);

    ZVTextField* code_ = nullptr;  // child
    ZVButton* submit_ = nullptr;   // child
};

}  // namespace Zelvan

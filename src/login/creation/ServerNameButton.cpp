#include "login/creation/ServerNameButton.h"

#include "UI/Build.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/RepeatForever.h"
#include "engine/text/Label.h"

namespace Zelvan {

namespace {
constexpr Color3 ochre(154, 118, 66);
constexpr int homeX = 32, homeY = 14;
constexpr int stepsOfRest = 80;  // three steps a frame
constexpr float secondsToRoll = 3;
}  // namespace

ServerNameButton::ServerNameButton(const std::string& server) : copy_(label("", 21, ochre)), x_(homeX) {
    setFrame("ui_player_selection", "创建角色_服务器选择底框.png");
    setClippingRegion(Rect({}, getContentSize()));
    setEnableClipping(true);
    setServerName(server);
    place(copy_, bottomLeft, copy_->getX(), 0, getString());
    scheduleOnce(&ServerNameButton::block_server_name_action, secondsToRoll);
}

void ServerNameButton::setServerName(const std::string& server) {
    const std::string text = formatText("%s      - 角色列表 -      ", server.c_str());
    setString(text, 21);
    Label* caption = getString();
    caption->setColor(ochre);
    caption->setAnchorPoint(bottomLeft);
    caption->setPosition(homeX, homeY);
    copy_->setString(text);
    copy_->setX(caption->getContentSize().width);
}

void ServerNameButton::block_server_name_action(float) {
    run(RepeatForever::create(callClosure([this] { block_roll_server_name(); })));
}

// It rests whenever the copy has come to where the caption began.
void ServerNameButton::block_roll_server_name() {
    Label* caption = getString();
    const int width = int(caption->getContentSize().width);
    if (x_ == homeX - width) {
        --x_;
        stepsRested_ = 1;
    } else if (stepsRested_ > 0 && stepsRested_ < stepsOfRest) {
        ++stepsRested_;
    } else {
        caption->setX(float(x_--));
        if (x_ < -width) caption->setX(float(x_ = 0));
    }
}

}  // namespace Zelvan

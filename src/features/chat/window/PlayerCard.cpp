#include "features/chat/window/PlayerCard.h"

#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/chat/window/ChatText.h"
#include "game/RolePictures.h"

#include <algorithm>

namespace Zelvan {

PlayerCard::PlayerCard(float textY) : textY_(textY) {
    PlayerCard::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    background_ = place(picture("ui_chat", "聊天_好友单元格背景.png"), centerLeft, getFloatConfig("cell_x"),
                        getFloatConfig("height") / 2, this);
    text_ = place(ZV_UITextSprite::object(), bottomLeft, getFloatConfig("text_x"), textY, this);
    text_->setLayoutWidth(getFloatConfig("text_w"));
}

void PlayerCard::config() {
    setConstants({{"width", 226}, {"height", 97}, {"cell_x", 16}, {"icon_x", 10}, {"icon_y", 11}, {"icon_sz", 65}});
    setConstants({{"text_w", 110}, {"text_x", 104}, {"tip_x", 189}, {"tip_y", 49}});
}

void PlayerCard::setPlayer(int id, const std::string& nickname) {
    playerId_ = id;
    nickname_ = nickname;
}

void PlayerCard::real_build_icon(int roleId, bool grey) {
    if (head_) head_->removeFromParent();
    head_ = place(roleHead(roleId, getFloatConfig("icon_sz"), grey), bottomLeft, getFloatConfig("icon_x"),
                  getFloatConfig("icon_y"), background_);
}

void PlayerCard::setLines(const Color3& nameInk, const std::string& about, const Color3& aboutInk) {
    text_->removeAllText();
    text_->addText(nickname_ + "\n", nameInk);
    text_->addText(about, aboutInk);
    text_->generate();

    // A long name takes more lines: the text moves down, and shrinks when even that is not enough.
    constexpr float margin = 8;
    const float height = text_->getContentSize().height, room = getFloatConfig("height") - 2 * margin;
    text_->setScale(std::min(1.0f, room / height));
    text_->setY(std::min(textY_, getFloatConfig("height") - margin - text_->getHeight()));
}

bool PlayerCard::hasMenu() const {
    return playerId_ != 0 && playerId_ != worldNum(key::main_player_id) && !nickname_.empty();
}

Point PlayerCard::menuCorner() {
    return toWorld({getFloatConfig("tip_x"), getFloatConfig("tip_y")});
}

}  // namespace Zelvan

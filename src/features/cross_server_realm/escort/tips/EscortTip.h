// What the tips of the escort road share. Their data hold the reply that opened them, under "data".
#pragma once

#include "game/tips/ZV_NormalTipWndTemplate.h"

namespace Zelvan {

class EscortTip : public ZV_NormalTipWndTemplate {
protected:
    static constexpr float width = 236, textWidth = 210, buttonsY = 20, margins = 54;
    static constexpr Color3 grey{166, 166, 166};

    Dictionary* told() const;  // the reply
    bool isOfMonk() const;

    static ZV_UITextSprite* lines(float wrapWidth);
    void addOwner(ZV_UITextSprite* text) const;  // with his faction, server and envoy
    Node* protectionCountdown() const;           // null for an escort that is not protected
    // Takes this size, with the text at the top.
    void finishFace(ZV_UITextSprite* text, const Size& size);
};

}  // namespace Zelvan

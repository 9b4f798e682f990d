// A text to touch: it makes a call or, without one, opens a web address outside the game.
#pragma once

#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

class ZV_UILink : public ZV_UITextSprite {
public:
    static constexpr int kind = 9;

    ZV_UILink();
    ~ZV_UILink() override;
    static ZV_UILink* object();

    // Only http and https are ever opened.
    void setUrl(const std::string& url) { url_ = url; }
    const std::string& getUrl() const { return url_; }
    // An owner sets weakCall(this, &Owner::member): its own link must not keep it alive.
    void setBlock(CallAction* block);
    CallAction* getBlock() const { return block_.get(); }
    void removeBlock() { setBlock(nullptr); }

    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    std::string url_;
    Ref<CallAction> block_;
    Point placeAtTouch_;  // on the screen
};

}  // namespace Zelvan

// A text beside a node, perhaps with a button below it: showTextTip (UI/Hints.h).
#pragma once

#include "engine/objects/Call.h"
#include "game/floating/ZV_UITip.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UITipRedDrug : public ZV_UITip, public TextTip {
public:
    ZV_UITipRedDrug();

    void setText(const std::string& markup) { setText(markup, 0); }
    void setText(const std::string& markup, float width) override;
    // After the text. Without a title there is no button. The target is not held.
    void setMenu(const std::string& title, Object* target, Call1 selector, Object* data);

    void addHint(TipDir sides) override { ZV_UITip::addHint(sides); }
    void show(Node* anchor) override { ZV_UITip::show(anchor); }
    void config() override;

private:
    void layout();

    // Children.
    ZV_UITextSprite* const text_;
    ZVButton* button_ = nullptr;
};

}  // namespace Zelvan

// The tip of a fate stone: level, experience and what it gives. Its data: "class_player_fate" (the stone), and from its
// kind "fate_name", "fate_color", "fate_quality", "property_color", "require_level"; for its attribute "fate_type",
// "fate_description", "fate_level" (values by level) and "actived_fate_id", for a second one the same with a "2".
#pragma once

#include "game/tips/ZV_NormalTipWndTemplate.h"

namespace Zelvan {

class ZV_FateTipWndTemplate : public ZV_NormalTipWndTemplate {
public:
    void loadUIFace() override;

private:
    void addWhatItGives(ZV_UITextSprite* text, Dictionary* stone) const;
    // One of two attributes, which sleeps until the stone has swallowed a certain other one.
    void build_tian_fate_info(ZV_UITextSprite* text, Dictionary* stone, const std::string& suffix) const;
    std::string attributeText(const std::string& suffix, int level) const;
    Color3 attributeColour() const;
};

}  // namespace Zelvan

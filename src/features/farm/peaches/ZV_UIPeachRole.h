// A figure with a speech bubble over its head.
#pragma once

#include "scene/figures/ZVRoleSprite.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIPeachRole : public ZVRoleSprite {
public:
    ZV_UIPeachRole();
    static ZV_UIPeachRole* object();
    bool initWithRolePlist(const std::string& name, const std::string& file) override;

    // For a lopsided figure, which would jump sideways as it turns.
    bool getAdjustMainSprite() const { return adjustsBody_; }
    void setAdjustMainSprite(bool adjusts) { adjustsBody_ = adjusts; }
    void setStand(bool right) override;

    void set_msg(const std::string& text);  // hidden at first
    void show_msg(bool shown);
    void show_msg_animate();  // for three seconds

    void config() override;
    void initControls() override;

private:
    ZVUIBase* bubble_ = nullptr;
    ZV_UITextSprite* bubbleText_ = nullptr;
    bool adjustsBody_ = false;
};

}  // namespace Zelvan

// The end of a battle outside the dungeons: won or lost, and a line with what it brought.
#pragma once

#include "battle/results/FightResultWindow.h"

namespace Zelvan {

class ZV_UITextSprite;

class ZV_UIPKResultWindow : public FightResultWindow {
public:
    explicit ZV_UIPKResultWindow(const char* titleFrame = nullptr);
    void config() override;
    void loadUIFace() override;

    // Each adds to the line.
    void setHurt(int hurt, int exp, int fame, int coin, int itemId);  // what is 0 is left out
    void setName(const std::string& name, int health, const std::string& state, const Color3& colour);  // a tribulation
    void setZodiac(int goldOilId);

private:
    const char* const titleFrame_;
    ZV_UITextSprite* text_ = nullptr;  // child
};

class ZV_UIPKFailureWindow : public ZV_UIPKResultWindow {
public:
    ZV_UIPKFailureWindow() : ZV_UIPKResultWindow("pk失败标题.png") {}
};

class ZV_UIPKSuccessWindow : public ZV_UIPKResultWindow {
public:
    ZV_UIPKSuccessWindow() : ZV_UIPKResultWindow("pk成功标题.png") {}
};

}  // namespace Zelvan

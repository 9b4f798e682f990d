// One entry of the status strip: a moving icon and a text. Its kinds are in FightStatuses.h.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "battle/strip/ZV_FightStageNotify.h"

namespace Zelvan {

class ZV_UILink;

class ZV_FightMetaStatus : public ZVUIBase, public ZV_FightStageNotify {
public:
    enum Type { pet = 1, boutMax, boutReq, revival, noDeaths, substitutes, waves, teamHiding, teamBuff };

    explicit ZV_FightMetaStatus(Type type);
    void config() override;
    Type getType() const { return type_; }

    void set_direction(bool left);  // the text points to the middle of the screen
    void set_icon_effect(const std::string& file);

protected:
    void show(const std::string& iconFile, const std::string& text);
    void show(const std::string& iconFile, const std::string& text, const Color3& colour);

    // Children.
    ZVUIBase* const icon_;
    ZV_UILink* const text_;

    int number_ = 0;  // that it stands for

private:
    const Type type_;
};

}  // namespace Zelvan

// What floats over a fighter for a moment: a damage number, a gain, a stamp, a badge with an arrow, a stunt's name, a
// pearl's card. It takes its pace and size from the open stage.
//
//     auto* effect = place(ZVFightEffect::object(), center, x, y, stage);
//     effect->setHurt(-120);
//     effect->run();
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "battle/EffectMotions.h"
#include "engine/actions/changes/TweenTarget.h"

namespace Zelvan {

class ZVFightEffect : public ZVUIBase, public TweenTarget {
public:
    enum Type {
        none,
        hurt,
        experience,
        power,
        skill,
        coin,
        ingot,
        stunt,
        back,
        withstand,
        dodgeNormal,
        dodgeUp,
        dodgeDown,
        momentumUp,
        momentumDown,
        hitUp,
        hitDown,
        attackUp,
        attackDown,
        defenseUp,
        defenseDown,
        blockUp,
        blockDown,
        critNormal,
        critUp,
        critDown,
        hurtBackUp,
        hurtReduceUp,
        toughnessUp,
        pearl,
        series,
    };

    ZVFightEffect();
    static ZVFightEffect* object();

    // Each of these replaces what was prepared before.
    void setHurt(int value);
    void setStunt(const std::string& name);
    void setPearl(int number);  // it slides to the right when the anchor's x is 1, else to the left

    // Gains
    void setExperience(int amount);
    void setPower(int amount);
    void setSkill(int amount);
    void setCoin(int amount);
    void setIngot(int amount);

    // Stamps
    void setBack();
    void setWithstand();
    void setDodgeNormal();
    void setCritNormal();
    void setSeries();

    // Badges
    void setDodgeUp();
    void setMomentumUp();
    void setMomentumDown();
    void setHitUp();
    void setAttackUp();
    void setAttackDown();
    void setDefenseUp();
    void setDefenseDown();
    void setBlockUp();
    void setCritUp();
    void setArmorUp();
    void setArmorDown();
    void setHurtReduceUp();
    void setToughnessUp();

    // Plays what was prepared and then leaves its parent. Unprepared, it stays.
    void run();

    Type getType() const { return type_; }
    void setOriginSpeed(float speed) { originSpeed_ = speed; }

    void cleanup() override;
    void updateTweenAction(float value, const char* key) override;

    // Unused.
    void setDodgeDown();
    void setHitDown();
    void setBlockDown();
    void setCritDown();
    void setHurtBackUp();
    float getOriginScale() const { return originScale_; }
    void setOriginScale(float scale) { originScale_ = scale; }
    float getOriginSpeed() const { return originSpeed_; }  // multiplies its durations

private:
    void prepare(Type type, EffectMotion motion);
    void setContent(Node* content);
    void setNormalEffect(Type type, EffectMotion motion, const char* frame);
    Label* setRiseEffect(Type type, const std::string& text, const Color3& color);
    void setUpDownEffect(Type type, bool up, const char* frame, const char* arrowPrefix = "战场_");

    Type type_ = none;
    EffectMotion motion_ = nullptr;
    float originScale_, originSpeed_;
    EffectParts parts_;  // children
};

}  // namespace Zelvan

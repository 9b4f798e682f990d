// The bowl in which the player shakes six dice. It only decides where they lie and how long the shake lasts: when they
// are down, its owner asks the server for the faces and shows them.
//
//     bowl_ = place(ZV_UIRollCakeDiceArea::object(), center, width / 2, height / 2, this);
//     bowl_->set_init_pos();
//     bowl_->setBlockRoll(weakCall(this, &Panel::sendRoll));
//     bowl_->animate_start();
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "core/ZVTimeCounter.h"
#include "game/dice/DiceWorld.h"

#include <functional>
#include <optional>

namespace Zelvan {

class ZV_UIRollCakeDiceArea : public ZVUIBase {
public:
    enum Mode { idle, pressed };

    ZV_UIRollCakeDiceArea();
    ~ZV_UIRollCakeDiceArea() override;
    static ZV_UIRollCakeDiceArea* object();

    void set_init_pos();  // once, after placing it
    Point center_pt() const;

    // The dice move only between these two, and may be shaken from the first on. A shake ends with the second.
    void animate_start();
    void animate_stop();

    // The shake. The bowl takes no other until its owner has settled it, whatever the server has said.
    void press(float duration);
    void setBlockRoll(CallAction* block);  // when the dice are down
    CallAction* getBlockRoll() const { return blockRoll_.get(); }
    void setIsRolling(bool rolling) { isRolling_ = rolling; }
    bool getIsRolling() const { return isRolling_; }
    Mode getMode() const { return mode_; }
    void setMayBeTouched(std::function<bool()> test) { mayBeTouched_ = std::move(test); }

    void set_final_state(Dictionary* reply);  // its faces (DiceFaces.h)
    // All but the fours flicker where they lie.
    void animate_nomove_start();
    void animate_nomove_stop();

    // Null outside their ranges.
    SpriteFrame* animate_cell_frame(int index) const;  // 0 to 11: each face at rest, then tumbling
    SpriteFrame* final_cell_frame(int face) const;

    void music(float = 0);

    void config() override;
    void initControls() override;
    bool touchBegan(Touch* touch) override;
    void touchEnded(Touch* touch) override;

private:
    void showFace(int die, int face);
    void startMusic();
    void random_apply_force(float duration);
    void tick(float seconds);
    void check_press_dice_final(float);
    bool all_dice_drop_in_bottom();

    std::optional<DiceWorld> world_;
    std::array<ZVUIBase*, diceCount> dice_{};  // children; their tags are their faces
    std::vector<Ref<SpriteFrame>> frames_;
    Ref<CallAction> blockRoll_;
    std::function<bool()> mayBeTouched_;
    ZVTimeCounter pressTimer_;
    Mode mode_ = idle;
    bool isRolling_ = false;
};

}  // namespace Zelvan

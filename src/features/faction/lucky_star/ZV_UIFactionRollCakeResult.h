// The board that tells what a throw of the lucky star has scored. It fades and removes itself.
#pragma once

#include "UI/widgets/ZVUIBase.h"
#include "game/dice/DiceFaces.h"

namespace Zelvan {

class ZV_UIRollCakeDiceArea;

class ZV_UIFactionRollCakeResult : public ZVUIBase {
public:
    ZV_UIFactionRollCakeResult();
    static ZV_UIFactionRollCakeResult* object();

    // The bowl shows the same faces, and shakes again when the board has gone.
    void set_final_state(Dictionary* reply, ZV_UIRollCakeDiceArea* bowl);

    static std::string scoreText(Dictionary* reply);

    // The server names only the kind of a throw, which is its number of fours. The other faces are made up.
    static int serial_by_type(int type);
    static DiceFaces result_by_type(int type);

    void config() override;
    void initControls() override;

private:
    void showDice(const DiceFaces& faces);
};

}  // namespace Zelvan

// What the player's ranking earns him, and when it is handed out.
#pragma once

#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

class ArenaAwardLine : public ZV_UITextSprite {
public:
    struct Award {
        int coins = 0, fame = 0;
        int time = 0;  // of the server; 0: none is pending
    };

    ArenaAwardLine();

    int getRanking() const { return ranking_; }
    void show(int ranking, const Award& award);

private:
    void redraw();
    void updateAwardTimeTick(float);

    int ranking_ = 0;
    Award award_;
    long long secondsLeft_ = 0;
};

}  // namespace Zelvan

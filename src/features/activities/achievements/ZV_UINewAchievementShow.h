// Newly completed achievements wait here to be shown one by one. Nothing feeds it yet: the server's notice doesn't say
// which one it is about.
#pragma once

#include <deque>

namespace Zelvan {

class ZV_UINewAchievementShow {
public:
    static ZV_UINewAchievementShow* _instance();

    void add_achievement_to_queue(int playerId, int achievementId);
    // One try, for the oldest: it waits for a town without a panel and without the one before.
    void timer_show();

private:
    struct News {
        int playerId, achievementId;
    };

    void event_cell_disappear() { showing_ = false; }

    std::deque<News> queue_;
    bool showing_ = false;
};

}  // namespace Zelvan

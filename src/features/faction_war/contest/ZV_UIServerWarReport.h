// The games of one pairing in the server contest, each with a link to its replay.
#pragma once

#include "UI/panels/AsksServer.h"
#include "game/contest/ContestWindow.h"

#include <map>

namespace Zelvan {

class ZV_UITextSprite;
struct Entry;

class ZV_UIServerWarReport : public ContestWindow, public AsksServer {
public:
    // The opener fills it by one of these.
    void set_player_id1(int firstId, int secondId, int step);  // asks the server
    void handle_race_list(Object* pairing);                    // one of the player's own

    void config() override;
    void loadUIFace() override;
    void askServer() override;
    void asyncProcessData(Dictionary* reply, int tag) override;

private:
    struct Game {
        enum Winner { nobody, first, second } winner;
        std::string winnerName;
        int reportId;
    };

    void event_view(int reportId);
    bool areOnShow(const std::vector<Entry>& games) const;
    void async_handle_get_war_result_list(Dictionary* reply);
    void showGames(const std::vector<Game>& games, const std::string& firstName, const std::string& secondName);
    ZVUIBase* rowOf(const Game& game, int number);

    int firstId_ = 0, secondId_ = 0, step_ = 0;  // whose games; 0: the player's own were given
    std::map<int, std::string> names_;           // theirs; the cup may turn to the other group before the answer

    // Children.
    ZVScroll* list_ = nullptr;
    ZV_UITextSprite *score_ = nullptr, *placeholder_ = nullptr;
};

}  // namespace Zelvan

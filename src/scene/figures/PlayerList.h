// The server's list of those who stand in a town, on its way into the scene. The worker goes through it; each figure
// is built in a frame of its own, in line with the network's news, so that nobody leaves before he has come.
#pragma once

#include "core/Names.h"
#include "engine/objects/Ref.h"

#include <vector>

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVRoleSprite;
class ZVScene;

class PlayerList : public Object {
public:
    enum Place { town, realm };
    static void bringIn(Place place, Dictionary* list);

private:
    using Records = std::vector<Ref<Dictionary>>;

    PlayerList(Place place, ZVScene* scene);
    static Records thread_async_get_players(Dictionary* list, int limit);
    static Records thread_async_st_get_players(Dictionary* list, int limit);
    void queue(const Records& players);
    void take(Dictionary* player);
    void doGetPlayers(Dictionary* player);
    void doStGetPlayers(Dictionary* player);
    void finish();
    bool isStillThere() const;

    const Place place_;
    const Weak<ZVScene> scene_;
    std::vector<int> ids_;  // whose pets are asked for
};

}  // namespace Zelvan

// The buttons of all servers. The recommended and the recent ones stand above the panel, around the list of roles.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <functional>

namespace Zelvan {

class ServerChoice;

class ServerListPanel : public ZVContentPlaneBase {
public:
    using ServerTouched = std::function<void(const std::string& serverId)>;

    ServerListPanel();

    void bindServerTouched(ServerTouched touched) { touched_ = std::move(touched); }
    // Answers the height of the whole page.
    float updateOtherServerList(const ServerChoice& choice, float roleListHeight);

    void config() override;
    void ZVOnTouch(Object* data, int tag) override;

private:
    void addServerButton(Object* server, bool isRecommended, int column, float y);

    ServerTouched touched_;
};

}  // namespace Zelvan

// The icons of news that came while the player was away. The news wait in the world, from scene to scene, until he has
// read them; the first three are shown.
#pragma once

#include "UI/widgets/ZVUIBase.h"

#include <optional>

namespace engine {
class Array;
}

namespace Zelvan {

class ZVDelayNotification : public ZVUIBase {
public:
    static constexpr int newsReply = 402;

    ZVDelayNotification();
    static ZVDelayNotification* object();

    void asyncProcessData(Array* news, int tag);
    void show_icon(bool visible);  // also those that come later
    // The first news with this text is read; the rest close up.
    void dismiss(const std::string& message);

    void config() override;

private:
    void showInfo(std::optional<int> firstSliding = {});
    void slideIn(ZVUIBase* icon, bool isNew);

    bool iconsVisible_ = true;
};

}  // namespace Zelvan

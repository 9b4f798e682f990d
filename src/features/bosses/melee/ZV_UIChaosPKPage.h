// Four fights of the melee.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

#include <span>

namespace Zelvan {

struct MeleeFight;
class ZV_UIChaosPKCell;

class ZV_UIChaosPKPage : public ZVContentPlaneBase {
public:
    static constexpr int places = 4;

    void async_handle_chaos_pk_list(std::span<const MeleeFight> fights);

    void config() override;
    void loadUIFace() override;

private:
    bool showsAlready(std::span<const MeleeFight> fights) const;

    std::vector<ZV_UIChaosPKCell*> cells_;  // children, from the top
    std::size_t shown_ = 0;
};

}  // namespace Zelvan

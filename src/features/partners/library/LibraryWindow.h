// The library window, as its two lines and its chart see it. It owns them, so it is always there.
#pragma once

#include "features/partners/library/LevelRequirements.h"
#include "game/JobChange.h"

namespace Zelvan {

class ZV_UILibraryData;
class ZV_UILibraryGraph;

struct LibraryWindow : LibraryPanel {
    virtual ZV_UILibraryData* getData_cur_() const = 0;
    virtual ZV_UILibraryGraph* getGraph() const = 0;
    virtual LibraryStanding standing() const = 0;
    virtual void requestStanding() = 0;
    virtual void refresh_desc() = 0;
    virtual void refresh_graph_and_limit(bool animated) = 0;

protected:
    ~LibraryWindow() = default;
};

}  // namespace Zelvan

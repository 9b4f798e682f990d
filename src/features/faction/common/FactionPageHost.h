// A panel that shows one page at a time, and hands it the replies. A page's appearDidFinish asks for all that it shows,
// first when it comes, then after each new connection.
#pragma once

#include "UI/panels/ZVContentPlaneBase.h"

namespace Zelvan {

class FactionPageHost : public ZVContentPlaneBase {
public:
    ZVContentPlaneBase* getContent() const { return content_.get(); }  // null before the first

protected:
    // Puts a new panel with its face into the slot, for the caller to place. False when one of that type is there.
    bool replace(Ref<ZVContentPlaneBase>& slot, int type);
    void forwardToContent(Dictionary* reply, AsyncDataTag_ tag);

    Ref<ZVContentPlaneBase> content_;
};

}  // namespace Zelvan

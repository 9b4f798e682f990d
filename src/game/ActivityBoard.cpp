#include "game/ActivityBoard.h"

#include "UI/ContentTypes.h"
#include "protocol/Replies.h"

namespace Zelvan {

namespace {
constexpr int rowChanged = 404;
}

void tellActivityBoard(Dictionary* row) {
    forwardReply(row, {{panel::activityBoard, rowChanged}});
}

}  // namespace Zelvan

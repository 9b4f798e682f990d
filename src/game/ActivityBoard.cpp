#include "game/ActivityBoard.h"

#include "UI/ContentTypes.h"
#include "protocol/Replies.h"

namespace Zelvan {

void tellActivityBoard(Dictionary* row) {
    forwardReply(row, {{panel::activityBoard, boardRowChanged}});
}

}  // namespace Zelvan

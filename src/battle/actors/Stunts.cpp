/*
 * Finds a stunt's row by its id, picks the name to show, with origin_name going before name, and
 * clears a sprite of whatever plays on it.
 */
#include "battle/actors/Stunts.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "engine/nodes/Sprite.h"
#include "engine/objects/Dictionary.h"

namespace Zelvan {

Dictionary* stuntRow(int stunt) {
    return tableRow("map_绝技.plist", stunt);
}

std::string shownNameOf(Dictionary* row) {
    const std::string origin = textOf(row, "origin_name");
    return origin.empty() ? textOf(row, "name") : origin;
}

void stopEffect(Sprite* node) {
    node->stopAllActions();
    node->setDisplayFrame(nullptr);
}

}  // namespace Zelvan

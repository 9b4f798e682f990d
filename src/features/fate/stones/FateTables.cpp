#include "features/fate/stones/FateTables.h"

#include "core/Tables.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"

namespace Zelvan {

FateTables::FateTables() : world_(world()) {
    ++users_;
    world()->set(gameTable("map_fate.plist"), key::map_fate);
    world()->set(gameTable("map_fate_quality.plist"), key::map_fate_quality);
}

FateTables::~FateTables() {
    const Ref<ZVWorld> store = world_.lock();
    if (--users_ > 0 || !store) return;
    store->del(key::map_fate);
    store->del(key::map_fate_quality);
}

Dictionary* FateTables::kinds() {
    return worldDict(key::map_fate);
}

Dictionary* FateTables::kind(int fateId) {
    return dictOf(kinds(), std::to_string(fateId));
}

Dictionary* FateTables::quality(int quality) {
    return dictOf(worldDict(key::map_fate_quality), std::to_string(quality));
}

}  // namespace Zelvan

// The kinds and the qualities of fate stones. A panel that shows stones has one of these as a member: the tables stand
// in the world for as long as any such panel lives.
#pragma once

#include "core/Names.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"

namespace Zelvan {

class ZVWorld;

class FateTables {
public:
    FateTables();
    ~FateTables();
    FateTables(const FateTables&) = delete;
    FateTables& operator=(const FateTables&) = delete;

    // Null for what the tables don't know.
    static Dictionary* kinds();
    static Dictionary* kind(int fateId);
    static Dictionary* quality(int quality);

private:
    static inline int users_ = 0;
    Weak<ZVWorld> world_;
};

}  // namespace Zelvan

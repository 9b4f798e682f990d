// The window in which an NPC speaks and offers quests.
#pragma once

#include "core/Names.h"

#include <string>

namespace Zelvan {

class ZVRoleSprite;

class ZV_UINPCDialog {
public:
    virtual ~ZV_UINPCDialog() = default;

    virtual int getNPCID() const { return 0; }
    virtual void attachNPC(ZVRoleSprite* npc) {}

    // Its rows: first what the NPC does, then the quests.
    virtual void delAllTask() {}
    virtual void addFunctionItem() {}
    virtual void addTask(const std::string& text, int questId) {}
};

}  // namespace Zelvan

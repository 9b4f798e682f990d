// The window in which an NPC speaks and offers quests (panel::npcDialog), as the town and the quest replies see it.
#pragma once

#include <string>

namespace Zelvan {

class ZVRoleSprite;

class NpcDialog {
public:
    virtual int getNPCID() const = 0;
    virtual void attachNPC(ZVRoleSprite* npc) = 0;

    // Its rows: first what the NPC does, then the quests.
    virtual void delAllTask() = 0;
    virtual void addFunctionItem() = 0;
    virtual void addTask(const std::string& text, int questId) = 0;

protected:
    ~NpcDialog() = default;
};

}  // namespace Zelvan

// The quests of the player as the last list told them, and the one he follows.
#pragma once

#include "core/Names.h"
#include "engine/objects/Object.h"
#include "engine/objects/Ref.h"

namespace engine {
class Dictionary;
}

namespace Zelvan {

class ZVQuestData : public Object {
public:
    static ZVQuestData* _instance();

    virtual void setTraceQuestID(int id) { traceQuestId_ = id; }

    void parse(Dictionary* reply);

    // Unused.
    virtual int getTraceQuestID() const { return traceQuestId_; }
    // By quest id: "quest_id", "state", "need_type" and "quest_need", the needs by the id of monster or item.
    virtual Dictionary* getQuestList() const { return quests_.get(); }

private:
    ZVQuestData();

    int traceQuestId_ = 0;
    Ref<Dictionary> quests_;
};

}  // namespace Zelvan

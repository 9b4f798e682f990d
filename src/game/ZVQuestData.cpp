#include "game/ZVQuestData.h"

#include "core/Values.h"

namespace Zelvan {

ZVQuestData::ZVQuestData() : quests_(make<Dictionary>()) {}

ZVQuestData* ZVQuestData::_instance() {
    static ZVQuestData instance;
    return &instance;
}

void ZVQuestData::parse(Dictionary* reply) {
    quests_->clear();
    for (const Entry& quest : entriesOf(dictOf(reply, "quest_list"))) {
        Dictionary* needs = Dictionary::create();
        for (const Entry& entry : entriesOf(dictOf(quest.value, "quest_need")))
            if (Dictionary* need = dictOf(entry.value, "quest_need")) needs->set(need, numOf(need, "id"));
        quests_->set(record({{"quest_id", memberOf(quest.value, "quest_id")},
                             {"state", memberOf(quest.value, "state")},
                             {"need_type", memberOf(quest.value, "need_type")},
                             {"quest_need", needs}}),
                     numOf(quest.value, "quest_id"));
    }
}

}  // namespace Zelvan

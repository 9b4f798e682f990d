#include "features/faction/common/FactionRules.h"

#include "core/Clock.h"
#include "engine/objects/Dictionary.h"
#include "game/ZVCommonFunctions.h"

namespace Zelvan {

const char* factionJobName(int job) {
    if (job == factionMaster) return "帮主";
    return job == factionViceMaster ? "副帮主" : "成员";
}

Dictionary* factionRecordOf(Dictionary* reply) {
    return dictOf(valueAt(reply, "faction_list/0/my_faction_info"));
}

bool sort_member_list(Object* a, Object* b) {
    Dictionary *first = dictOf(a, "faction_member"), *second = dictOf(b, "faction_member");
    const int firstJob = numOf(first, "job_id"), secondJob = numOf(second, "job_id");
    if (firstJob == factionMaster) return true;
    if (secondJob == factionMaster) return false;
    if (firstJob == factionViceMaster && secondJob == factionMember) return true;
    if (firstJob == factionMember && secondJob == factionViceMaster) return false;
    return numOf(first, "contribution") > numOf(second, "contribution");
}

bool sort_contribution_list(Object* a, Object* b) {
    return numOf(a, "time") > numOf(b, "time");
}

std::string ageText(long long serverTime) {
    return ZVCommonFunctions::time_text(serverNow() - serverTime);
}

}  // namespace Zelvan

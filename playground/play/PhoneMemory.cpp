#include "playground/play/PhoneMemory.h"

#include "AccountCenter/RoleSession.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "features/chat/ticker/ZV_UIMainNotifyCache.h"
#include "scene/hud/ZV_UITipGuide.h"

using namespace Zelvan;
using engine::UserDefaults;

namespace play {

namespace {
constexpr char identity[] = "uuid";
}  // namespace

void PhoneMemory::noteOnce() {
    if (settings_.empty()) settings_ = UserDefaults::all();
}

void PhoneMemory::putBack(int playerId) {
    if (UserDefaults::getText(identity) != settings_[identity]) clearRoleSession();
    UserDefaults::replaceAll(settings_);
    for (const char* user : {"inMemOnly.user_id", "user_id_loggedin"}) ZVJniCommon::setPropertyOfKey(user, "");

    world()->del(key::delayNotification);
    world()->del(key::noticesSeen(playerId).c_str());
    ZV_UIMainNotifyCache::_instance()->clear();
    ZV_UITipGuide::_instance()->clean();
}

}  // namespace play

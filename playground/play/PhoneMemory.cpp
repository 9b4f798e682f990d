#include "playground/play/PhoneMemory.h"

#include "AccountCenter/ZVGameAccountDelegate.h"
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

// Without the roles that were made on this phone: each play's servers know but its own.
void PhoneMemory::noteOnce() {
    if (!settings_.empty()) return;
    settings_ = UserDefaults::all();
    for (const char* roles : {"roles_to_bind", "role_uuid_to_bind"}) settings_.erase(roles);
}

void PhoneMemory::putBack() {
    for (const char* user : {"inMemOnly.user_id", "user_id_loggedin"}) ZVJniCommon::setPropertyOfKey(user, "");
    if (UserDefaults::getText(identity) != settings_[identity] || !UserDefaults::getText("userid_loggedin").empty())
        ZVGameAccountDelegate::_instance()->did_logout();
    UserDefaults::replaceAll(settings_);
    ZVJniCommon::WebViewOpenExtUrl("");  // or the first screen counts as a second tap: the same hour comes again

    world()->del(key::delayNotification);
    ZV_UIMainNotifyCache::_instance()->clear();
    ZV_UITipGuide::_instance()->clean();
}

}  // namespace play

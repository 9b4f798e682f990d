// Who takes replies whole, apart from the panels: scenes and services, by their members.
#pragma once

#include "game/Announcer.h"
#include "game/chat/ChatCache.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/seams/RealmBossPlace.h"
#include "scene/seams/WorldBossPlace.h"

namespace Zelvan {

// Without a receiver the reply is dropped.
template <class T>
void handTo(void (T::*take)(Dictionary*), Dictionary* reply) {
    T* receiver = nullptr;
    if constexpr (requires { sceneByKind(T::kind); })
        receiver = sceneOf<T>();
    else
        receiver = T::_instance();
    if (receiver) (receiver->*take)(reply);
}

}  // namespace Zelvan

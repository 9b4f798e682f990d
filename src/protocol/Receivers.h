// Who takes replies whole, apart from the panels: scenes and services, by their members.
#pragma once

#include "features/bosses/ZVScene_FairyLandBoss.h"
#include "features/bosses/ZVScene_WorldBoss.h"
#include "game/Announcer.h"
#include "game/chat/ChatCache.h"
#include "scene/SceneAccess.h"
#include "scene/ZVScene_InstanceDungeon.h"
#include "scene/figures/ZVRoleHelper.h"

#include <type_traits>

namespace Zelvan {

// Without a receiver the reply is dropped.
template <class T>
void handTo(void (T::*take)(Dictionary*), Dictionary* reply) {
    T* receiver = nullptr;
    if constexpr (std::is_base_of_v<ZVScene, T>)
        receiver = sceneOf<T>();
    else
        receiver = T::_instance();
    if (receiver) (receiver->*take)(reply);
}

}  // namespace Zelvan

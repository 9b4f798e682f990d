/*
 * Shows one panel on its own once the transition is over. The panel's id and its dialog info come
 * in through world values, which are deleted once the panel has been asked for. Without both of
 * them the player goes to the town in town_id.
 */
#include "scene/places/ZVScene_Empty.h"

#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/platform/Audio.h"

namespace Zelvan {

void ZVScene_Empty::onEnterTransitionDidFinish() {
    ZVScene::onEnterTransitionDidFinish();
    // The Ref keeps the info alive, even after its key is deleted below.
    const Ref<ZV_DLG_INFO> info(dynamic_cast<ZV_DLG_INFO*>(worldValue(key::_UICtrlOpenDlgInfo)));
    if (!info || !worldValue(key::_UICtrlOpenImpCls)) return world()->enterTown(worldNum(key::town_id));

    ZVUIController* controller = ZVUIController::_instance();
    controller->openWithDLGST(worldNum(key::_UICtrlOpenImpCls), info.get());
    for (const char* done : {key::_UICtrlOpenImpCls, key::_UICtrlOpenDlgInfo}) world()->del(done);
    if (!controller->getCurrentControl()) return controller->closeInSceneEmpty();  // or there would be no way back
    const std::string music = worldText(key::backmusic);                           // of the scene before
    if (!music.empty()) Audio::playMusic(music, true);
}

}  // namespace Zelvan

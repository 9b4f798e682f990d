#include "features/fate/stones/ZV_UIFateBag.h"

#include "UI/Build.h"
#include "UI/panels/FullScreen.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "features/fate/stones/ZV_UIFateContent.h"
#include "features/fate/stones/ZV_UIFateNavBar.h"
#include "protocol/Module_Fate.h"
#include "scene/guide/ZVGuide.h"

namespace Zelvan {

ZV_UIFateBag::ZV_UIFateBag() : bar_(autoreleased(new ZV_UIFateNavBar)), content_(autoreleased(new ZV_UIFateContent)) {
    const Size face = getVirtualContentSize();
    setAnchorPoint(bottomLeft);
    setContentSize(face);
    place(bar_, topLeft, 0, face.height, this);
    place(content_, topCenter, face.width / 2, face.height - bar_->getHeight(), this);
}

void ZV_UIFateBag::setDialogInfo(ZV_DLG_INFO* info) {
    Object* data = info->getAppendData();
    showRole(data ? numOf(data, "player_role_id") : worldNum(key::main_player_role_id));
}

void ZV_UIFateBag::loadUIFace() {
    bar_->loadUIFace();
    content_->loadUIFace();
    shrinkToScreen(content_);
    scalePanel(this);
}

void ZV_UIFateBag::appearDidFinish() {
    ZVGuide::_instance()->openFateBag();
    askServer();
}

void ZV_UIFateBag::askServer() {
    content_->reload();
}

void ZV_UIFateBag::onExit() {
    ZVContentPlaneBase::onExit();
    ZVGuide::_instance()->closeFateBag();
}

int ZV_UIFateBag::shownRole() {
    return content_->shownRole();
}

void ZV_UIFateBag::showRole(int playerRoleId) {
    content_->showRole(playerRoleId);
}

void ZV_UIFateBag::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::fate::get_tian_fate_info) return async_handle_get_tian_fate_info(reply);
    content_->asyncProcessData(reply, tag);
}

void ZV_UIFateBag::get_tian_fate_info(const std::vector<ZV_UIFateCell*>& cells) {
    std::vector<int> ids;
    for (const ZV_UIFateCell* cell : cells)
        if (const FateStone stone = cell->stone(); stone.quality == FateStone::heavenQuality) ids.push_back(stone.id);
    if (ids.empty()) return;
    heavenStonesAsked_.insert(ids.begin(), ids.end());
    Module_Fate::_instance()->sendGet_tian_fate_info(boxedList(ids));
}

// The stones may have been moved since.
void ZV_UIFateBag::async_handle_get_tian_fate_info(Dictionary* reply) {
    for (const Entry& entry : entriesOf(dictOf(reply, "tian_fate_info_list"))) {
        const int id = numOf(entry.value, "player_fate_id");
        ZV_UIFateCell* cell = heavenStonesAsked_.erase(id) ? content_->findStone(id) : nullptr;
        if (cell) cell->addActivation(dictOf(entry.value));
    }
}

}  // namespace Zelvan

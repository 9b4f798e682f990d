#include "features/challenges/regions/Regions.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "battle/Launch.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Array.h"

#include <algorithm>

namespace Zelvan::regions {

namespace {
constexpr long long commonBackgrounds = 5;  // those of the realms follow
constexpr float handleWidth = 26;
}  // namespace

void unrollScroll(ZVWindows* window) {
    const Size face = ZVUIBase::getVirtualContentSize();
    window->setContentSize(face);
    fitNode(place(picture(frameSheet, "九空无界_背景.png"), center, face.width / 2, face.height / 2, window),
            face.width, face.height);
    for (const Point& side : {centerLeft, centerRight}) {
        auto* handle =
            place(picture(frameSheet, "九空无界_卷轴左柄.png"), side, side.x * face.width, face.height / 2, window);
        fitNode(handle, handle->getWidth(), face.height);
    }

    ZVButton* close = window->getCloseButton();
    close->setFrame(sheet, "九空无界_关闭.png", "九空无界_关闭发光.png");
    close->setAnchorPoint(topRight);
    close->setPosition(face.width - window->getFloatConfig("close_x"), face.height - window->getFloatConfig("close_y"));
    window->reorderChild(close, 1);
}

void fitMap(Node* map) {
    const float room = ZVUIBase::getVirtualContentSize().width - 2 * handleWidth;
    map->setScale(std::min(1.0f, room / map->getContentSize().width));
}

bool startWaves(Dictionary* reply, const std::string& reportName, NineRegionsType realm,
                const std::function<void(ZV_FightStage*)>& result) {
    Array* waves = Array::create();
    for (const Entry& entry : entriesOf(dictOf(reply, "challenge_list")))
        if (Dictionary* report = dictOf(valueAt(entry.value, reportName + "/0/mission.class_war_result")))
            waves->append(waveOf(report));
    auto* stage = waves->count() > 0 && !openStage() ? pushPanel<ZV_FightStage>(panel::fightStage) : nullptr;
    if (!stage) return false;

    const long long background = commonBackgrounds + realm;
    stage->set_background_single(formatText("ui_fight_stage_bg_%lld", background),
                                 formatText("fight_stage_bg_%lld.png", background));
    stage->set_war_result_multi(waves);
    result(stage);
    stage->fight_start();
    return true;
}

}  // namespace Zelvan::regions

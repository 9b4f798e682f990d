#include "features/story/missions/ZV_UIMissionPage.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "core/FunctionIds.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "engine/platform/Log.h"
#include "engine/text/Label.h"
#include "features/story/missions/Provisions.h"
#include "features/story/missions/ZV_UIMission.h"
#include "features/story/missions/ZV_UIMissionCell.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int columns = 5;
constexpr int bubbleZ = 100, pointedCellZ = 32767;
constexpr Color3 bubbleInk(86, 32, 32);

// At the end of a row the bubble stands to the left of its cell.
struct BubbleLook {
    const char* frame;
    Point inCell;  // in parts of its size
    float textX;   // in parts of the bubble's width
};
constexpr BubbleLook usualBubble{"当前任务副本.png", {0.5f, 0.75f}, 0.49f};
constexpr BubbleLook lastBubble{"当前任务副本_右.png", {-0.5f, 2.0f / 3}, 0.51f};

void addBubble(ZVUIBase* cell, const BubbleLook& look, const std::string& text) {
    auto* holder = place(ZVUIBase::object(), bottomLeft, cell->getWidth() * look.inCell.x,
                         cell->getHeight() * look.inCell.y, cell, bubbleZ);
    const Size size = place(picture("roledecorate", look.frame), {0, 0.3f}, 0, 0, holder)->getSize();
    holder->setContentSize(size);
    place(label(text, 21, bubbleInk), {0.5f, 1.3f}, size.width * look.textX, size.height * 0.65f, holder);
}

void showOpenMission(ZV_UIMissionCell* cell, const Mission& mission, int number, Dictionary* row) {
    if (mission.isHero || mission.isBoss) {
        cell->useMainBg();
        cell->setMonster("", textOf(row, "boss_img"));
    } else {
        cell->useNormalBg();
        cell->setIndex(number);
    }
    cell->setName(textOf(row, "name"));
    cell->setStar(mission.isCleared ? mission.rank : 0);
}

void fillCell(ZV_UIMissionCell* cell, Mission mission, int number, Dictionary* map) {
    Dictionary* row = dictOf(map, std::to_string(mission.id));
    if (!row && mission.id != 0) log("error:no such mission info in instance map ,id(%d)", mission.id);
    if (!row && mission.isHero) mission.id = 0;

    cell->setMission(mission);
    cell->setVisible(true);
    if (mission.id == 0)
        cell->useLockedBg();
    else
        showOpenMission(cell, mission, number, row);
    cell->setGrayscale(mission.isHero && mission.id != 0 && !mission.canChallenge);
    cell->setPractice(!mission.isHero && mission.isCleared && isFunctionOpen(function::sweep));
}
}  // namespace

void ZV_UIMissionPage::config() {
    setConstants({{"width", 921}, {"height", 483}});
    setConstants({{"cell_x", 96}, {"cell_x_inc", 182}, {"cell_y", 361}, {"cell_y_inc", 239}});
}

void ZV_UIMissionPage::loadUIFace() {
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    const Point step(getFloatConfig("cell_x_inc"), -getFloatConfig("cell_y_inc"));
    for (int i = 0; i < cellCount; ++i) {
        const Point at = gridPlace(i, columns, first, step);
        ZV_UIMissionCell* cell = place(ZV_UIMissionCell::object(), center, at.x, at.y, this);
        cell->initControls();
        cell->setVisible(false);
        cell->getButton()->bindOnTouchWithTarget(this, box(i));
        cells_.push_back(cell);
    }
}

void ZV_UIMissionPage::show(std::span<const Mission> missions, int firstNumber, Dictionary* map) {
    for (std::size_t i = 0; i < cells_.size(); ++i) {
        cells_[i]->setVisible(false);
        if (i < missions.size()) fillCell(cells_[i], missions[i], firstNumber + int(i), map);
    }
}

void ZV_UIMissionPage::async_handle_custom_tip_box(int mission, const std::string& text) {
    const auto cell = std::ranges::find(cells_, mission, [](auto* one) { return one->getMission().id; });
    if (cell == cells_.end()) return;
    const bool endsRow = (cell - cells_.begin()) % columns == columns - 1;
    addBubble(*cell, endsRow ? lastBubble : usualBubble, text.empty() ? "当前任务副本" : text);
    reorderChild(*cell, pointedCellZ);
}

void ZV_UIMissionPage::ZVOnTouch(Object* data, int) {
    if (const ZV_UIMissionCell* cell = itemAt(cells_, numOf(data))) event_cell(cell->getMission());
}

void ZV_UIMissionPage::event_cell(const Mission& mission) {
    if (mission.isHero && !mission.canChallenge) return;
    if (stamina() < staminaPerMission) return showHint("体力不足");
    askIfBagFull("背包所剩空间不多，是否进入副本？", [mission] { block_event_cell(mission); });
}

void ZV_UIMissionPage::block_event_cell(const Mission& mission) {
    if (mission.id == 0) return;
    world()->set(box(mission.id), key::mission_id);
    world()->set(box(mission.isHero), key::has_hero_mission);
    if (!mission.isHero) world()->set(box(mission.isCleared), key::the_mission_status);
    world()->set(box(ZV_UIMission::shownTown()), key::mission_hero_town_id);
    world()->changeScene(sceneInstanceDungeon);
}

}  // namespace Zelvan

/*
 * Shows one path of powers at a time as a winding line of cells and arrows, and asks the server
 * for the next step on it. An info reply refills jobs_ with the steps done on each path, and
 * showPath draws the path of the selected tab from it. A successful step does not touch jobs_ but
 * asks for the info again. shownJob_ names the path that stands on the cells, and the upgrade
 * request is built from it.
 */
#include "features/partners/powers/ZV_UISuperNaturalUpgradeContent.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/text/Label.h"
#include "features/partners/powers/PowerRecords.h"
#include "features/partners/powers/ZV_UISuperNaturalCell.h"
#include "protocol/Module_Supernatural.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_super_natural";
constexpr int tabTouched = 10;
constexpr int columns = 4;
constexpr int canLearn = 3, heldBack = 8;
// Paths are numbered from 1 through both stages, so the second stage begins right after the paths
// of the first.
constexpr int firstOfSecondStage = pathsOfStage + 1;

bool leadsDown(int arrow) {
    // The arrow after the last cell of a row leads down: with four columns these are arrows 3, 7,
    // 11 and so on.
    return (arrow + 1) % columns == 0;
}

void openNineRegions() {
    ZVUIController::_instance()->openInSceneEmpty(panel::nineRegions);
}
}  // namespace

ZV_UISuperNaturalUpgradeContent::ZV_UISuperNaturalUpgradeContent(Dictionary* powers, int stage)
    : powers_(powers), stage_(stage) {
    ZV_UISuperNaturalUpgradeContent::config();
}

void ZV_UISuperNaturalUpgradeContent::config() {
    setConstants({{"nimbus_icon_x", 40}, {"nimbus_icon_y", 494}, {"nimbus_x", 20}, {"nimbus_y", 494}});
    setConstants({{"tab_x", 44}, {"tab_y", 430}, {"tab_y_off", 157}, {"tab_text_x", 4}});
    setConstants({{"cell_x", 163}, {"cell_y", 425}, {"cell_x_off", 216}, {"cell_y_off", 115}});
    setConstants({{"arrow_h_x", 267}, {"arrow_h_y", 425}, {"arrow_h_x_off", 216}, {"arrow_h_y_off", 115}});
    setConstants({{"arrow_v_x", 811}, {"arrow_v_y", 372}, {"arrow_v_x_off", 648}, {"arrow_v_y_off", 118}});
}

// The face

void ZV_UISuperNaturalUpgradeContent::loadUIFace() {
    setBackground("ui_super_natural_upgrade", "神通_修炼神通_底图.png");
    const float iconX = getContentSize().width / 2 - getFloatConfig("nimbus_icon_x");
    place(picture(sheet, "神通_灵气图标.png"), center, iconX, getFloatConfig("nimbus_icon_y"), this);
    nimbus_ = place(richText(""), centerLeft, iconX + getFloatConfig("nimbus_x"), getFloatConfig("nimbus_y"), this);
    addJobTabs();
    addArrows();
    addCells();
}

void ZV_UISuperNaturalUpgradeContent::addJobTabs() {
    for (const char* caption : {"战\n神", "金\n刚", "仙\n法"}) {
        // Taken before the tab is stored, so it is the tab's own index. It travels as touch data
        // to eventTab and sets the height: 430, 273, 116.
        const int index = int(tabs_.size());
        ZVButton* tab = pictureButton(sheet, "神通_标签_正常.png", "神通_标签_高亮.png", this, tabTouched, box(index));
        tab->setString(caption, 21);
        tab->getString()->setX(tab->getString()->getX() + getFloatConfig("tab_text_x"));
        tabs_.push_back(place(tab, center, getFloatConfig("tab_x"),
                              getFloatConfig("tab_y") - getFloatConfig("tab_y_off") * float(index), this));
    }
    selectOnly(tabs_, tabs_[tab_]);
}

void ZV_UISuperNaturalUpgradeContent::addArrows() {
    const Point first(getFloatConfig("arrow_h_x"), getFloatConfig("arrow_h_y"));
    const Point step(getFloatConfig("arrow_h_x_off"), -getFloatConfig("arrow_h_y_off"));
    // Arrow i joins cell i to cell i + 1, so there is one arrow fewer than cells.
    for (int i = 0; i < powersOfPath - 1; ++i) {
        const int row = i / columns;
        const bool runsBack = row % 2 != 0;
        // Rows end by turns on the right and on the left, at 811 and at 811 - 648 = 163, which are
        // the x of the last and the first cell column.
        const Point down(getFloatConfig("arrow_v_x") - (runsBack ? getFloatConfig("arrow_v_x_off") : 0),
                         getFloatConfig("arrow_v_y") - getFloatConfig("arrow_v_y_off") * float(row));
        // A row has three level arrows, and i - row leaves out the downward ones before it. Arrow
        // 4 in row 1 becomes place 3, the first of the second row, which starts on the right at
        // 699, 310.
        const Point at = leadsDown(i) ? down : gridPlace(i - row, columns - 1, first, step, GridOrder::Serpentine);
        arrows_.push_back(place(ZVUIBase::object(), center, at.x, at.y, this));
        arrows_.back()->setFlipX(runsBack && !leadsDown(i));
    }
    // The arrows have no picture until this sets one; with no steps done they are all black.
    refreshArrow(0);
}

void ZV_UISuperNaturalUpgradeContent::addCells() {
    const Point first(getFloatConfig("cell_x"), getFloatConfig("cell_y"));
    const Point step(getFloatConfig("cell_x_off"), -getFloatConfig("cell_y_off"));
    for (int i = 0; i < powersOfPath; ++i) {
        // The same winding order as the arrows: cell 4 stands right below cell 3, not back at the
        // left edge.
        const Point at = gridPlace(i, columns, first, step, GridOrder::Serpentine);
        auto* cell = cells_.emplace_back(place(ZV_UISuperNaturalCell::object(), center, at.x, at.y, this));
        // A member without arguments fits here because std::function calls it on the cell that it
        // is given.
        cell->bindClick(&ZV_UISuperNaturalCell::showDetailTip);
        cell->bindUpgrade([this](ZV_UISuperNaturalCell* next) { eventUpgrade(next); });
        cell->bindUnlock([this](ZV_UISuperNaturalCell* next) { eventUnlock(next); });
    }
}

// The path

void ZV_UISuperNaturalUpgradeContent::showPath() {
    // With three paths to a stage, stage 1 and tab 2 give 1 * 3 + 2 + 1 = 6.
    const int job = stage_ * pathsOfStage + tab_ + 1;
    const std::vector<Dictionary*> path = powersOfJob(powers_.get(), job);
    // Without data for the path the cells and shownJob_ both stay as they are, so an upgrade still
    // names the path that is on view.
    if (!jobs_.contains(job) || path.empty()) return;
    shownJob_ = job;
    const auto [steps, learnable] = jobs_.at(job);
    for (int i = 0; i < powersOfPath; ++i) {
        Dictionary* power = itemAt(path, i);
        // The number of steps done is also the index of the next power: after 3 steps cells 0 to 2
        // are learned and cell 3 gets a button. A finished path has no next power and shows none.
        const bool isNext = power && i == steps;
        cells_[i]->setInfo(power);
        // Has to follow setInfo, which turns each power grey.
        cells_[i]->setIconGrayscale(i >= steps);
        cells_[i]->showUpgrade(isNext && learnable);
        cells_[i]->showUnlock(isNext && !learnable);
    }
    refreshArrow(steps);
}

// White up to the next step.
void ZV_UISuperNaturalUpgradeContent::refreshArrow(int steps) {
    // After 3 steps arrows 0 to 2 are white, and the last of them points to cell 3.
    for (int i = 0; i < int(arrows_.size()); ++i)
        arrows_[i]->set_frame(sheet,
                              formatText("神通_箭头_%s_%s.png", leadsDown(i) ? "下" : "右", i < steps ? "白" : "黑"));
}

// Touches

void ZV_UISuperNaturalUpgradeContent::ZVOnTouch(Object* data, int tag) {
    if (tag == tabTouched) eventTab(numOf(data));
}

void ZV_UISuperNaturalUpgradeContent::eventTab(int index) {
    if (std::exchange(tab_, index) == index) return;
    selectOnly(tabs_, tabs_[index]);
    showPath();
}

// Gives an empty text when the path is unknown or its next power is no longer the one asked about,
// for instance because a newer reply has moved the path on.
std::string ZV_UISuperNaturalUpgradeContent::upgradeQuestion(int jobId, int powerId) const {
    const auto job = jobs_.find(jobId);
    Dictionary* next = job == jobs_.end() ? nullptr : itemAt(powersOfJob(powers_.get(), jobId), job->second.steps);
    return numOf(next, "id") == powerId ? formatText("升级需要消耗%d武魂", numOf(next, "need_ling_qi")) : "";
}

// The request names only the path.
void ZV_UISuperNaturalUpgradeContent::eventUpgrade(ZV_UISuperNaturalCell* cell) {
    // Stays 0 until showPath has drawn a path for the first time.
    if (shownJob_ == 0) return showHint("数据获取失败");
    // Copied now, because the tab or the cell's record may change while the question is open.
    const int job = shownJob_, power = numOf(cell->getInfo(), "id");
    askOk({this, [this, job, power] { return upgradeQuestion(job, power); }}, [job, power] {
        // The power is noted only when the request went out. The reply handler needs it to explain
        // a step that was held back.
        if (Module_Supernatural::_instance()->sendUp_supernatural_level(box<unsigned char>(job)))
            noteWithRequest("power", box(power));
    });
}

void ZV_UISuperNaturalUpgradeContent::eventUnlock(ZV_UISuperNaturalCell* cell) {
    const std::string question = unlockQuestion(cell->getInfo());
    // An empty question means there is nothing to ask, and no box opens.
    if (!question.empty()) askOk(question, openNineRegions);
}

// The server

void ZV_UISuperNaturalUpgradeContent::requestInfo() const {
    Module_Supernatural::_instance()->sendGet_supernatural_info(box<unsigned char>(stage_));
}

void ZV_UISuperNaturalUpgradeContent::asyncProcessData(Dictionary* reply, int tag) {
    // An upgrade request names a path and not a stage, so the stage is worked out from it: with
    // three paths to a stage, paths 1 to 3 give 0 and 4 to 6 give 1.
    const int askedStage = tag == reply::supernatural::up_supernatural_level
                               ? (numOf(asked(), "supernatural_job_id") - 1) / pathsOfStage
                               : numOf(asked(), "type");
    // Drops the answers to requests made for the other stage, which would otherwise replace this
    // page's paths.
    if (askedStage != stage_) return;
    if (tag == reply::supernatural::get_supernatural_info) asyncHandleGetSupernaturalInfo(reply);
    if (tag == reply::supernatural::up_supernatural_level) asyncHandleUpSuperNaturalLevel(reply);
}

void ZV_UISuperNaturalUpgradeContent::asyncHandleGetSupernaturalInfo(Dictionary* reply) {
    // Emptied first, so a path that the reply leaves out counts as unknown and not as unchanged.
    jobs_.clear();
    // A negative level is raised to 0, since the steps serve as index into the path.
    for (const auto& [place, job] : entriesOf(dictOf(reply, "supernatural_info_list")))
        jobs_[numOf(job, "supernatural_job_id")] = {std::max(numOf(job, "supernatural_job_level"), 0),
                                                    numOf(job, "next_is_can_lean") == canLearn};
    // Draws from jobs_, so it has to wait until the loop has filled it.
    showPath();
    nimbus_->showRichText(formatText("武魂: %d", numOf(reply, "lingqi_number")));
}

void ZV_UISuperNaturalUpgradeContent::asyncHandleUpSuperNaturalLevel(Dictionary* reply) {
    const int result = showResult(reply, {{6, "神通未解锁"}, {7, "武魂不足"}, {9, "已经满级"}});
    if (result == powerDone) return requestInfo();
    // This result has no fixed message: the reason is worked out from the power that eventUpgrade
    // noted with the request.
    if (result == heldBack) handleUpgradeJobLimit(dictOf(powers_.get(), textOf(asked(), "power")));
}

void ZV_UISuperNaturalUpgradeContent::handleUpgradeJobLimit(Dictionary* power) {
    // The power's own locks are named first; the paths are compared only when it has none.
    if (const std::string locks = lockText(power); !locks.empty()) return showHint(locks);
    std::array<int, pathsOfStage> steps{};
    for (int i = 0; i < pathsOfStage; ++i) {
        // The comparison needs the steps of all paths of the second stage, so if one is unknown no
        // hint is shown.
        if (!jobs_.contains(firstOfSecondStage + i)) return;
        steps[i] = jobs_.at(firstOfSecondStage + i).steps;
    }
    showHint(laggingPathText(steps));
}

}  // namespace Zelvan

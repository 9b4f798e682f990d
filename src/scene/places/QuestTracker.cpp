/*
 * Fills the corner with either an NPC's head and title or a dungeon's cell, clearing the other
 * first. A head is shown in two steps: an empty place at once, then the picture when a worker has
 * fetched its sheet. The serial, raised by each clear(), ties that late answer to the request it
 * belongs to.
 */
#include "scene/places/QuestTracker.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/Board.h"
#include "core/Callbacks.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/files/Files.h"
#include "engine/text/Label.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/seams/GuideCell.h"

namespace Zelvan {

namespace {
constexpr float headMargin = 20, headWidth = 160, cellMargin = 10, cellScale = 0.9f;
constexpr float titleSize = 19.551f;
constexpr Color3 titleColour(235, 232, 0);
constexpr Point titleAnchor(0.58f, 0.9f);
}  // namespace

// The children go with removeAllChildren(), so the pointers must be reset with them; isEmpty()
// relies on head_.
void QuestTracker::clear() {
    removeAllChildren();
    head_ = nullptr;
    title_ = nullptr;
    ++serial_;
}

void QuestTracker::showNpc(const std::string& rolePlist, const std::string& title) {
    clear();
    head_ = place(ZVButton::object(), topRight, -headMargin, -headMargin, this);
    head_->setTouchPriority(touchBase::widget + 1);  // its empty edge lies over the last entrance of the strip
    head_->setSwallowsTouches(true);
    head_->bindOnTouchWithTarget(target_, nullptr);
    title_ = place(boardedLabel(title, titleSize, titleColour), titleAnchor, 0, 0, this);  // people walk behind it
    scalePanel(title_);
    showHead("");

    const std::string sheet = textOf(ZVRoleHelper::_instance()->loadPlist(rolePlist), "head");
    if (!isPlainName(sheet)) return;
    // If showNpc() began at serial 4 and the corner has since changed to 5, the fetched head is
    // dropped.
    runOnWorker(
        this, [sheet] { Files::fullPath(sheet + ".plist"); },  // fetches it
        [this, sheet, serial = serial_] {
            if (isRunning() && serial == serial_) showHead(sheet);
        });
}

// Until a head has come, the title stands where it will be, and the empty place takes touches.
void QuestTracker::showHead(const std::string& sheet) {
    head_->setContentSize({headWidth, headWidth});
    head_->setFrame(sheet, onlyFrameOf(sheet));
    const Size picture = head_->getContentSize();
    head_->setTouchArea({0, 0, picture.width + 10, picture.height + 20});
    // Brings any picture to the same width: one 320 wide is scaled by 0.5, times the UI's scale.
    // An empty one is left alone, as its width would divide by zero.
    if (picture.width > 0) head_->setScale(headWidth / picture.width * uiScale());
    title_->setPosition(head_->getX() - head_->getWidth() / 2, head_->getY() - head_->getHeight());
}

void QuestTracker::showMission(const GuideCellFace& face) {
    clear();
    const float margin = cellMargin * uiScale();
    ZVUIBase* cell = place(makeGuideCell(face, target_), topRight, -margin, -margin, this);
    if (!cell) return;
    // guideCell() finds the cell by this tag; no pointer to it is kept.
    cell->setTag(guideCellTag);
    cell->setScale(cellScale * uiScale());
}

}  // namespace Zelvan

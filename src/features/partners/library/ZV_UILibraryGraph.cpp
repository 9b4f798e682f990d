/*
 * Builds a scrollable strip of pictures with ninety touchable points, shows how many are lit and
 * lets the player buy the next one. initControls creates the strip and fills points_; refresh then
 * derives next_ from the selected line's level, and tips, scrolling and touches all go by next_.
 * limit_pos reads next_ and the places of buttons and tip lines, so it belongs after refresh. A
 * touch on the next point checks the requirement and plays a flash; when unlockSeconds are over,
 * callbackEventPoint asks the line to buy.
 */
#include "features/partners/library/ZV_UILibraryGraph.h"

#include "UI/Build.h"
#include "UI/Layers.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/ZVUIScroll.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/Animate.h"
#include "engine/actions/Animations.h"
#include "engine/actions/CallAction.h"
#include "engine/actions/Delay.h"
#include "engine/actions/Sequence.h"
#include "features/partners/library/LoopedIcon.h"
#include "features/partners/library/ZV_UILibrary.h"
#include "features/partners/library/ZV_UILibraryData.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

// The middle of a point within its picture, y counted upwards, and the side to which its tip line
// runs.
struct ZV_UILibraryGraph::Spot {
    float x, y;
    bool tipLeft;
};

namespace {
constexpr char sheet[] = "ui_library_graph";
constexpr int pictures = 9, pointsOfPicture = 10;
constexpr int lastPointAtTop = 5;  // up to here the strip stays at its top
constexpr float smallPointScale = 2, tipSize = 16.8f;
constexpr float unlockSeconds = 1.1f, scrollSeconds = 0.4f, litTipSeconds = 1;

// When the first meridian of a job is complete, the second begins with nothing lit.
int litPoints(int level, int levelsOfMeridian) {
    // Level 0 gives -1 % 90 + 1 = 0, as the remainder keeps its sign; level 90 gives 0, 91 gives 1
    // and 180 gives 90. The switch at exactly 90 must agree with the job line's adjust_index,
    // which from that level on reads the second meridian's records.
    return level == pictures * pointsOfPicture ? 0 : (level - 1) % levelsOfMeridian + 1;
}
}  // namespace

ZV_UILibraryGraph::ZV_UILibraryGraph(ZV_UILibrary& window) : window_(window) {
    // The size is read from constants that config sets, so config has to run first.
    ZV_UILibraryGraph::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
}

void ZV_UILibraryGraph::config() {
    ZVUIBase::config();
    setConstants({{"width", 500}, {"height", 384}, {"tip_off_x", 10}});
    setConstants({{"indicator_bg_x", 341}, {"indicator_bg_y", 192}});
    setConstants({{"indicator_point_y_beg", 404}, {"indicator_point_y_end", 22}});
}

void ZV_UILibraryGraph::initControls() {
    // The two pictures take turns.
    static constexpr struct {
        const char* frame;
        Spot spots[pointsOfPicture];
    } layouts[] = {
        // clang-format off
        {"藏经阁_经脉_黄_上.png",
         {{218, 592, true}, {293, 526, false}, {230, 483, true}, {207, 420, true}, {278, 377, false},
          {272, 321, false}, {203, 286, true}, {284, 156, false}, {222, 128, true}, {217, 71, true}}},
        {"藏经阁_经脉_黄_下.png",
         {{268, 624, true}, {199, 591, true}, {282, 524, false}, {304, 386, false}, {220, 330, true},
          {268, 272, false}, {285, 197, false}, {218, 154, true}, {222, 96, true}, {284, 69, false}}},
        // clang-format on
    };

    ZVUIBase* bar = placeAt(picture("ui_library", "藏经阁_进度条_条.png"), center, "indicator_bg", this);
    indicatorDot_ = place(picture("ui_library", "藏经阁_进度条_点.png"), center, bar->getWidth() / 2,
                          getFloatConfig("indicator_point_y_beg"), bar);

    area_ = ZVUIBase::object();
    Size strip;
    for (int i = 0; i < pictures; ++i) {
        const auto& layout = layouts[i % 2];
        // Pictures hang downwards from 0 and are lifted by the whole height afterwards: with two
        // of 600 the tops stand at 0 and -600, then at 1200 and 600. Point 0 is thus near the top
        // of the strip, and the strip's bottom is at 0.
        ZVUIBase* meridian = place(picture(sheet, layout.frame), topLeft, 0, -strip.height, area_);
        strip = {meridian->getWidth(), strip.height + meridian->getHeight()};
        for (const Spot& spot : layout.spots) addPoint(meridian, spot);
    }
    for (Node* meridian : area_->getChildren()) meridian->setY(meridian->getY() + strip.height);
    area_->setContentSize(strip);

    scroll_ = place(ZVUIScroll::object(), center, getWidth() / 2, getHeight() / 2, this);
    scroll_->setContentSize(getContentSize());
    scroll_->setLock_x(true);
    scroll_->set_area(area_);
    scroll_->bind_pos(this, &ZV_UILibraryGraph::set_indicator);
    scroll_->move_top();
}

void ZV_UILibraryGraph::addPoint(ZVUIBase* meridian, const Spot& spot) {
    // The number runs on through all pictures and is the point's place in points_, so the entry
    // has to be pushed before the next call.
    const int index = int(points_.size());
    const bool big = ZV_UILibraryData::isBigPoint(index), left = spot.tipLeft;
    auto* window = dynamic_cast<ZVTouchSelector*>(getParent());
    ZVButton* button =
        pictureButton(sheet, big ? "藏经阁_点_黄.png" : "藏经阁_圆珠_灰_小.png", window, pointTouched, box(index));
    place(button, center, spot.x, spot.y, meridian);
    if (!big) growTouchArea(button, 1.5f);

    const Point middle(button->getWidth() / 2, button->getHeight() / 2);
    LoopedIcon* holder = place(LoopedIcon::object(), center, middle.x, middle.y, button);
    ZVUIBase* line = picture(sheet, left ? "藏经阁_经脉_线_左.png" : "藏经阁_经脉_线_右.png");
    const float offset = getFloatConfig("tip_off_x");
    // The line begins tip_off_x away from the button's middle and runs outwards, so a left one is
    // anchored by its right end. The text sits at the outer end and reaches back towards the
    // point.
    place(line, left ? bottomRight : bottomLeft, middle.x + (left ? -offset : offset), middle.y, button);
    line->setVisible(false);
    ZV_UITextSprite* text = place(ZV_UITextSprite::object(), left ? centerLeft : centerRight,
                                  left ? 0 : line->getWidth(), line->getHeight(), line);
    text->setAlignment(left ? ZV_UITextSprite::left : ZV_UITextSprite::right);
    points_.push_back({button, holder, line, text});
}

// Drawing

void ZV_UILibraryGraph::refresh() {
    const ZV_UILibraryData* line = window_.getData_cur_();
    next_ = litPoints(line->getCur_level(), line->getMax_level());
    for (int i = 0; i < int(points_.size()); ++i) {
        const ChartPoint& point = points_[i];
        const bool big = ZV_UILibraryData::isBigPoint(i);
        point.tipLine->setVisible(false);
        // At level 12 next_ is 12: points 0 to 11 are bought, 12 is the next one, 13 to 18 stay
        // empty, and the big point 19 already shows its picture. Points past the meridian's last
        // level stay empty whatever their size.
        if (i >= line->getMax_level() || (i > *next_ && !big))
            point.holder->showStill(nullptr, 1);
        else
            point.holder->loop(line->point_animation(i), big ? line->skill_icon_scale() : smallPointScale, i >= *next_);
    }
    refreshNextTip();
}

void ZV_UILibraryGraph::refreshNextTip() {
    if (next_) set_tip_by_index(*next_);
}

void ZV_UILibraryGraph::set_tip_by_index(int index, float seconds) {
    const ChartPoint point = itemAt(points_, index);
    // With a job's second meridian complete next_ is 90, one past the last point, so the button is
    // tested before tip_info is asked.
    const auto tip = point.button ? window_.getData_cur_()->tip_info(index) : std::nullopt;
    if (!tip) return;
    point.tipText->removeAllText();
    point.tipText->addText(tip->desc + "\n", orange, tipSize);
    // A bought point gets a blank in place of the requirement, so its text has a second line too.
    if (index >= next_)
        point.tipText->addText(tip->required.desc, tip->required.pass ? orange : red, tipSize);
    else
        point.tipText->addText(" ");
    point.tipText->generate();

    ZVUIBase* line = point.tipLine;
    line->setVisible(true);
    // A hiding still pending from an earlier touch would end this tip too soon: touched at 0 and
    // at 0.6 seconds, it would go at 1.0 instead of 1.6. With seconds at 0 no hiding is scheduled.
    line->stopAllActions();
    if (seconds > 0)
        line->run(Sequence::create({Delay::create(seconds), callClosure([line] { line->setVisible(false); })}));
}

// Scrolling

// Of the pictures that hold levels: a shorter meridian leaves the last one out.
float ZV_UILibraryGraph::levelsHeight() const {
    return area_->getHeight() * float(window_.getData_cur_()->getMax_level()) / (pictures * pointsOfPicture);
}

void ZV_UILibraryGraph::limit_pos(bool animated) {
    // A complete meridian can leave next_ just past its last point; the clamp turns 90 into 89 and
    // keeps the index inside points_.
    const int target = std::min(next_.value_or(0), window_.getData_cur_()->getMax_level() - 1);
    const float view = scroll_->getHeight();
    if (target <= lastPointAtTop) {
        scroll_->setBarrier_y(area_->getHeight() - view);
        return scroll_->move_area(area_->getPosition());
    }
    const ChartPoint& point = points_[target];
    // World coordinates make the two comparable, as the tip line is a child of the button. Only y
    // matters below.
    const Point lowest(0, std::min(point.button->toWorld(Point()).y, point.tipLine->toWorld(Point()).y));
    const float unused = std::max(area_->getHeight() - levelsHeight(), 1.0f);  // a barrier of 0 would be none
    // With the point at 3000 in the strip and a view of 384 the barrier is 2808, the view's lower
    // edge when the point is in its middle. Near the end the height without levels is the larger
    // value and takes over.
    scroll_->setBarrier_y(std::max(area_->toLocal(lowest).y - view / 2, unused));
    // Shifts the strip by the point's distance from the view's middle: a point at 50 in a view of
    // 384 rises by 142 to 192.
    scroll_->move_area({0, area_->getY() - scroll_->toLocal(lowest).y + view / 2}, animated ? scrollSeconds : 0);
    if (animated) after(this, scrollSeconds, [this] { set_indicator(); });
}

void ZV_UILibraryGraph::set_indicator() {
    const float view = scroll_->getHeight();
    // The strip's y at which its upper edge meets the view's. For a strip of 4000 anchored at its
    // bottom and a view of 384 that is -3616; at y -1808, with all levels in use, the share is 0.5
    // and the dot stands at 404 - 382 * 0.5 = 213.
    const float top = view - (1 - area_->getAnchorPoint().y) * area_->getHeight();
    const float scrolled = shareOf(area_->getY() - top, levelsHeight() - view);
    const float begin = getFloatConfig("indicator_point_y_beg"), end = getFloatConfig("indicator_point_y_end");
    indicatorDot_->setY(begin - (begin - end) * scrolled);
}

// Buying a level

void ZV_UILibraryGraph::event_point(int index) {
    if (!next_ || index > *next_) return;
    if (index < *next_) return set_tip_by_index(index, litTipSeconds);
    const ZV_UILibraryData* line = window_.getData_cur_();
    Dictionary* level = line->pointRecord(index);
    // Just the next point gets this far. The lock is taken after these checks, so a refusal leaves
    // the chart free for another touch.
    if (!level || !line->checkRequirement(level) || isLighting_ || isDeedOut(this)) return;
    isLighting_ = true;
    unlock_level_effect(index);
    // The callback asks the window for its line anew, so line and tab must not change during the
    // wait; getLocked tells others of it.
    scheduleOnce(&ZV_UILibraryGraph::callbackEventPoint, unlockSeconds);
}

void ZV_UILibraryGraph::unlock_level_effect(int index) {
    const bool big = ZV_UILibraryData::isBigPoint(index);
    Animate* flash = Animate::create(Animations::get(big ? "library_highlight_big" : "library_highlight_small"));
    // The purchase runs on its own timer, so a missing animation costs no more than the flash.
    // ZV_UILibraryJobData registers both names.
    if (!flash) return;
    ZVButton* button = points_[index].button;
    ZVUIBase* effect =
        place(ZVUIBase::object(), center, button->getWidth() / 2, button->getHeight() / 2, button, layer::hint);
    effect->run(Sequence::create({flash, callClosure([effect] { effect->removeFromParent(); })}));
}

void ZV_UILibraryGraph::callbackEventPoint(float) {
    isLighting_ = false;
    window_.getData_cur_()->up_level();
}

}  // namespace Zelvan

#include "features/fate/souls/ZV_UISoulBatchRestWnd.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/controls/ZVOption.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/lists/ZV_UIIndicator.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "features/fate/FatePanels.h"
#include "features/fate/souls/SoulLooks.h"
#include "features/fate/souls/ZV_UISoulBatchResultsTemplate.h"
#include "protocol/Module_Seal_soul.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr int results = 10, pageCount = 2, done = 0, failed = 1;
constexpr int goldLine = 3, redLine = 4;  // colour indexes
constexpr Size groundSize(885, 450);
constexpr float groundDrop = 75, priceX = 155, priceDrop = 115, soulX = 100, soulDrop = 130;
constexpr float linesBelowSoul = 28, pagesBelowSoul = 60, firstLockX = 175, lineStep = 265, textGap = 5;
constexpr float buttonsY = 20, dotsY = 80;

using Results = std::array<Dictionary*, results>;

Results resultsById(Dictionary* reply) {
    Results byId{};
    for (const Entry& entry : entriesOf(dictOf(reply, "player_soul_value"))) {
        Dictionary* result = dictOf(entry.value, "player_soul_value");
        if (const int id = numOf(result, "id"); id >= 1 && id <= results) byId[id - 1] = result;
    }
    return byId;
}

// The last batch, and the soul that it is for. It is paid for, so it waits until one of its results is saved.
struct Batch {
    int soul = 0;
    Ref<Dictionary> results;
};
Batch& lastBatch() {
    static Batch batch;
    return batch;
}

bool bringsColour(const Results& all, const LineLocks& locks, int colour) {
    for (Dictionary* result : all)
        for (int number = 1; number <= SoulText::linesPerSoul; ++number) {
            const auto line = SoulText::lineOf(result, number, soulQuality(kindOfSoul(result)));
            if (line && line->colorId == colour && !locks.has(number)) return true;
        }
    return false;
}
}  // namespace

ZV_UISoulBatchRestWnd::ZV_UISoulBatchRestWnd() : ZV_UISoulRestWnd(results) {}

void ZV_UISoulBatchRestWnd::setDialogInfo(ZV_DLG_INFO* info) {
    ZV_UISoulRestWnd::setDialogInfo(info);
    for (const char* name : {"locked_loc1", "locked_loc2"})
        if (const int line = numOf(info ? info->getAppendData() : nullptr, name); line > 0) locks_.toggle(line);
}

void ZV_UISoulBatchRestWnd::initControls() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    const float middle = getContentSize().width / 2, top = getContentSize().height;
    fitNode(place(picture("ui_bg_921_546", "背景_921_546.png"), topCenter, middle, top - groundDrop, this,
                  layer::background),
            groundSize.width, groundSize.height);
    price_ = place(priceLabel(), centerLeft, priceX, top - priceDrop, this);
    place(bigButton("保存", this, leftTouched), bottomRight, middle, buttonsY, this);
    rerollButton_ = place(bigButton("批量洗炼", this, rightTouched), bottomLeft, middle, buttonsY, this);

    ZVUIBase* frame = place(soulFrame(), center, soulX, top - soulDrop, this);
    addSoul(frame, {frame->getWidth() / 2, frame->getHeight() / 2});
    addLines(frame->getY() - linesBelowSoul);
    addResultPages(frame->getY() - pagesBelowSoul);
}

// The button of a closed line ends where its box would, clear of the text.
void ZV_UISoulBatchRestWnd::addLines(float y) {
    for (int number = 1; number <= SoulText::linesPerSoul; ++number) {
        const Line& line = addLine(number);
        place(line.lock, center, firstLockX + float(number - 1) * lineStep, y, this);
        const float edge = line.lock->boundingBox().maxX();
        place(line.text, centerLeft, edge + textGap, y, this);
        place(line.activate, centerRight, edge, y, this);
    }
}

void ZV_UISoulBatchRestWnd::addResultPages(float top) {
    const float middle = getContentSize().width / 2;
    dots_ = place(ZV_UIIndicator::object(), bottomCenter, middle, dotsY, this);
    dots_->setCount(pageCount);
    pages_ = place(ZVFlipPlane::object(), topCenter, middle, top, this);
    pages_->setContentSize({Page::width, Page::height});
    pages_->bindFlipEvent(weakCall(this, &ZV_UISoulBatchRestWnd::onFlip));
    firstPage_ = static_cast<Page*>(pages_->addContentTemplate(panel::soulBatchResultsTemplate));
    secondPage_ = static_cast<Page*>(pages_->addContentTemplate(panel::soulBatchResultsTemplate));
    firstPage_->bindChosen([this] { secondPage_->selOption(0); });
    secondPage_->bindChosen([this] { firstPage_->selOption(0); });
    showResults();
}

void ZV_UISoulBatchRestWnd::showResults() {
    const bool hasResults = lastBatch().results && lastBatch().soul == soulId();
    pages_->setVisible(hasResults);
    dots_->setVisible(hasResults);
    if (!hasResults) return;
    rerollButton_->standsForNew();  // the next tap throws away ten results that he has paid for
    const Results all = resultsById(lastBatch().results.get());
    for (int i = 0; i < results; ++i)
        (i < Page::rows ? firstPage_ : secondPage_)->refreshAttrs(i % Page::rows + 1, all[i]);
    pages_->playFlip(0);
    firstPage_->selOption(1);
    secondPage_->selOption(0);
}

// The window that has asked may have closed, and another one opened since.
void ZV_UISoulBatchRestWnd::keepResults(int soul, Dictionary* results) {
    lastBatch() = {soul, results};
    if (auto* window = openPanel<ZV_UISoulBatchRestWnd>(panel::soulBatchRestWnd)) window->showResults();
}

void ZV_UISoulBatchRestWnd::forgetResults() {
    keepResults(0, nullptr);
}

void ZV_UISoulBatchRestWnd::onFlip() {
    dots_->setCurIndicator(pages_->getCurFlipNum());
}

void ZV_UISoulBatchRestWnd::ZVOnTouch(Object* data, int tag) {
    if (tag == leftTouched) return onTouchSaveAttr();
    if (tag == rightTouched) return onTouchBatchRest();
    ZV_UISoulRestWnd::ZVOnTouch(data, tag);
}

void ZV_UISoulBatchRestWnd::onTouchBatchRest() {
    reroll("wash_soulplane_10times", [this] {
        Module_Seal_soul::_instance()->sendGet_ten_times_reset_value(box(soulId()), box(locks_.lines[0]),
                                                                     box(locks_.lines[1]));
    });
}

void ZV_UISoulBatchRestWnd::onTouchSaveAttr() {
    // The number would mean one of the new results, which he hasn't seen.
    if (isOut("seal_soul.get_ten_times_reset_value")) return;
    const int second = secondPage_->getCurrentOption();
    const int id = second != 0 ? Page::rows + second : firstPage_->getCurrentOption();
    Module_Seal_soul::_instance()->sendSet_player_soul_value(box(id));
}

void ZV_UISoulBatchRestWnd::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::seal_soul::get_ten_times_reset_value) return async_handle_results(reply);
    if (tag != reply::seal_soul::set_player_soul_value) return ZV_UISoulRestWnd::asyncProcessData(reply, tag);
    const int result = showResult(reply, {{failed, "洗炼失败"}, {5, "没有取得洗炼结果"}});
    // Without results of its own the window has asked for number 0, and those of another soul wait on.
    if (result == failed || numOf(asked(), "id") == 0) return;
    forgetResults();
    if (result == done) fetchSoul();
}

void ZV_UISoulBatchRestWnd::async_handle_results(Dictionary* reply) {
    if (!isRerolled(reply)) return;
    keepResults(soulId(), reply);
    const Results all = resultsById(reply);
    if (bringsColour(all, locks_, redLine))
        showHint("恭喜你洗炼到<c:R>红色</c>属性");
    else if (bringsColour(all, locks_, goldLine))
        showHint("恭喜你洗炼到<c:Y>金色</c>属性");
}

}  // namespace Zelvan

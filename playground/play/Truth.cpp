/*
 * Tests whether a panel left open still shows the same as when it is opened anew. After each act
 * noteWay keeps the lines that lead from the town to the panel in front. check reads that panel,
 * then closes everything and follows those lines twice, with a reading after each. Only what both
 * new readings agree on is held against the old one, so noteWay has to hear of the acts that open
 * panels or turn tabs.
 */
#include "playground/play/Truth.h"

#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/controls/ZVOption.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "UI/panels/ZVUIController.h"
#include "UI/text/ZV_UINumber.h"
#include "battle/Launch.h"

#include <algorithm>

using namespace Zelvan;

namespace play {

namespace {
constexpr double untilQuiet = 5, untilAskedAgain = 25, betweenLooks = 2.5;  // seconds
constexpr std::size_t leastInCommon = 4;                                    // of five: else it shows another page

Node* topPanel() {
    return openController() ? openController()->getCurrentControl() : nullptr;
}

// Which of its parts are on show, as they change with the tab, and what is ticked: a price may depend on it.
std::string pageOf(const Node* panel) {
    // A hidden part is skipped with all its children. What remains is a text such as "ticked free
    // ", so turning a tab or ticking a box makes another page of the same panel.
    std::string parts;
    for (const Node* part : panel->getChildren()) {
        if (!part->isVisible()) continue;
        if (dynamic_cast<const ZVContentPlaneBase*>(part)) parts += classOf(part) + ' ';
        if (const auto* box = dynamic_cast<const ZVOption*>(part)) parts += box->getStateNormal() ? "free " : "ticked ";
        parts += pageOf(part);
    }
    return parts;
}

// Empty for what grows old by itself, and for a number that the player sets himself: its box can't be touched.
std::string readingOf(const Shown& one) {
    const auto* box = dynamic_cast<const ZVButton*>(one.node->getParent());
    if (box && !box->getEnableTouch()) return "";
    if (const auto* number = dynamic_cast<ZV_UINumber*>(one.node.get())) return std::to_string(number->getNumber());
    for (const char* age : {"分钟前", "小时前", "天前"})
        if (one.text.find(age) != one.text.npos) return "";
    return one.text;
}

std::string withoutDigits(std::string text) {
    std::erase_if(text, [](char sign) { return sign >= '0' && sign <= '9'; });
    return text;
}
}  // namespace

void Truth::noteWay(const Line& line) {
    const Node* panel = topPanel();
    if (!panel) return way_.clear();
    const std::string page = pageOf(panel);
    const auto known =
        std::ranges::find_if(way_, [&](const Step& step) { return step.panel == panel && step.page == page; });
    // Coming back to a known page cuts off the steps behind it: after A, B and A again only A is
    // left, so the way holds no detours. The panel's address is only compared here.
    if (known == way_.end())
        way_.push_back({panel, page, line});
    else
        way_.erase(known + 1, way_.end());
}

void Truth::check() {
    if (!phone_.isInTown() || openStage()) return;  // a battle goes on
    if (way_.empty() || way_.back().panel != topPanel()) return;
    findings_.noteStep("# opened anew twice: " + classOf(topPanel()));
    if (phone_.servers().stopHolding()) phone_.wait(untilAskedAgain);
    const Look worn = look();
    if (!openAnew()) return;
    const Look fresh = look();
    if (openAnew()) compare(worn, fresh, look());
}

Truth::Look Truth::look() {
    phone_.wait(untilQuiet);
    Look first, steady;
    // Two readings, 2.5 seconds apart. A text stays only if the same class shows it at the same
    // place in both, which drops running clocks.
    for (Look* look : {&first, &steady}) {
        for (const Shown& one : shownIn(topPanel()))
            if (const std::string text = readingOf(one); !text.empty())
                (*look)[classOf(one.node.get()) + written(one.middle())] = text;
        if (look == &first) phone_.wait(betweenLooks);
    }
    std::erase_if(steady,
                  [&](const auto& seen) { return !first.contains(seen.first) || first[seen.first] != seen.second; });
    return steady;
}

bool Truth::openAnew() {
    if (!topPanel()) return false;  // it has closed by itself
    const std::string panel = classOf(topPanel());
    // A copy, since follow empties way_ and builds it up again. Without it the second try would
    // have only the steps that the first one reached.
    const std::vector<Step> way = way_;
    if (follow(way, panel)) return true;
    actor_.attempt(Line::of("tap menubar_popup_icon"));  // it folds when something is chosen from it
    return follow(way, panel);
}

bool Truth::follow(const std::vector<Step>& way, const std::string& panel) {
    if (!phone_.isInTown()) return false;  // it leads elsewhere by now
    closeAllPanels();
    phone_.wait(1);
    way_.clear();
    for (const Step& step : way) {
        if (!actor_.attempt(step.line)) return false;
        noteWay(step.line);
    }
    // The class is compared and not the address, as a panel opened again may be another object.
    return topPanel() && classOf(topPanel()) == panel;
}

void Truth::compare(const Look& worn, const Look& fresh, const Look& fresher) {
    std::vector<std::string> differences;
    std::size_t alike = 0;
    for (const auto& [place, text] : fresh) {
        const auto was = worn.find(place), is = fresher.find(place);
        // Skips what the old panel didn't show and what differs between the two new readings: it
        // changes anyway, so it proves nothing.
        if (was == worn.end() || is == fresher.end() || is->second != text) continue;
        if (was->second == text)
            ++alike;
        else if (withoutDigits(was->second) == withoutDigits(text))
            differences.push_back("\"" + was->second + "\" was \"" + text + "\"");
    }
    // Of 10 old readings at least 8 must be alike: with 7, 35 < 40 and nothing is reported.
    if (differences.empty() || alike * 5 < worn.size() * leastInCommon) return;
    const std::string panel = classOf(topPanel());
    for (const std::string& difference : differences)
        findings_.noteFault(panel + " opened anew shows something else", difference);
}

}  // namespace play

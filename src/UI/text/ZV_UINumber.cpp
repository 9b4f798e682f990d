#include "UI/text/ZV_UINumber.h"

#include "UI/widgets/SheetFrame.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/platform/Log.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr int pictureTag = 1111;
}

ZV_UINumber::ZV_UINumber() = default;
ZV_UINumber::~ZV_UINumber() = default;

ZV_UINumber* ZV_UINumber::object() {
    return autoreleased(new ZV_UINumber);
}

void ZV_UINumber::useFightRes() {
    setDigitTemplatePositive("ui_fight", "战场_数字_正%d.png");
    setDigitTemplateNegtive("ui_fight", "战场_数字_负%d.png");
    setSignTemplate("ui_fight", "战场_数字_正.png", "战场_数字_负.png");
    showSign(true);
}

void ZV_UINumber::useRatingRes() {
    setDigitTemplate("ui_common2", "副本评价_数字_%d.png");
}

void ZV_UINumber::useMissionRes() {
    setDigitTemplate("ui_mission_select", "副本对话框_数字_%d.png");
}

void ZV_UINumber::useBoutRes() {
    setDigitTemplate("ui_fight_stage", "战场状态_回合数_%d.png");
}

void ZV_UINumber::useStEntranceRes() {
    setDigitTemplate("ui_st_entrance", "st_entrance_num_%d.png");
}

void ZV_UINumber::useStTimeRes() {
    setDigitTemplate("ui_fairyland_boss", "st_countdown_%d.png");
}

void ZV_UINumber::useStDamageRes() {
    setDigitTemplate("ui_fairyland_boss", "st_percent_%d.png");
}

void ZV_UINumber::useStVoteRes() {
    setDigitTemplate("ui_st_vote", "st_vote_num_%d.png");
}

ZV_UINumber::Digits ZV_UINumber::load(const std::string& sheet, const std::string& frame) {
    Digits digits;
    for (int digit = 0; digit < int(digits.size()); digit++) {
        const std::string name = formatText(frame.c_str(), digit);
        digits[std::size_t(digit)] = sheetFrame(sheet, name);
        if (!digits[std::size_t(digit)]) log("couldn't find frame %s %s", sheet.c_str(), name.c_str());
    }
    return digits;
}

void ZV_UINumber::setDigitTemplate(const std::string& sheet, const std::string& frame) {
    positive_ = negative_ = load(sheet, frame);
}

void ZV_UINumber::setDigitTemplatePositive(const std::string& sheet, const std::string& frame) {
    positive_ = load(sheet, frame);
}

void ZV_UINumber::setDigitTemplateNegtive(const std::string& sheet, const std::string& frame) {
    negative_ = load(sheet, frame);
}

void ZV_UINumber::setSignTemplate(const std::string& sheet, const std::string& plus, const std::string& minus) {
    plus_ = sheetFrame(sheet, plus);
    minus_ = sheetFrame(sheet, minus);
}

SpriteFrame* ZV_UINumber::frameOf(char character, bool negative) const {
    if (character == '+') return plus_.get();
    if (character == '-') return signShown_ ? minus_.get() : nullptr;
    return (negative ? negative_ : positive_)[std::size_t(character - '0')].get();
}

void ZV_UINumber::setNumber(int number) {
    set(box(number), "number");
    for (Node* child : getChildren())
        if (child->getTag() == pictureTag) removeChild(child);

    int x = 0, height = 0;
    for (const char character : (signShown_ && number >= 0 ? "+" : "") + std::to_string(number)) {
        ZVUIBase* picture = ZVUIBase::createWithSpriteFrame(frameOf(character, number < 0));
        if (!picture) continue;
        picture->setAnchorPoint({0, 0});
        picture->setPosition(float(x), 0);
        addChild(picture, 0, pictureTag);
        x += int(picture->getWidth());
        height = std::max(height, int(picture->getHeight()));
    }
    setContentSize({float(x), float(height)});
    if (const Ref<CallAction> changed = changed_) changed->execute();
}

int ZV_UINumber::getNumber() const {
    return numOf(get("number"));
}

void ZV_UINumber::bind(CallAction* changed) {
    changed_ = changed;
}

}  // namespace Zelvan

#include "battle/strip/ZV_FightMetaBoutNum.h"

#include "UI/Build.h"
#include "UI/text/ZV_UINumber.h"
#include "engine/actions/CallAction.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_fight_stage";
}

ZV_FightMetaBoutNum::ZV_FightMetaBoutNum() {
    ZV_FightMetaBoutNum::config();
    set_frame(sheet, "战场状态_回合数_底图.png");
    const float middle = getContentSize().height / 2;

    place(picture(sheet, "战场状态_回合数_第.png"), centerLeft, getFloatConfig("the_x"), middle, this);
    number_ = place(ZV_UINumber::object(), centerLeft, getFloatConfig("num_x"), middle, this);
    unit_ = place(picture(sheet, "战场状态_回合数_回合.png"), centerLeft, 0, middle, this);
    number_->useBoutRes();
    number_->bind(weakCall(this, &ZV_FightMetaBoutNum::followNumber));
    number_->setNumber(1);
}

ZV_FightMetaBoutNum* ZV_FightMetaBoutNum::object() {
    return autoreleased(new ZV_FightMetaBoutNum);
}

void ZV_FightMetaBoutNum::config() {
    ZVUIBase::config();
    setConstants({{"the_x", 25}, {"num_x", 70}, {"bout_x_off", -2}});
}

void ZV_FightMetaBoutNum::notify_bout_elapse(int bout) {
    number_->setNumber(bout + 1);
}

void ZV_FightMetaBoutNum::followNumber() {
    unit_->setX(number_->getX() + number_->getWidth() + getFloatConfig("bout_x_off"));
}

}  // namespace Zelvan

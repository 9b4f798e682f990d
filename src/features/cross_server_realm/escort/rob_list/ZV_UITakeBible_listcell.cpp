#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_listcell.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "features/cross_server_realm/CrossServerRealmPanels.h"
#include "features/cross_server_realm/escort/ZV_UITakeBible.h"
#include "features/cross_server_realm/escort/rob_list/ZV_UITakeBible_list.h"
#include "protocol/Module_St_take_bible.h"

#include <algorithm>

namespace Zelvan {

using namespace escort;

namespace {
constexpr int robTouched = 1;
constexpr float border = 8;
}  // namespace

ZV_UITakeBible_listcell::ZV_UITakeBible_listcell() {
    config();
    initControls();
}

void ZV_UITakeBible_listcell::config() {
    ZVContentPlaneBase::config();
    setConstants({{"top_info_y", 20}, {"bottom_info_y", 70}, {"icon_y", 90}, {"btn_y", 15}});
}

void ZV_UITakeBible_listcell::initControls() {
    setBackground(sheet, "护送底框.png");
    const Size face = getContentSize();
    const float middle = face.width / 2;
    info_ = place(ZV_UITextSprite::object(), topCenter, middle, face.height - getFloatConfig("top_info_y"), this);
    award_ = place(ZV_UITextSprite::object(), bottomCenter, middle, getFloatConfig("bottom_info_y"), this);
    for (ZV_UITextSprite* text : {info_, award_}) text->setAlignment(ZV_UITextSprite::centre);
    envoy_ = place(ZVUIBase::object(), topCenter, middle, face.height - getFloatConfig("icon_y"), this);
    enemyMark_ = place(picture(sheet, "仇人标记.png"), topRight, face.width, face.height, this);
    enemyMark_->setVisible(false);
    robButton_ = place(smallButton("拦劫", this, robTouched), bottomCenter, middle, getFloatConfig("btn_y"), this);
}

void ZV_UITakeBible_listcell::update_withinfo(Dictionary* entry) {
    playerId_ = numOf(entry, "st_player_id");
    robButton_->standsFor(*playerId_);

    const bool isEnemy = boolOf(entry, "is_enemy");
    enemyMark_->setVisible(isEnemy);
    info_->removeAllText();
    info_->addText(formatText("%s\n%s\n%d级", textOf(entry, "server_name").c_str(), textOf(entry, "nickname").c_str(),
                              numOf(entry, "level")),
                   isEnemy ? red : yellow);
    info_->generate();
    info_->setScale(std::min(1.0f, (getWidth() - 2 * border) / info_->getContentSize().width));  // a long name

    award_->removeAllText();
    award_->addText(formatText("可拦截: %d/%d\n", numOf(entry, "be_rob_times"), numOf(entry, "total_can_rob_times")));
    award_->addText(formatText("打劫获得\n%d铜钱\n%d声望", numOf(entry, "rob_coin"), numOf(entry, "rob_fame")), green);
    award_->generate();

    const int grade = gradeOf(memberOf(entry, "protection"));
    envoy_->setVisible(grade != noGrade);
    if (grade != noGrade) envoy_->set_frame(sheet, envoyPicture(grade));
}

void ZV_UITakeBible_listcell::ZVOnTouch(Object*, int tag) {
    if (tag == robTouched) event_rob();
}

void ZV_UITakeBible_listcell::event_rob() {
    const auto* list = openPanel<ZV_UITakeBible_list>(panel::takeBibleList);
    if (!list || !playerId_) return;
    const int seconds = list->protect_time(*playerId_);
    if (seconds > 0) return showHint(formatText("剩余保护时间：%02d:%02d", seconds / 60 % 60, seconds % 60));
    Module_St_take_bible::_instance()->sendRob(box(*playerId_));
}

}  // namespace Zelvan

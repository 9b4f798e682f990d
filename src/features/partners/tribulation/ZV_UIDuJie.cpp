#include "features/partners/tribulation/ZV_UIDuJie.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVOption.h"
#include "UI/lists/ZVFlipPlane.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "battle/Launch.h"
#include "battle/stage/ZV_FightStage.h"
#include "core/Callbacks.h"
#include "core/Values.h"
#include "engine/actions/CallAction.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/partners/PageArrows.h"
#include "features/partners/PartnersPanels.h"
#include "features/partners/tribulation/ZV_UIDuJieRolePage.h"
#include "protocol/Module_Dujie.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_dujie";
enum Touched { arrowTouched = 10, frontTouched = 12, backTouched, startTouched };
enum HelperStands : unsigned char { inFront = 1, behind = 2 };
enum Result { won = 0, lost = 3 };

// Run by the stage in its own scene, when the window is long gone.
void funcO_go_dujie(Dictionary* reply) {
    ZV_FightStage* stage = openStage();
    if (!stage) return;
    stage->set_background_single("ui_fight_stage_bg_5", "fight_stage_bg_5.png");
    stage->set_war_result(battleReportOf(reply));
    stage->set_result_dujie(numOf(reply, "role_id"), numOf(reply, "add_health"), numOf(reply, "state"),
                            numOf(reply, "state_level"));
    stage->fight_start();
}
}  // namespace

void ZV_UIDuJie::config() {
    ZVWindows::config();
    setConstants({{"desc_y", 351}, {"flip_y", 250}, {"flip_w", 374}, {"flip_h", 102}, {"sep_y", 161}, {"start_y", 50}});
    setConstants({{"arrow_left_x", 40}, {"arrow_left_y", 249}, {"arrow_right_x", 459}, {"arrow_right_y", 249}});
    setConstants({{"deploy_x", 45}, {"deploy_y", 123}});
    setConstants({{"front_x", 160}, {"front_y", 123}, {"text_front_x", 211}, {"text_front_y", 123}});
    setConstants({{"back_x", 336}, {"back_y", 123}, {"text_back_x", 390}, {"text_back_y", 123}});
}

void ZV_UIDuJie::set_player_role_id(int playerRoleId) {
    playerRoleId_ = playerRoleId;
    askServer();
}

void ZV_UIDuJie::askServer() {
    if (pages_->getTotalFlipNum() > 0) return;  // one of them may be chosen
    Module_Dujie::_instance()->sendRole_list(box(playerRoleId_));
}

void ZV_UIDuJie::loadUIFace() {
    setBackground("ui_windows_541_454", "windows_541_454.png");
    setTitle(sheet, "渡劫_选择协助者.png");
    const float middle = getContentSize().width / 2;
    place(picture(sheet, "渡劫_协助者.png"), center, middle, getFloatConfig("desc_y"), this);

    pages_ = place(ZVFlipPlane::object(), center, middle, getFloatConfig("flip_y"), this);
    pages_->setContentSize({getFloatConfig("flip_w"), getFloatConfig("flip_h")});
    pages_->bindFlipEvent(callClosure([] {}));  // all pages are filled at once
    placeAt(pageArrow(-1, this, arrowTouched), centerLeft, "arrow_left", this);
    placeAt(pageArrow(+1, this, arrowTouched), centerLeft, "arrow_right", this);

    place(picture(sheet, "渡劫_分割线.png"), center, middle, getFloatConfig("sep_y"), this);
    placeAt(label("布阵站位："), centerLeft, "deploy", this);
    front_ = addOption("front", "渡劫者在前", frontTouched);
    back_ = addOption("back", "渡劫者在后", backTouched);
    selectOnly({front_, back_}, front_);
    place(bigButton("开始渡劫", this, startTouched), center, middle, getFloatConfig("start_y"), this);
    scalePanel(this);
}

ZVButton* ZV_UIDuJie::addOption(const std::string& name, const std::string& caption, int tag) {
    ZVButton* option = ZVOption::object();
    option->setFrame("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png");
    option->bindOnTouchWithTarget(this, nullptr, tag);
    placeAt(option, centerLeft, name, this);
    touchWithCaption(option, placeAt(label(caption), centerLeft, "text_" + name, this));
    return option;
}

void ZV_UIDuJie::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == arrowTouched) event_arrow(numOf(data));
    if (tag == frontTouched) selectOnly({front_, back_}, front_);
    if (tag == backTouched) selectOnly({front_, back_}, back_);
    if (tag == startTouched) event_start();
}

void ZV_UIDuJie::event_arrow(int step) {
    if (awaits(this, reply::dujie::role_list)) return;
    if (!turnPage(pages_, step)) showHint(step < 0 ? "已是第一页" : "已是最后一页", successIcon);
}

void ZV_UIDuJie::event_start() {
    const auto* page = dynamic_cast<ZV_UIDuJieRolePage*>(pages_->getCurContent());
    if (!page) awaits(this, reply::dujie::role_list);
    if (!page || page->getPlayerRoleId() == 0 || playerRoleId_ == 0) return;
    const HelperStands stands = front_->getStateNormal() ? inFront : behind;
    Module_Dujie::_instance()->sendGo_dujie(box(playerRoleId_), box(page->getPlayerRoleId()),
                                            box<unsigned char>(stands));
}

void ZV_UIDuJie::asyncProcessData(Dictionary* reply, AsyncDataTag_ tag) {
    if (tag == reply::dujie::role_list) async_handle_role_list(reply);
    if (tag == reply::dujie::go_dujie_duJie) async_handle_go_dujie(reply);
}

void ZV_UIDuJie::async_handle_role_list(Dictionary* reply) {
    if (!isAbout("player_role_id", playerRoleId_)) return;
    pages_->removeAllContentTemplate();
    for (const Entry& role : entriesOf(dictOf(reply, "player_role_list")))
        if (auto* page = dynamic_cast<ZV_UIDuJieRolePage*>(pages_->addContentTemplate(panel::duJieRolePage)))
            page->showRole(role.value);
}

void ZV_UIDuJie::async_handle_go_dujie(Dictionary* reply) {
    const int result =
        showResult(reply, {{4, "已到最高境界"}, {5, "玩家角色境界点不足"}, {6, "玩家角色等级不足"}, {7, "战争CD中"}});
    if (result != won && result != lost) return;
    if (!battleReportOf(reply)) return showHint("战斗请求失败，请重试");

    CallAction* fight = callClosure([held = Ref<Dictionary>(reply)] { funcO_go_dujie(held.get()); });
    ZVUIController::_instance()->openInSceneEmpty(panel::fightStage, ZV_DLG_INFO::with(record({{"block", fight}})));
}

}  // namespace Zelvan

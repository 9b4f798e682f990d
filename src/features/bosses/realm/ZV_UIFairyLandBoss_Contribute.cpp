#include "features/bosses/realm/ZV_UIFairyLandBoss_Contribute.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "engine/text/Label.h"
#include "features/bosses/raid/Verdict.h"
#include "protocol/Module_St_world_boss.h"

namespace Zelvan {

namespace {
constexpr int choiceTouched = 1, donateTouched = 2;
constexpr int firstType = 7;  // the server's number of the first donation; the others follow
constexpr const char* donations[] = {"捐赠20万铜钱，战斗力+20%", "捐赠50万铜钱，战斗力+50%", "捐赠20元宝，战斗力+20%",
                                     "捐赠100元宝，战斗力+100%"};
}  // namespace

ZV_UIFairyLandBoss_Contribute::ZV_UIFairyLandBoss_Contribute() : choice_(firstType) {}

void ZV_UIFairyLandBoss_Contribute::config() {
    ZVWindows::config();
    setConstants({{"lbl_off_x", 130}, {"lbl_off_y", 120}, {"lbl_diff_y", 100}, {"btn_off_x", 100}});
}

void ZV_UIFairyLandBoss_Contribute::loadUIFace() {
    setBackground("ui_windows_466_588", "windows_466_588.png");
    getTitle()->setString("捐献物资", 21);
    getTitle()->getString()->setColor(yellow);
    const Size face = getContentSize();
    for (int i = 0; i < int(std::size(donations)); ++i)
        addChoice(firstType + i, donations[i],
                  face.height - getFloatConfig("lbl_off_y") - getFloatConfig("lbl_diff_y") * float(i));
    place(spendButton("捐赠", this, donateTouched), center, face.width / 2, face.height * 0.1f, this);
    event_choose(choice_);
    scalePanel(this);
}

void ZV_UIFairyLandBoss_Contribute::addChoice(int type, const char* text, float y) {
    const Label* line = place(label(text, 21, orange), topLeft, getFloatConfig("lbl_off_x"), y, this);
    ZVButton* dot =
        pictureButton("ui_common", "单选按钮_未选中.png", "单选按钮_选中.png", this, choiceTouched, box(type));
    choices_.push_back(
        place(dot, centerRight, getFloatConfig("btn_off_x"), y - line->getContentSize().height / 2, this));
    touchWithCaption(dot, line);
}

void ZV_UIFairyLandBoss_Contribute::ZVOnTouch(Object* data, int tag) {
    if (tag == choiceTouched) return event_choose(numOf(data));
    if (tag == donateTouched) return event_confirm();
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFairyLandBoss_Contribute::event_choose(int type) {
    choice_ = type;
    selectOnly(choices_, itemAt(choices_, type - firstType));
}

void ZV_UIFairyLandBoss_Contribute::event_confirm() {
    Module_St_world_boss::_instance()->sendStrengthen_combat(box<unsigned char>(choice_));
}

void ZV_UIFairyLandBoss_Contribute::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::st_world_boss::strengthen_combat) async_handle_contribute(reply);
}

void ZV_UIFairyLandBoss_Contribute::async_handle_contribute(Dictionary* reply) {
    const Size face = getContentSize();
    showVerdict(numOf(reply, "result"),
                {{11, "鼓舞成功", true}, {6, "元宝不足"}, {12, "铜钱不足"}, {13, "达到上限"}, {14, "鼓舞失败"}},
                face.width / 2, face.height / 2, this);
}

}  // namespace Zelvan

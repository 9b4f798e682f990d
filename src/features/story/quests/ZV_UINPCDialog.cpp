#include "features/story/quests/ZV_UINPCDialog.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "core/java/ZVJniCommon.h"
#include "core/nodes/ZVEngineExtends.h"
#include "features/story/quests/ZVNPCTask.h"
#include "game/QuestStates.h"
#include "game/tables/GameRows.h"
#include "protocol/Module_Quest.h"
#include "scene/NpcMeeting.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"
#include "scene/guide/ZVGuide.h"
#include "scene/places/SceneFile.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr int rowTouched = 1, mostRows = 4;
constexpr float rowAreaBottom = 20;

// By the quest's state: the column with its pages, and the answer to a last page that has none.
struct Talk {
    const char *column, *lastAnswer;
};
constexpr Talk talks[] = {{"accept_talk", "接受任务"}, {"accepted_talk", "已接"}, {"completed_talk", "完成"}};

bool comesFirst(const std::string& title) {
    return title.find("[主]") != std::string::npos || title.find("完成）") != std::string::npos;
}

ZV_UITextSprite* paragraph(float width) {
    ZV_UITextSprite* text = ZV_UITextSprite::object();
    text->setFixedWidth(width);
    text->setAlignment(ZV_UITextSprite::left);
    return text;
}

void endTalk(Dictionary* quest, int state) {
    const int id = numOf(quest, "id");
    if (state == quests::accepted) {
        closeAllPanels();
    } else if (state == quests::done) {
        Module_Quest::_instance()->sendComplete_quest(box(id));
        ZVJniCommon::trackEvent("quest", "finish", "quest_id", id);
    } else if (worldNum(key::player_level) >= numOf(quest, "level")) {
        Module_Quest::_instance()->sendAccept_quest(box(id));
        ZVJniCommon::trackEvent("quest", "accept", "quest_id", id);
    }
}
}  // namespace

// The face

ZV_UINPCDialog::ZV_UINPCDialog() {
    ZV_UINPCDialog::config();
    setContentSize({getFloatConfig("width"), getFloatConfig("height")});
    const float x = getFloatConfig("npcmsg_pos_x"), y = getFloatConfig("npcmsg_pos_y");
    const float width = getFloatConfig("npcmsg_width");
    message_ = place(paragraph(width), centerLeft, x, y, this, 1);
    bubble_ = place(picture("ui_npc_windows", "npc对话气泡.png"), centerLeft, getFloatConfig("popo_pos_x"), y, this);
    gift_ = place(paragraph(width), topLeft, x, y, this, 1);
    update_pos();
}

void ZV_UINPCDialog::config() {
    ZVWindows::config();
    setConstants({{"width", 940}, {"height", 620}, {"popo_pos_x", 285}});
    setConstants({{"npcmsg_pos_x", 350}, {"npcmsg_pos_y", 457}, {"npcmsg_width", 500}});
    setConstants({{"icon_x", 44}, {"icon_y", 300}, {"icon_w_max", 300}, {"icon_h_min", 353}});
    setConstants({{"taskarea_pos_x", 351}, {"taskarea_pos_y", 373}, {"task_spacing", 5}, {"task_touchwidth", 540}});
}

void ZV_UINPCDialog::setDialogInfo(ZV_DLG_INFO* info) {
    attachNPC(dynamic_cast<ZVRoleSprite*>(memberOf(info->getAppendData(), "role_obj")));
    for (Object* task : listOf(worldValue(key::npcdlg_tasks))) addTask(textOf(task, "title"), numOf(task, "task_id"));
    world()->del(key::npcdlg_tasks);
}

void ZV_UINPCDialog::loadUIFace() {
    setCloseOnOutsideTouch(true);
    setBackground("ui_npc_windows", "npc对话框.png");
    scalePanel(this);
}

void ZV_UINPCDialog::appearDidFinish() {
    ZVGuide::_instance()->openNPCDialog(npcId_);
    update_pos();
}

// At the end of a talk he waits for the answer to a quest that was taken or handed in.
void ZV_UINPCDialog::askServer() {
    if (!rows_.empty() || nextPage_ == 0) return;
    Module_Quest::_instance()->sendTown_quest_show();
    greetAgain();
}

void ZV_UINPCDialog::onExit() {
    ZVWindows::onExit();
    ZVGuide::_instance()->closeNPCDialog(npcId_);
}

void ZV_UINPCDialog::update_pos() {
    placeHead();
    gift_->setVisible(showsGift_);
    gift_->setY(bubble_->getY() - message_->getHeight() / 2);
    placeRows();
}

void ZV_UINPCDialog::placeHead() {
    if (!head_) return;
    const Size size = head_->getContentSize();
    const float leastHeight = getFloatConfig("icon_h_min");
    if (size.width > 0) head_->setScaleX(getFloatConfig("icon_w_max") / size.width);
    if (size.height > 0 && size.height < leastHeight) head_->setScaleY(leastHeight / size.height);
}

void ZV_UINPCDialog::placeRows() {
    const float spacing = getFloatConfig("task_spacing");
    float y = getFloatConfig("taskarea_pos_y");
    int placed = 0;
    for (ZVNPCTask* row : rows_) {
        row->setVisible(placed++ < mostRows);
        row->setTouchArea(getFloatConfig("task_touchwidth"), spacing);
        row->setPosition(getFloatConfig("taskarea_pos_x"), y);
        y -= row->getHeight() + spacing;
    }
}

// What he says

void ZV_UINPCDialog::attachNPC(ZVRoleSprite* npc) {
    if (!npc) return;
    Dictionary* file = ZVRoleHelper::_instance()->loadPlist(npc->getPlistName());
    setNPCName(npc->getRoleName(), textOf(file, "head"));
    setNPCMsg(textOf(file, "dialog"));
    services_ = servicesOf(file, worldNum(key::town_id));
    addFunctionItem();
    npcId_ = idOfNpcTag(npc->getTag());
    nextPage_ = 0;
}

void ZV_UINPCDialog::setNPCName(const std::string& name, const std::string& head) {
    if (head_) std::exchange(head_, nullptr)->removeFromParent();
    npcName_ = name;
    if (!isPlainName(head)) return;
    head_ = placeAt(ZVUIBase::createWithSpriteFrame(pictureFrame(head)), centerLeft, "icon", this);
    update_pos();
}

void ZV_UINPCDialog::setNPCMsg(const std::string& text) {
    message_->removeAllText();
    message_->addText(npcName_ + "：" + text, white);
    message_->generate();
    update_pos();
}

void ZV_UINPCDialog::setShowGift(bool shown) {
    showsGift_ = shown;
    update_pos();
}

void ZV_UINPCDialog::setGift(int experience, int coins, int itemId) {
    const auto add = [this](const char* kind, const std::string& amount) {
        gift_->addText(kind, yellow);
        gift_->addText(amount, green);
    };
    gift_->removeAllText();
    gift_->addText("奖励: ", white);
    add("经验 ", formatText("%d ", experience));
    add("铜钱 ", formatText("%d ", coins));
    if (itemId != 0) add("物品 ", itemName(itemId));
    gift_->generate();
    update_pos();
}

// The rows

void ZV_UINPCDialog::addTask(const std::string& title, int id) {
    ZVNPCTask* row = place(ZVNPCTask::objectWithTask(title), topLeft, 0, 0, this);
    row->setTag(id);
    row->getBg()->bindOnTouchWithTarget(this, box(id), rowTouched);
    rows_.insert(comesFirst(title) ? rows_.begin() : rows_.end(), row);
    update_pos();
}

void ZV_UINPCDialog::addFunctionItem() {
    for (const NpcService& service : services_) addTask(service.title, service.id);
}

void ZV_UINPCDialog::delAllTask() {
    for (ZVNPCTask* row : std::exchange(rows_, {})) row->removeFromParent();
    setShowGift(false);
}

// Touches

void ZV_UINPCDialog::ZVOnTouch(Object* data, int tag) {
    ZVWindows::ZVOnTouch(data, tag);
    if (tag == rowTouched) questFunc(numOf(data));
}

bool ZV_UINPCDialog::touchBegan(Touch* touch) {
    const Rect rows(getFloatConfig("taskarea_pos_x"), rowAreaBottom, getFloatConfig("task_touchwidth"),
                    getFloatConfig("taskarea_pos_y") - rowAreaBottom);
    return ZVEngineExtends::Node_CheckTouch(this, rows, touch);
}

// A touch that no row has taken counts for the first one, so that a talk can be tapped through: each page brings a new
// row, which takes no tap before it has been seen.
void ZV_UINPCDialog::touchEnded(Touch* touch) {
    ZVWindows::touchEnded(touch);
    if (!rows_.empty()) questFunc(rows_.front()->getTag());
}

void ZV_UINPCDialog::questFunc(int id) {
    if (findPanel(panel::npcDialog) != this) return;  // it is closing
    if (isService(id)) return openService(id, npcId_, npcName_);
    Dictionary* offer = dictOf(worldDict(key::npc_dialog_quest_list), std::to_string(id));
    if (id == worldNum(key::limit_main_quest_id) || (offer && numOf(offer, "state") == quests::levelTooLow))
        return showHint("角色等级未到,完成支线任务或扫荡副本可提升等级");
    if (!offer) return;
    if (worldNum(key::npc_quest_id) != id) nextPage_ = 0;
    world()->set(box(id), key::npc_quest_id);
    delAllTask();
    talkOn(id, dictOf(offer, "data"), numOf(offer, "state"));
    if (rows_.empty()) ZVGuide::_instance()->endNPCTalk();
}

// The pages are his words and the player's answers in turn.
void ZV_UINPCDialog::talkOn(int id, Dictionary* quest, int state) {
    const Talk talk = itemAt(talks, state);
    if (!talk.column) return;
    const std::vector<std::string> pages = splitText(textOf(quest, talk.column), "|");
    const int count = int(pages.size());
    if (nextPage_ >= count) return endTalk(quest, state);

    setNPCMsg(pages[nextPage_++]);
    if (nextPage_ < count) return addTask(pages[nextPage_++], id);
    addTask(talk.lastAnswer, id);
    if (state != quests::acceptable) return;
    setShowGift(true);
    setGift(numOf(quest, "award_experience"), numOf(quest, "award_coins"), numOf(quest, "award_item_id"));
}

}  // namespace Zelvan

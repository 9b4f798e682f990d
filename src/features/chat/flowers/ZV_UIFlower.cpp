#include "features/chat/flowers/ZV_UIFlower.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Layers.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "UI/controls/ZVButton.h"
#include "UI/lists/RowList.h"
#include "UI/lists/ZVScroll.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UILink.h"
#include "core/Text.h"
#include "engine/objects/Dictionary.h"
#include "features/chat/ChatPanels.h"
#include "features/chat/flowers/FlowerRows.h"
#include "features/chat/window/ChatText.h"
#include "game/RolePictures.h"
#include "game/ZVCommonFunctions.h"
#include "protocol/Module_Send_flower.h"
#include "protocol/Requests.h"

namespace Zelvan {

namespace {
using namespace flowers;

enum { sendTouched = 10, greyTouched = 11 };
constexpr int sent = 0, maySendToday = 3;
constexpr float nameWidth = 260, lineWidth = 475;
constexpr Color3 priceColour(220, 107, 49), totalColour(226, 155, 49);

struct Offer {
    Bouquet bouquet;
    int fame;
    const char* textX;  // the constant
    Color3 colour;
    const char *name, *gain, *price;
    const char *question = nullptr, *questionTag = nullptr;  // for those that cost ingots
};
constexpr Offer offers[] = {
    {one, 10, "flower_desc_1_x", white, "一朵花\n", "获得声望+10\n", "消耗1000铜钱"},
    {nine, 20, "flower_desc_9_x", Color3(73, 178, 243), "9朵鲜花\n", "获得声望+20\n", "消耗9元宝",
     "花费9元宝赠送鲜花？", "flower_9_send"},
    {ninetyNine, 520, "flower_desc_99_x", yellow, "99朵鲜花\n", "获得声望+520\n", "消耗99元宝", "花费99元宝赠送鲜花？",
     "flower_99_send"},
};

ZV_UITextSprite* logLine(Object* gift) {
    auto* line = ZV_UITextSprite::object();
    line->setFixedWidth(lineWidth);
    line->addText(formatText("[%s]：", textOf(gift, "nickname").c_str()), nameColour);
    line->addText("赠送");
    addBouquet(line, gift);
    line->addText(ZVCommonFunctions::time_text(ageOf(gift)), nameColour);
    return line;
}
}  // namespace

void ZV_UIFlower::config() {
    ZVWindows::config();
    setConstants({{"bg_y", 35}, {"role_x", 198}, {"role_y", 417}, {"role_sz", 90}, {"name_x", 193}, {"name_y", 360}});
    setConstants({{"total_x", 73}, {"total_y", 285}, {"view_x", 73}, {"view_y", 252}});
    setConstants({{"display_x", 345}, {"display_y", 521}, {"display_w", 534}, {"display_h", 294}});
    setConstants({{"cell_h", 56}, {"cell_role_x", 0}, {"cell_role_icon_sz", 44}});
    setConstants({{"flower_desc_1_x", 172}, {"flower_desc_9_x", 453}, {"flower_desc_99_x", 730}});
    setConstants({{"flower_desc_y", 199}, {"button_x", 115}, {"button_y", 98}, {"button_s", 279}});
}

void ZV_UIFlower::loadUIFace() {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle("ui_flower", "鲜花_送花.png");
    place(picture("ui_flower", "鲜花_背景.png"), bottomCenter, getContentSize().width / 2, getFloatConfig("bg_y"), this,
          layer::background);
    addReceiver();
    log_ = placeAt(rowScroll({getFloatConfig("display_w"), getFloatConfig("display_h")}), topLeft, "display", this);
    for (int i = 0; i < std::ssize(offers); ++i) addOffer(i);
    scalePanel(this);
}

void ZV_UIFlower::askServer() {
    Module_Send_flower::_instance()->sendPlayer_send_flower_info(box(playerId_));
}

void ZV_UIFlower::addReceiver() {
    name_ = placeAt(ZV_UITextSprite::object(), topCenter, "name", this);
    total_ = placeAt(ZV_UITextSprite::object(), centerLeft, "total", this);
    total_->setFixedWidth(300);

    ZV_UILink* link = textLink("查看总鲜花榜", linkColour, [] { pushPanel(panel::flowerRanking); });
    placeAt(link, centerLeft, "view", this);
    link->setTouchArea({0, -link->getHeight(), link->getWidth(), 2 * link->getHeight()});
}

void ZV_UIFlower::addOffer(int index) {
    const Offer& offer = offers[index];
    auto* text = ZV_UITextSprite::object();
    text->addText(offer.name, offer.colour);
    text->addText(offer.gain);
    text->addText(offer.price, priceColour);
    text->generate();
    place(text, topLeft, getFloatConfig(offer.textX), getFloatConfig("flower_desc_y"), this);

    sendButtons_[index] = (offer.question ? spendButton : smallButton)("赠送", this, sendTouched, box(index));
    greyButtons_[index] = pictureButton("ui_common", "灰色按钮_108_53.png", this, greyTouched, box(index));
    greyButtons_[index]->setString("赠送", 21);
    const float x = getFloatConfig("button_x") + float(index) * getFloatConfig("button_s");
    for (ZVButton* button : {sendButtons_[index], greyButtons_[index]})
        place(button, center, x, getFloatConfig("button_y"), this)->setVisible(false);
}

void ZV_UIFlower::ZVOnTouch(Object* data, int tag) {
    if (tag == sendTouched) return event_button_enable(numOf(data));
    if (tag == greyTouched) return event_button_disable(numOf(data));
    ZVWindows::ZVOnTouch(data, tag);
}

void ZV_UIFlower::event_button_enable(int index) {
    const Offer& offer = offers[index];
    const auto send = [player = playerId_, &offer] {
        if (Module_Send_flower::_instance()->sendSend_player_flower(box(player), box<int>(offer.bouquet)))
            noteWithRequest("fame", box(offer.fame));
    };
    if (!offer.question) return send();
    askSpend(offer.question, offer.questionTag, send);
}

void ZV_UIFlower::event_button_disable(int index) {
    if (offers[index].bouquet != ninetyNine || !canSend_) return showHint("今日次数已用完");
    showHint(ZVCommonFunctions::isVipEnabled() ? "VIP 1级以上才能使用" : "该功能已关闭");
}

void ZV_UIFlower::asyncProcessData(Dictionary* reply, int tag) {
    if (tag == reply::send_flower::player_send_flower_info) async_handle_player_send_flower_info(reply);
    if (tag == reply::send_flower::send_player_flower) async_handle_send_player_flower(reply);
}

void ZV_UIFlower::async_handle_player_send_flower_info(Dictionary* reply) {
    if (!isAbout("player_id", playerId_) || !takesFlowers(*this, reply)) return;
    canSend_ = numOf(reply, "is_can_send") == maySendToday;
    showReceiver(reply);
    showButtons();
    showLog(reply);
}

void ZV_UIFlower::async_handle_send_player_flower(Dictionary* reply) {
    const int gained = numOf(asked(), "fame");
    const std::string fame = gained == 0 ? "" : formatText("，获得%d声望", gained);
    const int result = showResult(reply, {{sent, formatText("赠送成功%s", fame.c_str()), successIcon},
                                          {1, "对方功能未开启"},
                                          {2, "性别相同"},
                                          {5, "元宝不足"},
                                          {6, "铜钱不足"},
                                          {7, "不能送花给自己"}});
    if (result == sent) askServer();
}

void ZV_UIFlower::showReceiver(Dictionary* info) {
    if (portrait_) portrait_->removeFromParent();
    portrait_ = placeAt(roleHead(numOf(info, "role_id"), getFloatConfig("role_sz")), center, "role", this);
    name_->removeAllText();
    name_->addText(textOf(info, "nickname"), nameColour);
    name_->generate();
    fitColumn(name_, nameWidth);

    total_->removeAllText();
    total_->addText("鲜花总数      ");
    total_->addText(std::to_string(numOf(info, "total_flower_count")), totalColour);
    total_->generate();
}

// Where there are no VIP levels at all, the largest bouquet has no button.
void ZV_UIFlower::showButtons() {
    for (std::size_t i = 0; i < std::size(offers); ++i) {
        const bool lacksVip = offers[i].bouquet == ninetyNine && ZVCommonFunctions::getVipLevel() < 1;
        sendButtons_[i]->setVisible(canSend_ && !lacksVip);
        greyButtons_[i]->setVisible(!canSend_ || (lacksVip && ZVCommonFunctions::isVipEnabled()));
    }
}

void ZV_UIFlower::showLog(Dictionary* info) {
    RowList rows(log_);
    for (const Entry& gift : newestGiftsFirst(info))
        rows.add(giftRow(*this, log_->getWidth(), gift.value, logLine(gift.value)));
    rows.done();
}

}  // namespace Zelvan

#include "features/shop/service/ZV_UIGiftCard.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZVTextField.h"
#include "core/Callbacks.h"
#include "core/Settings.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/java/ZVJniCommon.h"
#include "engine/files/UserDefaults.h"
#include "engine/nodes/Director.h"
#include "network/ZVHTTPRequest.h"

namespace Zelvan {

namespace {
constexpr int submitTouched = 11;
constexpr int redeemed = 0, firstErrorStatus = 300;
constexpr float beforeSuccess = 0.2f;

std::string cleanCode(std::string typed) {
    constexpr char blanks[] = " \t\n\v\f\r";
    typed.erase(typed.find_last_not_of(blanks) + 1);
    typed.erase(0, typed.find_first_not_of(blanks));
    std::erase(typed, ' ');
    return typed;
}

Dictionary* redeemForm(const std::string& code) {
    return record({{"app", box(settings().appId)},  // the client puts the platform's name here, if it has one
                   {"code", box(code)},
                   {"uuid", box(UserDefaults::getText("uuid"))},
                   {"version", box(std::to_string(settings().clientVersion))},
                   {"device_uuid", box(ZVJniCommon::getUniqueDeviceUUID())},
                   {"mac_addr", box(ZVJniCommon::getUniqueMacAddress())},
                   {"app_uuid", box(ZVJniCommon::getUniqueAppUUID())}});
}

std::string refusalText(int error, const std::string& message) {
    switch (error) {
        case 1: return "参数不正确";
        case 10017: return "外部接口调用失败，请稍后再试";
        case 10018: return "输入的卡号不存在";
        case 10019: return "输入的卡号已经过期";
        case 10020: return "输入的卡号已经用过";
        case 10021: return "您已经用过新手卡";
        case 10024: return escapeMarkup(message);
        default: return "未知错误，请稍后再试";
    }
}

void delay_show_success() {
    closePanel(panel::giftCard);
    showNotice("恭喜你获得神秘礼包一份，请于背包内查看");
}
}  // namespace

void ZV_UIGiftCard::config() {
    ZVWindows::config();
    setConstants({{"desc_y", 143}, {"confirm_y", 56}, {"input_w", 374}, {"input_h", 46}, {"input_y", 205}});
}

void ZV_UIGiftCard::loadUIFace() {
    setBackground("ui_windows_549_386", "windows_549_386.png");
    setTitle("ui_giftcard", "新手礼包_标题.png");
    const float middle = getContentSize().width / 2, inputY = getFloatConfig("input_y");
    place(picture("ui_giftcard", "新手礼包_输入框背景.png"), center, middle, inputY, this);
    place(label("请输入新手礼包兑换码后点击提交", 21, {150, 113, 61}), center, middle, getFloatConfig("desc_y"), this);
    submit_ = place(bigButton("提交", this, submitTouched), center, middle, getFloatConfig("confirm_y"), this);

    code_ = place(ZVTextField::textFieldWithPlaceHolder(this, "", "Courier New", 27.93f), center, middle, inputY, this);
    code_->setDesignedSize({getFloatConfig("input_w"), getFloatConfig("input_h")});
    code_->setTouchPriority(getTouchPriority() - 1);
    scalePanel(this);
}

void ZV_UIGiftCard::change_dialog_pos(const KeyboardInfo& info) {
    liftAboveKeyboard(this, code_, info, Director::getWindowSize().height / 2);
}

void ZV_UIGiftCard::ZVOnTouch(Object* data, int tag) {
    if (tag == submitTouched) return event_confirm();
    ZVWindows::ZVOnTouch(data, tag);
}

// The answer comes before perform() returns.
void ZV_UIGiftCard::event_confirm() {
    const std::string code = cleanCode(code_->getText());
    if (code.empty()) return showHint("请输入兑换码");

    const Ref<ZV_UIGiftCard> self(this);
    ZVHTTPRequest request(settings().accountApi + "/v1/payment/redeem_code", this);
    request.setPostData(redeemForm(code));
    request.perform();
}

void ZV_UIGiftCard::httpReturnError(ZVHTTPRequest*, int) {
    showHint("系统出错，请稍后再试");
}

// An answer without "error" is a success, unless it is an error page. A refusal may come with any status.
void ZV_UIGiftCard::didReceiveResponseWithJSON(ZVHTTPRequest* request, Object* json) {
    const int error = numOf(json, "error"), status = request->getResponseCode();
    if (!dictOf(json) || (error == redeemed && status >= firstErrorStatus)) return httpReturnError(request, status);
    show_result(error, textOf(json, "msg"));
}

void ZV_UIGiftCard::show_result(int error, const std::string& message) {
    if (error != redeemed) return showHint(refusalText(error, message));
    submit_->setEnableTouch(false);
    code_->setVisible(false);
    after(this, beforeSuccess, delay_show_success);
}

}  // namespace Zelvan

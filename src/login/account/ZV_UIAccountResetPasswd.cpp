#include "login/account/ZV_UIAccountResetPasswd.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZVTextField.h"
#include "login/account/AccountField.h"

namespace Zelvan {

namespace {
enum Touched { newPasswordTouched = 1, verifyTouched, sendCodeTouched };
constexpr float captionX = 90, fieldX = 260, buttonX = 760;
constexpr float accountY = 430, codeY = 340, passwordY = 250;
}  // namespace

void ZV_UIAccountResetPasswd::loadUIFace() {
    setBackground("ui_existing_user_login", "大框.png");
    setTitle("ui_account_common", "密码找回.png");
    addRow(accountY, "输入账号", "获取验证码", sendCodeTouched);
    scalePanel(this);
}

void ZV_UIAccountResetPasswd::addVerifyItems() {
    addRow(codeY, "输入验证码", "提交验证", verifyTouched);
}

void ZV_UIAccountResetPasswd::addNewPassItems() {
    addRow(passwordY, "输入新密码", "确认修改", newPasswordTouched)->setIsPsw(true);
}

ZVTextField* ZV_UIAccountResetPasswd::addRow(float y, const std::string& caption, const std::string& step, int tag) {
    place(label(caption, 27.3f), {0, 0.4f}, captionX, y, this);
    place(bigButton(step, this, tag), center, buttonX, y, this);
    return addAccountField(this, this, fieldX, y);
}

}  // namespace Zelvan

#include "login/account/ZV_UISysAccountManage.h"

#include "AccountCenter/ZVGameAccountDelegate.h"
#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/ZVTextField.h"
#include "login/account/AccountField.h"
#include "login/menu/SystemTopBar.h"
#include "login/servers/ServerRolePanel.h"

namespace Zelvan {

namespace {
enum Touched { confirmTouched = 1, changeRoleTouched = 10, accountCentreTouched };
constexpr Size listSize(920, 540);
constexpr float formFontSize = 31.5f;

class ZV_UISysAccountManageTopBar : public SystemTopBar {
public:
    ZV_UISysAccountManageTopBar() : SystemTopBar("账号返回.png") {
        setCloseButton("ui_common", "关闭.png");
        tabs_ = {addTab("更换角色", changeRoleTouched), addTab("帐号中心", accountCentreTouched)};
        selectOnly(tabs_, tabs_.front());
    }

    void ZVOnTouch(Object* data, int tag) override {
        if (tag == changeRoleTouched) return goChangeRole();
        if (tag == accountCentreTouched) return goChangePass();
        SystemTopBar::ZVOnTouch(data, tag);
    }

private:
    void goChangeRole() {
        static_cast<ZV_UISysAccountManage*>(getParent())->goChangeRole();
        selectOnly(tabs_, tabs_.front());
    }

    void goChangePass() {
        ZVGameAccountDelegate::_instance()->auth_before_run(&ZV_UISysAccountManageTopBar::update_servers_and_roles,
                                                            this, true);
    }

    void update_servers_and_roles() { ZVGameAccountDelegate::_instance()->show_account_ui(); }

    std::vector<ZVButton*> tabs_;
};

void addConfirmButton(ZVUIBase* form, const std::string& caption) {
    place(bigButton(caption, form, confirmTouched), center, form->getWidth() / 2, 100, form)->setScale(1.3f);
}

class ZV_UISysAccountManageChangePassword : public ZVContentPlaneBase, public ZVKeyBoardSelector {
    void loadUIFace() override {
        place(label("修改密码", formFontSize), center, getWidth() / 2, 484, this);
        for (float y = 384; const char* caption : {"原始密码", "新建密码", "再次输入"}) {
            place(label(caption, formFontSize), centerLeft, 170, y, this);
            addAccountField(this, this, 320, y)->setIsPsw(true);
            y -= 100;
        }
        addConfirmButton(this, "确认");
    }
};

class ZV_UISysAccountManageExit : public ZVContentPlaneBase {
    void loadUIFace() override {
        place(label("退出当前账号，返回登陆界面", formFontSize), center, getWidth() / 2, getHeight() / 2, this);
        addConfirmButton(this, "退出");
    }
};
}  // namespace

ZV_UISysAccountManage::ZV_UISysAccountManage()
    : SystemScreen(autoreleased(new ZV_UISysAccountManageTopBar)),
      changeRole_(ZVContentPlaneBase::object()),
      changePassword_(autoreleased(new ZV_UISysAccountManageChangePassword)),
      exit_(autoreleased(new ZV_UISysAccountManageExit)) {
    for (ZVContentPlaneBase* content : {changeRole_, changePassword_, exit_}) addArea(content);
    servers_ = place(autoreleased(new ServerRolePanel(listSize)), topCenter, changeRole_->getWidth() / 2,
                     changeRole_->getHeight(), changeRole_);
    goChangeRole();
}

void ZV_UISysAccountManage::update(const Servers& servers) {
    servers_->update(servers);
}

void ZV_UISysAccountManage::show(ZVContentPlaneBase* content) {
    for (ZVContentPlaneBase* one : {changeRole_, changePassword_, exit_}) one->setVisible(one == content);
}

}  // namespace Zelvan

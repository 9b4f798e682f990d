#include "login/account/AccountField.h"

#include "UI/Build.h"
#include "UI/text/ZVTextField.h"
#include "UI/widgets/ZVUIBase.h"

namespace Zelvan {

ZVTextField* addAccountField(ZVUIBase* form, ZVKeyBoardSelector* owner, float x, float y) {
    constexpr float margin = 12;
    auto* plate = place(picture("ui_account_common", "账号输入框.png"), centerLeft, x, y, form);
    auto* field = ZVTextField::textFieldWithPlaceHolder(owner, "", "", 20);
    field->setDesignedSize({plate->getWidth() - margin, plate->getHeight()});
    field->setTouchPriority(plate->getTouchPriority() - 1);
    return place(field, centerLeft, margin, plate->getHeight() / 2, plate);
}

}  // namespace Zelvan

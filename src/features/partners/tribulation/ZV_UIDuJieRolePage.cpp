#include "features/partners/tribulation/ZV_UIDuJieRolePage.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/RolePictures.h"
#include "game/items/ZVGoodsConfig.h"

namespace Zelvan {

void ZV_UIDuJieRolePage::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 374}, {"height", 102}, {"bg_x", 126}, {"text_x", 197}, {"icon_sz", 90}});
}

void ZV_UIDuJieRolePage::showRole(Object* role) {
    playerRoleId_ = numOf(role, "player_role_id");
    const int kind = numOf(role, "role_id");
    const float middle = getContentSize().height / 2;
    place(picture("ui_farmland", "药园_人物选择_人物框.png"), center, getFloatConfig("bg_x"), middle, this);
    place(roleHead(kind, getFloatConfig("icon_sz")), center, getFloatConfig("bg_x"), middle, this);

    const bool isPlayer = kind == worldNum(key::player_main_role_id);
    auto* text = place(ZV_UITextSprite::object(), centerLeft, getFloatConfig("text_x"), middle, this);
    text->addText((isPlayer ? worldText(key::player_nickname) : textOf(role, "role_name")) + "\n");
    text->addText(ZVGoodsConfig::jobNameById(numOf(role, "role_job_id")));
    text->addText(formatText("\n等级%d级", numOf(role, "level")));
    text->generate();
}

}  // namespace Zelvan

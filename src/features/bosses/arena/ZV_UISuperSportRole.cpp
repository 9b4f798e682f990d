#include "features/bosses/arena/ZV_UISuperSportRole.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "UI/text/Outlined.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/RolePictures.h"

namespace Zelvan {

ZV_UISuperSportRole::ZV_UISuperSportRole() {
    config();
    initControls();
}

ZV_UISuperSportRole* ZV_UISuperSportRole::object() {
    return autoreleased(new ZV_UISuperSportRole);
}

void ZV_UISuperSportRole::config() {
    ZVButton::config();
    setConstants({{"name_y", -6}, {"name_w", 142}, {"icon_sz", 90}});
}

void ZV_UISuperSportRole::initControls() {
    setFrame("ui_supersport", "竞技场_人物框_正常.png");
    head_ = place(ZVUIBase::object(), center, getWidth() / 2, getHeight() / 2, this);
    name_ = place(ZV_UITextSprite::object(), topCenter, getWidth() / 2, getFloatConfig("name_y"), this);
    name_->setAlignment(ZV_UITextSprite::centre);
}

void ZV_UISuperSportRole::setChallenge(Dictionary* challenger) {
    const int ranking = numOf(challenger, "ranking");
    set(box(ranking), "ranking");

    showRoleHead(head_, numOf(challenger, "main_role_id"), getFloatConfig("icon_sz"));
    const Size corner = head_->getContentSize();
    place(outlinedLabel(formatText("Lv.%d", numOf(challenger, "player_level")), 21, white), topRight, corner.width,
          corner.height, head_);

    name_->addText(textOf(challenger, "player_nick_name") + "\n");
    name_->addText(formatText("排名 %d", ranking));
    name_->generate();
    fitColumn(name_, getFloatConfig("name_w"));
}

}  // namespace Zelvan

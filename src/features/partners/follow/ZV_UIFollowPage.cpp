#include "features/partners/follow/ZV_UIFollowPage.h"

#include "UI/Build.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "game/RolePictures.h"
#include "game/items/ZVGoodsConfig.h"
#include "game/tables/GameRows.h"

namespace Zelvan {

void ZV_UIFollowPage::config() {
    ZVContentPlaneBase::config();
    setConstants({{"width", 371}, {"height", 130}, {"icon_sz", 90}, {"bg_text_s", 20}, {"tick_x", 10}, {"tick_y", 10}});
}

void ZV_UIFollowPage::set_info(Object* role, bool isFollower) {
    removeAllChildren();
    const Size page = getContentSize();
    ZVUIBase* frame = place(picture("ui_farmland", "药园_人物选择_人物框.png"), centerLeft, 0, page.height / 2, this);
    auto* text = place(ZV_UITextSprite::object(), centerLeft, 0, page.height / 2, this);

    if (Dictionary* kind = roleRow(numOf(role, "role_id"))) {
        place(roleHeadBySign(textOf(kind, "sign"), getFloatConfig("icon_sz")), center, frame->getWidth() / 2,
              frame->getHeight() / 2, frame);
        if (isFollower)
            place(picture("ui_follow", "伙伴跟随_绿色小勾.png"), bottomLeft, getFloatConfig("tick_x"),
                  getFloatConfig("tick_y"), frame);
        text->addText(textOf(role, "role_name") + "\n");
        text->addText(ZVGoodsConfig::jobNameById(numOf(role, "job_id")) + "\n");
        text->addText(formatText("等级%d级", numOf(role, "level")));
        text->generate();
    }

    const float gap = getFloatConfig("bg_text_s");
    rowOf({frame, text}, (page.width - frame->getWidth() - gap - text->getWidth()) / 2, gap);
}

}  // namespace Zelvan

#include "features/bosses/realm/Scene_FairyLandBoss_FightTeam.h"

#include "UI/Build.h"
#include "UI/text/FitColumn.h"
#include "UI/text/ZV_UINumber.h"
#include "UI/text/ZV_UITextSprite.h"
#include "core/Text.h"
#include "core/Values.h"
#include "engine/objects/Dictionary.h"
#include "features/bosses/raid/Damage.h"
#include "features/bosses/realm/ZVScene_FairyLandBoss.h"
#include "scene/SceneAccess.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr const char* sheet = "ui_fairyland_boss";
constexpr Point markAnchor(0.5f, 0.6f);
constexpr float infoDrop = 15;  // the text ends with an empty line

int perMille(long long hurt, long long health) {
    return health > 0 ? std::max(clampedInt(double(hurt) * 1000 / double(health) + 0.5), 0) : 0;
}
}  // namespace

Scene_FairyLandBoss_FightTeam::Scene_FairyLandBoss_FightTeam() {
    Scene_FairyLandBoss_FightTeam::config();
    Scene_FairyLandBoss_FightTeam::initControls();
}

Scene_FairyLandBoss_FightTeam* Scene_FairyLandBoss_FightTeam::object() {
    return autoreleased(new Scene_FairyLandBoss_FightTeam);
}

void Scene_FairyLandBoss_FightTeam::config() {
    setConstants({{"damage_bg_y", 6}, {"damage_des_x", 12}});
}

void Scene_FairyLandBoss_FightTeam::initControls() {
    setBackground(sheet, "st_team_bg.png");
    const Size face = getContentSize();
    const float middle = face.width / 2;
    ZVUIBase* plate =
        place(picture(sheet, "st_percent_bg.png"), topCenter, middle, -getFloatConfig("damage_bg_y"), this);
    const float y = plate->getHeight() / 2;
    place(picture(sheet, "st_damage_des.png"), centerLeft, getFloatConfig("damage_des_x"), y, plate);
    place(picture(sheet, "st_percent_symbol.png"), centerLeft, middle, y, plate);
    share_ = place(ZV_UINumber::object(), centerRight, middle, y, plate);
    share_->useStDamageRes();
    share_->setNumber(0);

    leadMark_ = place(picture(sheet, "st_leaditem.png"), markAnchor, 0, face.height, this);
    show_lead(false);
    info_ = place(richText("-"), center, middle, face.height / 2, this);
}

void Scene_FairyLandBoss_FightTeam::refresh_current_info(Dictionary* server) {
    info_->removeAllText();
    info_->addText(textOf(server, "server_name") + "\n", orange);
    info_->addText(formatText("人数: %d人", numOf(server, "total_player_number")));
    info_->addText("\n");
    info_->generate();
    fitColumn(info_, getContentSize().width);
    info_->setY(getContentSize().height / 2 - infoDrop);

    const auto* scene = sceneOf<ZVScene_FairyLandBoss>();
    share_->setNumber(perMille(numOf<long long>(server, "total_hurt_value"), scene ? scene->boss_max_health() : 0));
}

}  // namespace Zelvan

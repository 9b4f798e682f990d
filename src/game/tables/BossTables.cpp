/*
 * Answers a boss's name and picture sheet from one fixed table, and rescales a boss sprite by the
 * ratio between two picture sizes.
 */
#include "game/tables/BossTables.h"

#include "UI/widgets/SheetFrame.h"
#include "core/Values.h"
#include "engine/drawing/SpriteFrame.h"
#include "engine/nodes/Node.h"

namespace Zelvan::RealmBoss {

namespace {
struct Boss {
    const char *name = "", *plist = "";
};
// The empty entry holds place 0, so the named bosses start at order 1.
constexpr Boss bosses[] = {{}, {"九婴", "boss_BossJiuYing"}, {"暴怒九婴", "boss_BossBaoNuJiuYing"}};

Size sizeOf(const char* sheet, const char* name) {
    const SpriteFrame* frame = sheetFrame(sheet, name);
    // A frame that isn't there counts as an empty size, which change_scale_big() takes as a sign
    // to do nothing.
    return frame ? frame->getUntrimmedSize() : Size();
}
}  // namespace

std::string boss_name_by_id(int order) {
    return itemAt(bosses, order).name;
}

std::string boss_plist_by_id(int order) {
    return itemAt(bosses, order).plist;
}

float change_scale_big(bool big, Node* sprite) {
    const Size idle = sizeOf("png_res_怪物_九婴_待机", "png_output_png_res_怪物_九婴_待机_0.png");
    const Size attack = sizeOf("png_res_怪物_九婴_攻击_0", "png_output_png_res_怪物_九婴_攻击_0.png");
    // One zero among the four sides makes the product 0, so this single test guards both divisions
    // below.
    if (!sprite || idle.width * idle.height * attack.width * attack.height == 0) return 1;
    const float wider = attack.width / idle.width, higher = attack.height / idle.height;
    const float scale = sprite->getScaleX();
    sprite->setScaleX(big ? scale * wider : scale / wider);
    sprite->setScaleY(big ? scale * higher : scale / higher);
    return higher;
}

}  // namespace Zelvan::RealmBoss

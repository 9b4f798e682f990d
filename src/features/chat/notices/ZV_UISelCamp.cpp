#include "features/chat/notices/ZV_UISelCamp.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/PlaceAt.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "core/ZVWorld.h"
#include "protocol/Module_Player.h"

namespace Zelvan {

namespace {
enum Camp { shushan = 3, kunlun = 4 };
enum { kunlunTouched = 10, shushanTouched = 11 };
}  // namespace

void ZV_UISelCamp::config() {
    ZVWindows::config();
    setConstants({{"kunlun_x", 191}, {"kunlun_y", 94}, {"shushan_x", 534}, {"shushan_y", 94}});
    setConstants({{"close_w", 0}, {"close_h", 0}});
}

void ZV_UISelCamp::loadUIFace() {
    setBackground("ui_camp", "阵营选择.png");
    placeAt(bigButton("加入昆仑", this, kunlunTouched, box<int>(kunlun)), center, "kunlun", this);
    placeAt(bigButton("加入蜀山", this, shushanTouched, box<int>(shushan)), center, "shushan", this);
    scalePanel(this);
}

void ZV_UISelCamp::ZVOnTouch(Object* data, int tag) {
    if (tag == kunlunTouched || tag == shushanTouched) event_click(numOf(data));
}

void ZV_UISelCamp::event_click(int camp) {
    if (Module_Player::_instance()->sendSet_player_camp(box(camp)))
        world()->set(box(camp), key::selcamp_player_cmp_id);  // the answer doesn't name it
}

}  // namespace Zelvan

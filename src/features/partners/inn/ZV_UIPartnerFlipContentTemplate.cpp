#include "features/partners/inn/ZV_UIPartnerFlipContentTemplate.h"

#include "UI/Build.h"
#include "core/Values.h"
#include "features/partners/inn/ZV_UIPartnerPanel.h"
#include "features/partners/inn/ZV_UIPartners.h"

namespace Zelvan {

namespace {
constexpr Size pageSize(920, 450);
constexpr float pageY = 76, gap = 14;
}  // namespace

void ZV_UIPartnerFlipContentTemplate::loadUIFace() {
    setContentSize(pageSize);
    setPosition(0, pageY);
}

void ZV_UIPartnerFlipContentTemplate::updatePartnerList(std::span<const Ref<Object>> partners) {
    removeAllChildren();
    for (float x = gap; const Ref<Object>& partner : partners) {
        auto* card = place(autoreleased(new ZV_UIPartnerPanel), bottomLeft, x, 0, this);
        card->updateParterInfo(partner.get());
        if (memberOf(partner.get(), ZV_UIPartners::joinedMark)) card->showInvited();
        x += card->getWidth() + gap;
    }
    if (partners.empty()) place(label("目前还没有伙伴可以招募"), center, pageSize.width / 2, pageSize.height / 2, this);
}

}  // namespace Zelvan

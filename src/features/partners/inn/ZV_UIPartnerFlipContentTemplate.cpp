#include "features/partners/inn/ZV_UIPartnerFlipContentTemplate.h"

#include "UI/Build.h"
#include "features/partners/inn/ZV_UIPartnerPanel.h"

#include <utility>

namespace Zelvan {

namespace {
constexpr Size pageSize(920, 450);
constexpr float pageY = 76, gap = 14;
}  // namespace

void ZV_UIPartnerFlipContentTemplate::loadUIFace() {
    setContentSize(pageSize);
    setPosition(0, pageY);
    for (int i = 0; i < ParterPerPage(); ++i) {
        auto* card = autoreleased(new ZV_UIPartnerPanel);
        cards_.push_back(place(card, bottomLeft, float(i) * (card->getWidth() + gap) + gap, 0, this));
    }
}

void ZV_UIPartnerFlipContentTemplate::updatePartnerList(std::span<const Ref<Object>> partners) {
    if (std::exchange(filled_, true)) return;
    for (std::size_t i = 0; i < partners.size() && i < cards_.size(); ++i)
        cards_[i]->updateParterInfo(partners[i].get());
    if (partners.empty()) place(label("目前还没有伙伴可以招募"), center, pageSize.width / 2, pageSize.height / 2, this);
}

}  // namespace Zelvan

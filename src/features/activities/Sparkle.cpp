#include "features/activities/Sparkle.h"

#include "UI/widgets/ZVUIBase.h"
#include "core/Values.h"
#include "core/nodes/ZVParticleAround.h"

namespace Zelvan {

void setSparkle(ZVUIBase* widget, bool on, Sparkle kind, const Point& inset) {
    if (!widget || boolOf(widget->get("already_show_particle")) == on) return;
    widget->set(box(on), "already_show_particle");
    if (!on) return ZVParticleAround::removeParticleAround(widget);

    const Size size = widget->getContentSize();
    switch (kind) {
        case Sparkle::ring: return ZVParticleAround::addRoundCircle(widget, inset.x, inset.y);
        case Sparkle::topAndBottom: return ZVParticleAround::addTopBottomLineCircle(widget, inset.x, inset.y);
        case Sparkle::box:
            return ZVParticleAround::addBoxedCircle(widget, {size.width / 2, size.height / 2},
                                                    {size.width - 2 * inset.x, size.height - 2 * inset.y});
    }
}

}  // namespace Zelvan

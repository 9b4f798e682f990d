#include "UI/text/ZV_UILink.h"

#include "core/Text.h"
#include "core/java/ZVJniCommon.h"
#include "engine/actions/CallAction.h"

namespace Zelvan {

ZV_UILink::ZV_UILink() {
    setKind(kind);
    setEnableTouch(true);
}

ZV_UILink::~ZV_UILink() = default;

ZV_UILink* ZV_UILink::object() {
    return autoreleased(new ZV_UILink);
}

void ZV_UILink::setBlock(CallAction* block) {
    block_ = block;
}

bool ZV_UILink::touchBegan(Touch* touch) {
    placeAtTouch_ = toWorld(Point());
    return ZV_UITextSprite::touchBegan(touch);
}

void ZV_UILink::touchEnded(Touch*) {
    constexpr float scrolled = 20;  // the finger has moved the list in which the link stands
    if ((toWorld(Point()) - placeAtTouch_).length() > scrolled) return;
    if (const Ref<CallAction> block = block_) return block->execute();
    if (isWebAddress(url_)) ZVJniCommon::WebViewOpenExtUrl(url_);
}

}  // namespace Zelvan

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

void ZV_UILink::touchEnded(Touch*) {
    if (const Ref<CallAction> block = block_) return block->execute();
    if (isWebAddress(url_)) ZVJniCommon::WebViewOpenExtUrl(url_);
}

}  // namespace Zelvan

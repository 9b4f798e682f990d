#include "UI/panels/ZVContentPlaneBase.h"

#include "UI/Layers.h"
#include "UI/controls/WaitingSign.h"
#include "UI/widgets/SheetFrame.h"
#include "engine/actions/Delay.h"
#include "engine/drawing/Draw.h"
#include "engine/drawing/Texture.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr Color4 bareGround(8, 20, 28, 240);

// Until its picture has come from the server, the texts below don't shine through those that stand on it.
class Background : public ZVUIBase {
    void draw() override {
        if (getTexture() && getTexture()->getSize().width == 0) Draw::rect(Rect({}, getContentSize()), bareGround);
        ZVUIBase::draw();
    }
};
}  // namespace

ZVContentPlaneBase::ZVContentPlaneBase() = default;

ZVContentPlaneBase::~ZVContentPlaneBase() {
    for (const auto& content : contents_) content->removeFromParent();
}

ZVContentPlaneBase* ZVContentPlaneBase::object() {
    return autoreleased(new ZVContentPlaneBase);
}

ZVUIBase* ZVContentPlaneBase::createBackground(const std::string& sheet, const std::string& frame) {
    auto* background = autoreleased(new Background);
    if (!background->init(sheetFrame(sheet, frame))) return nullptr;
    background->setAnchorPoint({});
    return background;
}

ZVUIBase* ZVContentPlaneBase::setBackground(const std::string& sheet, const std::string& frame) {
    ZVUIBase* background = createBackground(sheet, frame);
    if (!background) return nullptr;
    addChild(background, layer::background);
    setContentSize(background->getContentSize());
    return background;
}

void ZVContentPlaneBase::visit() {
    WaitingSign::update(this, waitingSign_, heard_.empty() && isComing(this));
    ZVUIBase::visit();
}

void ZVContentPlaneBase::addContent(ZVContentPlaneBase* panel, int zOrder) {
    if (!panel) return;
    panel->loadUIFace();
    contents_.emplace_back(panel);
    addChild(panel, zOrder);
}

void ZVContentPlaneBase::delContent(ZVContentPlaneBase* panel) {
    const Ref<ZVContentPlaneBase> held(panel);
    std::erase(contents_, held);
    if (panel) panel->removeFromParent();
}

ZVContentPlaneBase* ZVContentPlaneBase::getContent(int type) const {
    const auto content = std::find_if(contents_.begin(), contents_.end(),
                                      [type](const auto& panel) { return panel->getUIType() == type; });
    return content == contents_.end() ? nullptr : content->get();
}

void ZVContentPlaneBase::asyncProcessDispatch(int type, Dictionary* reply, AsyncDataTag_ tag) {
    if (type == uiType_) return asyncProcessData(reply, tag);
    if (const Ref<ZVContentPlaneBase> content{getContent(type)}) content->asyncProcessDispatch(type, reply, tag);
}

IntervalAction* ZVContentPlaneBase::appearAnimate(UIAnimateTag_) {
    setPosition({});
    return Delay::create(0);
}

IntervalAction* ZVContentPlaneBase::disappearAnimate(UIAnimateTag_) {
    return Delay::create(0);
}

}  // namespace Zelvan

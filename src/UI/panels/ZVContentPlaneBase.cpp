#include "UI/panels/ZVContentPlaneBase.h"

#include "UI/Layers.h"
#include "UI/controls/WaitingSign.h"
#include "UI/widgets/SheetFrame.h"
#include "engine/actions/Delay.h"
#include "protocol/Requests.h"

#include <algorithm>

namespace Zelvan {

ZVContentPlaneBase::ZVContentPlaneBase() = default;

ZVContentPlaneBase::~ZVContentPlaneBase() {
    for (const auto& content : contents_) content->removeFromParent();
}

ZVContentPlaneBase* ZVContentPlaneBase::object() {
    return autoreleased(new ZVContentPlaneBase);
}

ZVUIBase* ZVContentPlaneBase::createBackground(const std::string& sheet, const std::string& frame) {
    ZVUIBase* background = createWithSpriteFrame(sheetFrame(sheet, frame));
    if (background) background->setAnchorPoint({});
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
    WaitingSign::update(this, waitingSign_, awaitsFirstAnswer(this));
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

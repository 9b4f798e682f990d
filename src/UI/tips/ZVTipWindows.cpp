#include "UI/tips/ZVTipWindows.h"

#include "UI/Panels.h"
#include "UI/Registry.h"
#include "UI/panels/ZVUIController.h"
#include "UI/panels/ZV_DLG_INFO.h"
#include "UI/widgets/SheetFrame.h"
#include "core/Values.h"
#include "engine/actions/Delay.h"
#include "engine/nodes/Director.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr char sheet[] = "ui_common";
enum Tile { topLeft, bottomLeft, topRight, bottomRight, left, right, top, bottom, fill, tiles };

constexpr struct {
    const char* frame;
    Point place;  // a share of the window, and the tile's anchor
} frame[tiles] = {
    {"win_左上角.png", {0, 1}},  {"win_左下角.png", {0, 0}},  {"win_右上角.png", {1, 1}},
    {"win_右下角.png", {1, 0}},  {"win_左边.png", {0, 0.5f}}, {"win_右边.png", {1, 0.5f}},
    {"win_上边.png", {0.5f, 1}}, {"win_下边.png", {0.5f, 0}}, {"win_填充色.png", {0.5f, 0.5f}},
};

// What stands in the middle of a side fills it; a tile without a size can't.
float stretched(float room, float size) {
    return size > 0 ? std::max(room, 0.0f) / size : 1;
}
}  // namespace

void ZVTipWindows::setDialogInfo(ZV_DLG_INFO* info) {
    if (!info || !isPanelRegistered(info->getUIType())) return;
    delContent(shown_);
    shown_ = nullptr;
    contentType_ = info->getUIType();
    template_ = Ref<ZVContentPlaneBase>::adopt(ZVUIController::getUIPlane(contentType_));
    Object* data = info->getAppendData();
    if (!data || !template_) return;
    template_->set(data, "template_data");
    setPosition(numOf<float>(data, "x"), numOf<float>(data, "y"));
}

void ZVTipWindows::loadUIFace() {
    for (ZVUIBase* tile : tiles_) tile->removeFromParent();
    tiles_.clear();
    for (const auto& [name, place] : frame) {
        ZVUIBase* tile = createWithSpriteFrame(sheetFrame(sheet, name));
        if (!tile) continue;
        tile->setAnchorPoint(place);
        tile->setVisible(false);
        addChild(tile);
        tiles_.push_back(tile);
    }
}

IntervalAction* ZVTipWindows::appearAnimate(UIAnimateTag_) {
    return Delay::create(0);
}

void ZVTipWindows::appearDidFinish() {
    if (template_) {
        shown_ = template_.get();
        shown_->setAnchorPoint({});
        addContent(shown_, 0);
        setContentSize(shown_->getSize());
        renderTiles();
        template_ = nullptr;
    }
    // An empty frame would only keep all touches from the game.
    if (!shown_ && openController()) return openController()->doClose(this, false, 0);
    if (getPosition() == Point()) {
        const Size window = Director::getWindowSize();
        setAnchorPoint({0.5f, 0.5f});
        setPosition(window.width / 2, window.height / 2);
    } else {
        fixedPosition(getPosition());
    }
}

void ZVTipWindows::askServer() {
    if (auto* asking = dynamic_cast<AsksServer*>(shown_)) asking->askServer();
}

void ZVTipWindows::renderTiles() {
    if (tiles_.size() != tiles) return;  // nine make a frame
    const Size whole = getContentSize();
    const auto sizeOf = [this](Tile tile) { return tiles_[tile]->getContentSize(); };
    const Size edge(whole.width - sizeOf(bottomLeft).width - sizeOf(bottomRight).width,
                    whole.height - sizeOf(topLeft).height - sizeOf(bottomLeft).height);
    const Size middle(whole.width - sizeOf(left).width - sizeOf(right).width,
                      whole.height - sizeOf(top).height - sizeOf(bottom).height);
    for (int i = 0; i < tiles; ++i) {
        ZVUIBase* tile = tiles_[std::size_t(i)];
        const Point& place = frame[i].place;
        const Size size = tile->getContentSize(), room = i == fill ? middle : edge;
        tile->setScaleX(place.x == 0.5f ? stretched(room.width, size.width) : 1);
        tile->setScaleY(place.y == 0.5f ? stretched(room.height, size.height) : 1);
        tile->setPosition(whole.width * place.x, whole.height * place.y);
        tile->setVisible(true);
    }
    tiles_[fill]->setZOrder(-1);
}

void ZVTipWindows::fixedPosition(const Point& point) {
    const Size size = getSize(), window = Director::getWindowSize();
    Point corner = point;
    if (window.width < corner.x + size.width) corner.x = window.width - size.width;
    if (corner.y < size.height) corner.y = size.height + 5;
    setAnchorPoint({0, 1});
    setPosition(corner);
}

}  // namespace Zelvan

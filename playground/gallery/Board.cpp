#include "playground/gallery/Board.h"

#include "UI/Build.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/tabs/ZV_UITopNavBarEx.h"
#include "UI/tips/ZVTipTemplate.h"
#include "engine/text/Label.h"
#include "playground/gallery/GalleryWindow.h"
#include "playground/gallery/Sections.h"
#include "scene/guide/ZVGuide.h"

#include <algorithm>

namespace Zelvan {

namespace {
constexpr float gap = 10;

class TopBar : public ZV_UITopNavBarEx {
public:
    TopBar() {
        setLeftButton("z21_ui_role", "导航_人物.png");
        setCloseButton("z21_ui_role", "导航_关闭.png");
        addNavCell("ui_common", "元宝.png", "元宝", "1200", 1);
        addNavCell("ui_common", "铜钱.png", "铜钱", "1234567", 2);
        addNavCell("", "", "声望", "9000000", 3);
    }
    void onTouchClose(void*) override { pushPanel(GalleryWindow::type); }
};
}  // namespace

void Board::loadUIFace() {
    const Size screen = getVirtualContentSize();
    setAnchorPoint({});
    setContentSize(screen);
    auto bar = make<TopBar>();
    addChild(bar.get());

    // A wide screen leaves room for the windows in the middle, on a narrow one the columns shrink.
    const float top = screen.height - bar->getHeight() - gap;
    const float column = std::min(sectionWidth, (screen.width - 5 * gap) / 4);
    const auto put = [&](ZVContentPlaneBase* section, const Point& anchor, float x) {
        addContent(section);
        section->setScale(column / sectionWidth);
        section->setAnchorPoint(anchor);
        section->setPosition(x, top);
    };
    put(buttonSection(), topLeft, gap);
    put(listSection(), topLeft, 2 * gap + column);
    put(cellSection(), topRight, screen.width - 2 * gap - column);
    put(textSection(), topRight, screen.width - gap);
    place(label("窗口再次打开：右上角的叉", 21, colourOf(0x8A96A0)), center, screen.width / 2, 148, this);

    // Hints open in the middle, above everything; this one stays below the windows.
    auto* hint = ZVTipTemplate::object();
    hint->setContentSize({600, 190});
    hint->setEnableTouch(false);
    place(hint, bottomCenter, screen.width / 2, 4, this);
    hint->showText("强化成功，攻击<c:G>+12</c>", ZVTipTemplate::success, 9);
    hint->setScale(0.66f);
    scalePanel(this);
}

void Board::appearDidFinish() {
    pushPanel(GalleryWindow::type);
    showNotice("亲爱的玩家，<c:Y>今晚八点</c>世界首领降临，请提前做好准备。");
    ZVGuide::_instance()->bindSalt("点击关闭");
}

}  // namespace Zelvan

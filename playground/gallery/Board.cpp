#include "playground/gallery/Board.h"

#include "UI/Build.h"
#include "UI/Panels.h"
#include "UI/ZVGuide.h"
#include "UI/ZV_UITopNavBarEx.h"
#include "playground/gallery/GalleryWindow.h"
#include "playground/gallery/Sections.h"

namespace Zelvan {

namespace {
constexpr float gap = 10;

class TopBar : public ZV_UITopNavBarEx {
public:
    TopBar() {
        setLeftButton("head_1", "png_output_head_1.png");
        setCloseButton("z21_ui_role", "导航_关闭.png");
        addNavCell("", "", "元宝", "1200", 1);
        addNavCell("", "", "铜钱", "1234567", 2);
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

    const float top = screen.height - bar->getHeight() - gap;
    const auto put = [&](ZVContentPlaneBase* section, const Point& anchor, float x) {
        addContent(section);
        section->setAnchorPoint(anchor);
        section->setPosition(x, top);
    };
    put(buttonSection(), topLeft, gap);
    put(listSection(), topLeft, 2 * gap + sectionWidth);
    put(cellSection(), topRight, screen.width - 2 * gap - sectionWidth);
    put(textSection(), topRight, screen.width - gap);
    scalePanel(this);
}

void Board::appearDidFinish() {
    pushPanel(GalleryWindow::type);
}

}  // namespace Zelvan

#include "playground/gallery/GalleryWindow.h"

#include "UI/Build.h"
#include "UI/ContentTypes.h"
#include "UI/Hints.h"
#include "UI/Panels.h"
#include "UI/controls/ZVButton.h"
#include "scene/guide/ZV_FunctionTipWnd.h"

namespace Zelvan {

namespace {
enum Touched { hint = 1, success, notice, function, another };
constexpr struct {
    const char* caption;
    Touched tag;
} buttons[] = {{"提示", hint}, {"成功", success}, {"公告", notice}, {"新功能", function}, {"再开一个", another}};
}  // namespace

void GalleryWindow::loadUIFace() {
    setBackground("ui_windows_600_390", "windows_600_390.png");
    setWndTitle("ui_common", "控件展示_标题.png");
    std::vector<Node*> row;
    for (const auto& [caption, tag] : buttons)
        row.push_back(place<Node>(smallButton(caption, this, tag), centerLeft, 0, 42, this));
    rowOf(row, 30, 10);
    scalePanel(this);
}

void GalleryWindow::ZVOnTouch(Object* data, int tag) {
    switch (tag) {
        case hint: return showHint("元宝不足");
        case success: return showHint("强化成功，攻击<c:G>+12</c>", 3);
        case notice: return showNotice("亲爱的玩家，<c:Y>今晚八点</c>开启世界首领，请提前做好准备。");
        case function: return pushPanel<ZV_FunctionTipWnd>(panel::functionTipWnd)->setTipImage("功能引导_布阵拖拽");
        case another: return (void)pushPanel(type);
        default: ZVWindows::ZVOnTouch(data, tag);
    }
}

}  // namespace Zelvan

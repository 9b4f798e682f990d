#include "features/chat/notices/NoticeWindow.h"

#include "UI/Build.h"
#include "UI/Layers.h"

namespace Zelvan {

void NoticeWindow::config() {
    ZVWindows::config();
    setConstants({{"ok_y", 59}, {"bg_y", 99}, {"title_text_y", 504}});
}

void NoticeWindow::addFrame(const char* titleSheet, const char* titleFrame, const std::string& headline) {
    setBackground("ui_windows_941_626", "windows_941_626.png");
    setTitle(titleSheet, titleFrame);
    const float middle = getContentSize().width / 2;
    place(picture("ui_notifyboard", "更新公告_背景.png"), bottomCenter, middle, getFloatConfig("bg_y"), this,
          layer::background);
    place(label(headline), center, middle, getFloatConfig("title_text_y"), this);
}

}  // namespace Zelvan

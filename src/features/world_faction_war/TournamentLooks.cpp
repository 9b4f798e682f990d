#include "features/world_faction_war/TournamentLooks.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/panels/ZVWindows.h"
#include "UI/text/ZV_UITextSprite.h"

namespace Zelvan {

namespace {
void buildDialog(ZVWindows* window, const char* paper, const char* title) {
    window->setBackground(dialogSheet, paper);
    window->setTitle(tournamentSheet, title);
    ZVButton* close = window->getCloseButton();
    close->setFrame(tournamentSheet, "雄霸天下_关闭按钮_默认.png", "雄霸天下_关闭按钮_按下.png");
    growTouchArea(close, 3);
}
}  // namespace

void buildWideDialog(ZVWindows* window, const char* title) {
    window->setConstants({{"title_y", 64}, {"close_y", 93}});
    buildDialog(window, "雄霸天下_对话框_790_431.png", title);
}

void buildTallDialog(ZVWindows* window, const char* title) {
    window->setConstants({{"title_y", 72}, {"close_y", 113}});
    buildDialog(window, "雄霸天下_对话框_600_566.png", title);
}

ZV_UITextSprite* inkText(const std::string& text, float size) {
    ZV_UITextSprite* sprite = ZV_UITextSprite::object();
    sprite->addText(text, inkColour, size);
    sprite->generate();
    return sprite;
}

}  // namespace Zelvan

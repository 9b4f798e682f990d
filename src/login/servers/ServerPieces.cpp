#include "login/servers/ServerPieces.h"

#include "UI/Build.h"
#include "UI/panels/ZVContentPlaneBase.h"
#include "engine/text/Label.h"

namespace Zelvan {

ZVContentPlaneBase* createTitleWithText(const std::string& text, float width, float height) {
    ZVContentPlaneBase* title = ZVContentPlaneBase::object();
    title->setContentSize({width, height});
    const Label* words = place(label(text, 24), center, width / 2, height / 2, title);
    for (const Point& end : {centerLeft, centerRight}) {
        auto* rule = place(picture("ui_syssetting_common", "服务器选择线.png"), end, end.x * width, height / 2, title);
        fitNode(rule, (width - words->getContentSize().width) / 2, rule->getHeight());
    }
    return title;
}

}  // namespace Zelvan

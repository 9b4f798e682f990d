#include "login/servers/ServerListPanel.h"

#include "UI/Build.h"
#include "UI/controls/ZVButton.h"
#include "UI/text/FitColumn.h"
#include "core/Values.h"
#include "login/servers/ServerChoice.h"
#include "login/servers/ServerPieces.h"

namespace Zelvan {

namespace {
using serverGrid::rowHeight;
constexpr char sheet[] = "ui_select_role";
constexpr float titleBand = 80, titleHeight = 60, margin = 20, captionMargin = 10;
}  // namespace

ServerListPanel::ServerListPanel() {
    ServerListPanel::config();
    setContentSize({serverGrid::width, 140});
}

void ServerListPanel::config() {
    setConstants({{"line_ref_width", 827}});
}

float ServerListPanel::updateOtherServerList(const ServerChoice& choice, float roleListHeight) {
    removeAllChildren();
    const Servers others = choice.others();
    const float height = float(serverGrid::rowsFor(int(others.size()))) * rowHeight + titleBand + margin;
    setHeight(height);
    place(createTitleWithText("所有服务器", getFloatConfig("line_ref_width"), titleHeight), topCenter,
          serverGrid::width / 2, height, this);
    for (int i = 0; const auto& server : others) {
        addServerButton(server.get(), false, i, height - titleBand - float(i / serverGrid::columns) * rowHeight);
        ++i;
    }

    const float rolesTop = height + roleListHeight;
    for (int i = 0; const auto& server : choice.recent())
        addServerButton(server.get(), false, i++, rolesTop - rowHeight / 2 - titleHeight);
    if (!choice.newest().empty()) addServerButton(choice.newest().front().get(), true, 0, rolesTop + rowHeight / 2);
    return rolesTop + rowHeight + margin;
}

void ServerListPanel::addServerButton(Object* server, bool isRecommended, int column, float y) {
    Object* id = box(textOf(server, "server_id"));
    ZVButton* button = isRecommended ? pictureButton(sheet, "推荐服务器.png", "推荐服务器发光.png", this, 0, id)
                                     : pictureButton(sheet, "服务器框.png", "服务器框按下发光.png", this, 0, id);
    button->setString(serverCaption(server), 21);
    button->setNeedsReading();  // where he has no role, a touch leaves the game for a new one
    fitColumn(button->getString(), button->getWidth() - 2 * captionMargin);
    place(button, center, serverGrid::columnMiddle(column), y, this);
}

void ServerListPanel::ZVOnTouch(Object* data, int) {
    if (touched_) touched_(textOf(data));
}

}  // namespace Zelvan

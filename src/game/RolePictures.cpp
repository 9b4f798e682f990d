#include "game/RolePictures.h"

#include "UI/Build.h"
#include "UI/widgets/ZVUIBase.h"
#include "core/Values.h"
#include "core/WorldKeys.h"
#include "game/tables/GameRows.h"
#include "scene/SceneAccess.h"
#include "scene/figures/ZVRoleHelper.h"
#include "scene/figures/ZVRoleSprite.h"

#include <algorithm>
#include <cctype>

namespace Zelvan {

namespace {
ZVUIBase* squarePicture(const std::string& name, float size) {
    ZVUIBase* head = name.empty() ? nullptr : ZVUIBase::createWithSpriteFrame(pictureFrame(name));
    fitNode(head, size, size);
    return head;
}

// Signs come from the server, and go into the name of a file.
bool isSign(const std::string& text) {
    return !text.empty() && std::ranges::all_of(text, [](unsigned char c) { return std::isalnum(c) || c == '_'; });
}

std::string figureFile(int playerRoleId, int roleId) {
    if (playerRoleId != 0 && playerRoleId == worldNum(key::main_player_role_id)) return mainLook().plist;
    const std::string sign = textOf(roleRow(roleId), "sign");
    return sign.empty() ? "" : "role_" + sign;
}
}  // namespace

ZVUIBase* roleHead(int roleId, float size, bool grey) {
    ZVUIBase* head = squarePicture(textOf(roleRow(roleId), "head"), size);
    if (head && grey) head->setGrayscale(true);
    return head;
}

ZVUIBase* roleHeadBySign(const std::string& sign, float size) {
    return isSign(sign) ? squarePicture("头像_" + sign, size) : nullptr;
}

void showRoleHead(ZVUIBase* head, int roleId, float size) {
    const std::string name = textOf(roleRow(roleId), "head");
    if (!head || name.empty()) return;
    head->set_frame(name, onlyFrameOf(name));
    fitNode(head, size, size);
}

ZVRoleSprite* roleFigure(int playerRoleId, int roleId) {
    const std::string file = figureFile(playerRoleId, roleId);
    if (file.empty()) return nullptr;
    ZVRoleSprite* figure = ZVRoleHelper::getRole("", file);
    figure->setSymbol("shadow", underFeet, false);
    figure->setStand(true);
    return figure;
}

}  // namespace Zelvan

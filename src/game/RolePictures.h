// Players and partners as panels show them. Null where there is no such role or picture.
#pragma once

#include <string>

namespace Zelvan {

class ZVRoleSprite;
class ZVUIBase;

// Heads, scaled to a square of this size: the one that the table of roles names, or "头像_<sign>".
ZVUIBase* roleHead(int roleId, float size, bool grey = false);
ZVUIBase* roleHeadBySign(const std::string& sign, float size);
// The first kind in a widget that stands already. It keeps its picture when there is no such role.
void showRoleHead(ZVUIBase* head, int roleId, float size);

// Standing on its shadow; the main role as it looks in the town.
ZVRoleSprite* roleFigure(int playerRoleId, int roleId);

}  // namespace Zelvan

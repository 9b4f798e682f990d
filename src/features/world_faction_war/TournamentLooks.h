// What the tournament's windows have in common: a sheet of paper with black texts, a title and a close button.
#pragma once

#include "core/Names.h"
#include "engine/geometry/Color3.h"

#include <string>

namespace Zelvan {

class ZVWindows;
class ZV_UITextSprite;

inline constexpr char tournamentSheet[] = "ui_world_faction_war", dialogSheet[] = "ui_world_faction_war_dialog";
inline constexpr Color3 inkColour(0, 0, 0);

// They give the window its size, and its constants "title_y" and "close_y". The title is a frame of tournamentSheet.
void buildWideDialog(ZVWindows* window, const char* title);
void buildTallDialog(ZVWindows* window, const char* title);

ZV_UITextSprite* inkText(const std::string& text, float size = 21);  // drawn already, and without markup

}  // namespace Zelvan

// The property lists by which the game finds a figure's frames.
#pragma once

#include "playground/art/PictureList.h"

#include <map>
#include <string>

// Their texts by file name: the action file, and the index of what a battle fetches ahead.
std::map<std::string, std::string> actionFilesOf(const Picture& figure);

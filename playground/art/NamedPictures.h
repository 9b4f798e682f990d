// Finds the pictures that a source file names, by sheet.
#pragma once

#include <map>
#include <set>
#include <string>

using NamedPictures = std::map<std::string, std::set<std::string>>;

// A frame belongs to the sheet named last before it, by the sheet's own name or by a constant of the file. "%d" stands
// for the ten digits, and frame + "_sel.png" is found when the frame's text stands in the same file.
NamedPictures picturesNamedIn(const std::string& code);

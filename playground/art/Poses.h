// What figures can do: each pose is a sheet of frames, and serves one or more actions of the action file.
#pragma once

#include "playground/art/PictureList.h"

#include <string>
#include <vector>

struct Pose {
    std::string name;
    int frames;
    double seconds;
    std::vector<std::string> actions;
    double widthShare = 1;  // of the figure's frame: in a town the whole frame takes touches, so it is kept tight
};

const std::vector<Pose>& posesOf(const Picture& figure);
double widthShareOf(const Picture& posed);
int widthOf(const Picture& figure, const Pose& pose);
std::string sheetOf(const Picture& figure, const Pose& pose);

constexpr double groundLine = 0.92;  // where a figure's feet are, as a share of its frame from the top
constexpr double deckLine = 0.4;     // where its rider stands on a cloud or a blade

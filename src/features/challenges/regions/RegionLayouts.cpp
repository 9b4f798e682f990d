#include "features/challenges/regions/RegionLayouts.h"

namespace Zelvan {

namespace {
constexpr auto right = RegionLayout::rightwards, left = RegionLayout::leftwards;
constexpr auto down = RegionLayout::downwards, up = RegionLayout::upwards;

// The first realm has winding lines and buttons of many sizes.
constexpr RegionLayout firstRealm = {
    .resourceName = "houtu",
    .levels = {{{125, 325},
                {165, 120},
                {313, 218},
                {285, 447},
                {457, 363},
                {460, 147},
                {587, 237},
                {789, 176},
                {798, 400},
                {660, 440}}},
    .passLabels =
        {{{74, 74}, {75, 30}, {127, 13}, {65, 13}, {59, 14}, {78, 14}, {115, 14}, {77, 14}, {81, 18}, {96, 14}}},
    .edges =
        {{{134, 227}, {240, 166}, {274, 333}, {354, 346}, {431, 234}, {547, 149}, {681, 171}, {831, 282}, {737, 435}}},
    .growths = {down, right, up, right, down, right, right, up, left},
};

// In the others the lines are straight and the buttons alike.
constexpr Point passLabel(68, 10);
constexpr struct {
    const char* resourceName;
    RegionLayout::Levels levels;
    RegionLayout::Growths growths;
} laterRealms[regions::last - 1] = {
    {"yuanmu",
     {{{120, 410},
       {140, 230},
       {300, 150},
       {290, 380},
       {450, 420},
       {470, 270},
       {500, 110},
       {630, 350},
       {790, 390},
       {770, 170}}},
     {down, right, up, right, down, down, up, right, down}},
    {"shuojin",
     {{{110, 130},
       {250, 100},
       {390, 130},
       {340, 270},
       {300, 410},
       {450, 420},
       {600, 390},
       {590, 170},
       {760, 130},
       {780, 360}}},
     {right, right, up, up, right, right, down, right, up}},
    {"shensha",
     {{{120, 380},
       {130, 150},
       {280, 120},
       {290, 370},
       {440, 400},
       {450, 140},
       {600, 110},
       {620, 260},
       {660, 420},
       {780, 200}}},
     {down, right, up, right, down, right, up, up, down}},
    {"xufeng",
     {{{120, 400},
       {130, 160},
       {270, 120},
       {320, 380},
       {430, 130},
       {570, 100},
       {600, 250},
       {780, 230},
       {770, 410},
       {560, 420}}},
     {down, right, up, down, right, up, right, up, left}},
    {"zhenlei",
     {{{110, 420},
       {130, 280},
       {280, 310},
       {270, 150},
       {430, 230},
       {470, 90},
       {620, 110},
       {610, 290},
       {780, 260},
       {760, 420}}},
     {down, right, down, right, down, right, up, right, up}},
    {"lihuo",
     {{{130, 420},
       {110, 270},
       {150, 120},
       {310, 140},
       {320, 390},
       {490, 410},
       {500, 150},
       {690, 110},
       {780, 250},
       {720, 410}}},
     {down, down, right, up, right, down, right, up, up}},
    {"roushui",
     {{{780, 410},
       {600, 420},
       {420, 390},
       {230, 420},
       {120, 270},
       {190, 110},
       {380, 200},
       {530, 110},
       {620, 260},
       {780, 130}}},
     {left, left, left, down, down, right, right, up, right}},
    {"kongming",
     {{{120, 120},
       {120, 300},
       {250, 420},
       {450, 430},
       {660, 410},
       {780, 270},
       {690, 110},
       {480, 100},
       {310, 200},
       {500, 270}}},
     {up, right, right, right, down, down, left, left, right}},
};
}  // namespace

RegionLayout layoutOfRegion(NineRegionsType type) {
    if (type < 1 || type > regions::last) return {};
    if (type == 1) return firstRealm;

    const auto& [resourceName, levels, growths] = laterRealms[type - 2];
    RegionLayout layout{resourceName, levels, {}, {}, growths};
    layout.passLabels.fill(passLabel);
    for (std::size_t i = 0; i < layout.edges.size(); ++i)
        layout.edges[i] = {(levels[i].x + levels[i + 1].x) / 2, (levels[i].y + levels[i + 1].y) / 2};
    return layout;
}

}  // namespace Zelvan

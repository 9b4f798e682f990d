/*
 * Paints a page of samples to look at. The list below goes through the same reader as the
 * features' lists, the emblems are added by hand, and each picture is painted with a label beneath
 * it. Pictures fill rows from the left, on a page of the greatest height, which is then cut to
 * what was used.
 */
#include "playground/art/Samples.h"

#include "playground/art/paint/Emblems.h"
#include "playground/art/paint/Kinds.h"
#include "playground/art/paint/Style.h"

#include <numeric>

namespace {
constexpr int pageWidth = 2000, longestPage = 4000, gap = 8, labelHeight = 18;

// The text begins right behind the parenthesis, so that its first line is the first sheet's
// heading and not an empty one.
constexpr char samples[] = R"([a]
a{0..1} {window,panel} 330x230
b{0..2} {backdrop,inset,parchment} 300x230
c{0..1} card 150x230 "神通" {lightning,fire} {blue,red}
d{0..5} {plate,plate,band,bubble,signpost,line} 170x64 {,lit,,,left,}
e{0..5} {cell,cell,frame,frame,shadow,tile} 84x84 {,purple,,lit,,top}
f{0..6} button 130x52 "确定" {,lit,grey,orange,red,blue,coin}
g{0..1} tab 120x52 "装备" {,lit}
h{0..3} round 84x84 "{背包,帮派,竞技,战}" {bag,flag,sword,}
i{0..7} {close,back,arrow,tickbox,tick,dot,star,star} 52x52 {,,left,,,lit,,grey}
i8 dragon 64x34
j{0..1} {bar,fill} 160x26
k{0..3} {title,text,ribbon,stamp} 220x56 "聚宝盆"
l{0..1} {digit,badge} 36x44 "8"
m{0..13} icon 72x72 {red,orange,gold,yellow,green,jade,cyan,blue,purple,pink,brown,white,ash,black}
n{0..9} portrait 92x92 {man,woman,man,woman,elder,ogre,ghost,beast,bird,dragon}
n{10..19} portrait 92x92 {woman,woman,woman,woman,woman,man,man,man,man,elder} {loose,bob,braids,loops,scarf,wild,bald,beard,moustache,hat}
o{0..8} {glow,burst,ring,aura,sparkle,slash,flame,bolt,swirl} 110x110
p{0..4} building 130x110 {,pagoda,gate,tree,rock}
p5 bed 150x66
q{0..9} landscape 390x220 {town,forest,mountain,cave,desert,snow,water,heaven,night,hell}
r{0..3} {landscape,map,sky,ground} 390x220
s{0..2} bust 170x220 {woman,man,elder} {fan,sword,staff} {,,medallion}
t{00..11} {man,woman,man,woman,man,elder,ogre,ghost,pig,monkey,monk,buddha} 140x200 {sword,fan,spear,bow,hammer,staff,,,rake,rod,staff,} tier={0,1,2,3,5,0,0,0,0,0,0,0}
u{0..9} {beast,beast,horse,bird,dragon,storm,treant,cloud,blade,portal} {190,190,190,190,190,190,190,150,150,130}x160 {tiger,rabbit,,,,,,,,}
[figures]
v man 170x170 sword blue
)";

std::vector<Picture> allSamples() {
    const PictureList list = PictureList::read({{"samples", samples}});
    std::vector<Picture> all;
    for (const auto& [sheet, pictures] : list.sheets)
        for (const auto& [name, picture] : pictures)
            if (picture.pose.empty() || picture.step == picture.steps / 2 ||
                (picture.pose == "attack" && picture.step == 2))
                all.push_back(picture);
    for (const std::string& name : emblemNames()) {
        // The reference holds only until the next emplace_back, which may move the pictures.
        Picture& emblem = all.emplace_back();
        emblem.kind = "emblem";
        emblem.width = emblem.height = 64;
        emblem.words = {name};
    }
    return all;
}

std::string labelOf(const Picture& picture) {
    if (!picture.pose.empty()) return picture.pose;
    // An emblem's name is its first word, as allSamples puts it there. Other pictures show their
    // kind and all words, such as "button lit".
    if (picture.kind == "emblem") return picture.words[0];
    return std::accumulate(picture.words.begin(), picture.words.end(), picture.kind,
                           [](const std::string& all, const std::string& word) { return all + " " + word; });
}
}  // namespace

void paintSamples(const std::string& file) {
    Brush page(pageWidth, longestPage);
    // The upper left corner of the next picture, and the lower end of all rows so far, labels and
    // gap included.
    int x = gap, y = gap, bottom = 0;
    for (const Picture& picture : allSamples()) {
        // A picture 330 wide at x 1698 would end at 2028, so it opens a new row. That starts at
        // bottom, beneath the tallest picture of the rows above.
        if (x + picture.width > pageWidth) x = gap, y = bottom;
        page.place(painted(picture), x, y);
        const Spot below{x + picture.width / 2.0, y + picture.height + labelHeight / 2.0};
        page.text(labelOf(picture), below, picture.width + gap - 2, 13, Script::print).fill(white);
        x += picture.width + gap;
        bottom = std::max(bottom, y + picture.height + labelHeight + gap);
    }
    // The height is known only now. The background goes in first, since placing the page paints
    // over it.
    Brush cut(pageWidth, bottom);
    cut.inside(0).fill(Colour(0x3c4850)).place(page, 0, 0).savePng(file);
}

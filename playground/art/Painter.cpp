/*
 * Draws a picture from little more than its file name. A table of patterns leads from the name to
 * a usual size and a painter; sizeOf lets numbers in a name overrule that size, and paint looks
 * the name up again and hands the painter a canvas of the size the caller asks for. That size may
 * differ from the table's, so painters mostly measure by the canvas. They lay their shapes from
 * back to front, which makes the order of the fills part of the drawing.
 */
#include "playground/art/Painter.h"

#include "playground/art/Canvas.h"

#include <boost/regex.hpp>

#include <algorithm>
#include <cmath>

using namespace engine;

namespace {
constexpr Color3 ink{58, 46, 40}, paper{238, 226, 198}, wood{120, 88, 64}, gold{214, 178, 106}, leaf{92, 128, 104},
    water{96, 132, 150}, clay{176, 110, 84}, plum{128, 98, 130}, night{44, 54, 74}, mist{150, 168, 180};
constexpr Color3 tints[] = {leaf, water, clay, plum, wood};

// The last part of the name that tells what is meant: Chinese if there is any. Frames that get a caption from the game
// keep none of their own.
std::string labelOf(const std::string& frame) {
    // These words tell the kind or state of a picture, not its meaning: "确定按钮.png" leaves "确定" as
    // the label. English words need four letters, so "btn_norm.png" ends up with no label.
    static const boost::regex dull(
        "png$|^png_output|人物界面|消费|按钮|按下|灰色|发光|高亮|黑白|正常|默认|未?选中|图标|标题|小|大|普通|"
        "button|norm|sele|icon|title|text|hilight");
    static const boost::regex chinese("[^\\x00-\\x7f]+"), english("[a-z]{4,}");
    const std::string name = boost::regex_replace(frame, dull, "");
    for (const boost::regex& wanted : {chinese, english}) {
        std::string last;
        for (boost::sregex_iterator part(name.begin(), name.end(), wanted), end; part != end; ++part)
            last = part->str();
        if (!last.empty()) return last;
    }
    return "";
}

bool isSelected(const std::string& frame) {
    static const boost::regex words("sel|halo|发光|高亮|_光|选中|按下");
    // The word for unselected contains the one for selected, so it has to be ruled out first.
    return frame.find("未选中") == frame.npos && boost::regex_search(frame, words);
}

Color3 tintOf(const std::string& frame) {
    // Equal names get equal tints within one run. std::hash promises no more than that, so another
    // library may pick other colours.
    return tints[std::hash<std::string>()(frame) % std::size(tints)];
}

Shape crossAt(float x, float y, float arm) {
    return [=](float px, float py) {
        const float across = std::abs(px - x), up = std::abs(py - y);
        // On the diagonals across equals up, so the first part is a band around both of them, and
        // the second cuts it to a square of 2 * arm. With arm 14, the point 10 right and 10 down
        // gives -4 and is inside; the one 10 to the right gives 5 and is outside.
        return std::max(std::abs(across - up) - 5, std::max(across, up) - arm);
    };
}

void paintPanel(Canvas& canvas, const std::string& frame) {
    const Shape body = box(2, 2, canvas.width() - 4, canvas.height() - 4, 14);
    canvas.fill(body, {62, 56, 60}, 0.94f);
    canvas.fill(edgeOf(body, 4), gold);
    canvas.fill(edgeOf(box(10, 10, canvas.width() - 20, canvas.height() - 20, 9), 1.5f), gold, 0.5f);
    // Where windows have their close button, which mostly has no picture of its own.
    if (frame.find("window") != frame.npos) canvas.fill(crossAt(canvas.width() - 35, 44, 14), gold);
}

void paintButton(Canvas& canvas, const std::string& frame) {
    static const boost::regex grey("灰|黑白");
    // Grey is tested first, so it wins when a name also says selected.
    const Color3 colour = boost::regex_search(frame, grey) ? Color3{112, 110, 108}
                          : isSelected(frame)              ? Color3{206, 146, 84}
                                                           : clay;
    // Low buttons get smaller corners: 10 at a height of 47, but 8 at 24.
    const Shape body = box(1, 1, canvas.width() - 2, canvas.height() - 2, std::min(10.0f, canvas.height() / 3));
    canvas.fill(body, colour);
    // A faint light on the upper half, painted before the rim and the label so that it dulls
    // neither.
    canvas.fill(box(3, 3, canvas.width() - 6, canvas.height() / 2 - 3, 7), paper, 0.15f);
    canvas.fill(edgeOf(body, 2), gold);
    canvas.write(labelOf(frame), canvas.height() * 0.42f, paper);
}

// What holds an item or a line of text.
void paintSlot(Canvas& canvas, const std::string&) {
    const Shape body = box(1, 1, canvas.width() - 2, canvas.height() - 2, 8);
    canvas.fill(body, night, 0.5f);
    canvas.fill(edgeOf(body, 2), gold, 0.7f);
}

void paintTitle(Canvas& canvas, const std::string& frame) {
    canvas.fill(oval(canvas.width() / 2, canvas.height() / 2, canvas.width() / 2, canvas.height() / 2), wood, 0.8f);
    canvas.write(labelOf(frame), canvas.height() * 0.6f, gold);
}

void paintBar(Canvas& canvas, const std::string&) {
    // The body is 2 pixels lower than the canvas, so this corner is half its height and the ends
    // become half circles.
    const Shape body = box(1, 1, canvas.width() - 2, canvas.height() - 2, canvas.height() / 2 - 1);
    canvas.fill(body, night, 0.8f);
    canvas.fill(edgeOf(body, 3), gold);
}

// What fills a bar, of the same size as that.
void paintFill(Canvas& canvas, const std::string&) {
    // Leaves 4 pixels free all round, so that the rim drawn by paintBar stays visible around the
    // filling.
    const float edge = 4, height = canvas.height() - 2 * edge;
    canvas.fill(box(edge, edge, canvas.width() - 2 * edge, height, height / 2), leaf);
}

// A slice of a progress bar, drawn out to any size.
void paintSlice(Canvas& canvas, const std::string& frame) {
    // The first row that fits gives the colour. The last one fits any name, so the search below
    // can't run off the end.
    const struct {
        const char* words;
        Color3 colour;
    } colours[] = {
        {"normal", night}, {"blue|公会", water}, {"red|blood|红|BOSS", clay}, {"orange|yellow|黄", gold}, {"", leaf}};
    const auto has = [&](const char* words) { return boost::regex_search(frame, boost::regex(words)); };
    const float w = canvas.width(), h = canvas.height(), round = w * 0.8f;
    // An end that this slice doesn't have is pushed a whole width outside, together with its round
    // corner. A middle slice 12 wide is drawn from -12 to 24 with corners of 9.6, so the visible
    // part has straight edges; a left one begins at 0 and shows its corner.
    const float left = has("left|first|左") ? 0 : -w, right = has("right|second|右") ? w : 2 * w;
    const Color3 colour =
        std::find_if(std::begin(colours), std::end(colours), [&](const auto& one) { return has(one.words); })->colour;
    canvas.fill(box(left, 0, right - left, h, round), colour);
    // The stripe begins and ends where the corners do, so it crosses a middle slice completely and
    // meets the stripes of its neighbours.
    canvas.fill(box(left + round, h * 0.15f, right - left - 2 * round, h * 0.2f, 0), paper, 0.3f);
}

void paintDot(Canvas& canvas, const std::string& frame) {
    const float x = canvas.width() / 2, y = canvas.height() / 2;
    canvas.fill(oval(x, y, x - 1, y - 1), isSelected(frame) ? gold : mist);
    canvas.fill(edgeOf(oval(x, y, x - 1, y - 1), 2), ink, 0.6f);
}

// The tutorial's arrows have room for words.
void paintSignpost(Canvas& canvas, const std::string& frame) {
    const float w = canvas.width(), h = canvas.height(), board = 158, tall = 63;
    const bool isDown = frame.starts_with("下"), isLeft = frame.starts_with("左");
    const Shape tip = [=](float x, float y) {
        // away counts from a line just inside the board's end, so that tip and board overlap. A
        // tip to the right starts at x = 154, reaching 24 up and down, and narrows to a point at x
        // = 178.
        const float away = isDown ? y - tall + 4 : isLeft ? w - board + 4 - x : x - board + 4;
        const float across = std::abs(isDown ? x - w / 2 : y - h / 2);
        return std::max(across + away - 24, -away);
    };
    const Shape body = box(isLeft ? w - board + 1 : 1, 1, board - 2, tall - 2, 12);
    // The smaller of the two distances joins both into one shape, so the rim runs around the whole
    // and not between board and tip.
    const Shape both = [=](float x, float y) { return std::min(body(x, y), tip(x, y)); };
    canvas.fill(both, paper);
    canvas.fill(edgeOf(both, 3), clay);
}

void paintArrow(Canvas& canvas, const std::string& frame) {
    // The width, not the name, tells a signpost from a plain arrow.
    if (canvas.width() > 100) return paintSignpost(canvas, frame);
    const bool isLeft = frame.find("左") != frame.npos || frame.find("left") != frame.npos;
    const float w = canvas.width(), h = canvas.height();
    const Shape triangle = [=](float x, float y) {
        const float fromTip = isLeft ? x : w - x;
        // The triangle grows evenly from its tip: at 40 by 48, 20 pixels from the tip, it reaches
        // 12 up and down. The second part cuts 2 pixels off the back.
        return std::max(std::abs(y - h / 2) - fromTip * h / w / 2, fromTip - w + 2);
    };
    canvas.fill(triangle, gold);
}

void paintCross(Canvas& canvas, const std::string&) {
    const float x = canvas.width() / 2, y = canvas.height() / 2;
    canvas.fill(oval(x, y, x - 1, y - 1), clay);
    canvas.fill(edgeOf(oval(x, y, x - 1, y - 1), 3), gold);
    canvas.fill(crossAt(x, y, x * 0.42f), paper);
}

// The right end of the top bar reaches beyond the screen.
void paintBarEnd(Canvas& canvas, const std::string& frame) {
    paintBar(canvas, frame);
    // Placed from the left edge, so the cross stays where it is however long the bar gets.
    canvas.fill(crossAt(44, canvas.height() / 2, 12), gold);
}

void paintIcon(Canvas& canvas, const std::string& frame) {
    const Shape body =
        box(1, 1, canvas.width() - 2, canvas.height() - 2, std::min(canvas.width(), canvas.height()) / 6);
    canvas.fill(body, tintOf(frame));
    canvas.fill(edgeOf(body, 2), ink, 0.6f);
    canvas.write(labelOf(frame), canvas.height() * 0.36f, paper);
}

void paintTickBox(Canvas& canvas, const std::string&) {
    const Shape body = box(2, 2, canvas.width() - 4, canvas.height() - 4, 6);
    canvas.fill(body, night, 0.7f);
    canvas.fill(edgeOf(body, 3), gold);
}

void paintTick(Canvas& canvas, const std::string&) {
    const float w = canvas.width(), h = canvas.height();
    const Shape hook = [=](float x, float y) {
        // The two lines meet at x = 0.4 * w, where max gives 0, and there y is 0.8 * h. At 40 by
        // 40 the stroke runs down from (0, 16) to (16, 32) and up to (40, 3), reaching 4 pixels
        // above and below that line.
        return std::abs(y - h * 0.8f + std::max(0.4f * w - x, x * 1.2f - 0.48f * w)) - 4;
    };
    canvas.fill(hook, leaf);
}

void paintHintBox(Canvas& canvas, const std::string&) {
    const Shape body = box(1, 1, canvas.width() - 2, canvas.height() - 2, 12);
    canvas.fill(body, {30, 27, 32}, 0.96f);
    canvas.fill(edgeOf(body, 3), gold);
}

// A part of a box, with its border on the sides that the name tells.
void paintTile(Canvas& canvas, const std::string& frame) {
    // Sides are tested one by one, so a corner such as "win_top_left" gets two borders, and a name
    // without a side gets the ground alone.
    const auto has = [&](const char* words) { return boost::regex_search(frame, boost::regex(words)); };
    const float w = canvas.width(), h = canvas.height(), border = 3;
    canvas.fill(box(0, 0, w, h, 0), {62, 56, 60}, 0.94f);
    if (has("top|上")) canvas.fill(box(0, 0, w, border, 0), gold);
    if (has("bottom|下")) canvas.fill(box(0, h - border, w, border, 0), gold);
    if (has("left|左")) canvas.fill(box(0, 0, border, h, 0), gold);
    if (has("right|右")) canvas.fill(box(w - border, 0, border, h, 0), gold);
}

void paintDigit(Canvas& canvas, const std::string& frame) {
    // The digit is the one byte before the last dot, so the name needs an ending and an ASCII
    // digit in front of it. "数字_正.png" shows a plus; "数字_负3.png" shows a 3 in clay, the colour for
    // negative numbers.
    const std::size_t end = frame.rfind('.');
    const bool isPlus = frame.find("正.") != frame.npos, isMinus = frame.find("负.") != frame.npos;
    canvas.write(isPlus    ? "+"
                 : isMinus ? "-"
                           : frame.substr(end - 1, 1),
                 canvas.height() * 0.85f, frame.find("负") != frame.npos ? clay : gold);
}

// The sign of a hint stands left of its text, in a picture as wide as half the box.
void paintHintSign(Canvas& canvas, const std::string& frame) {
    const bool isSuccess = frame.find("成功") != frame.npos;
    const float x = 62, y = canvas.height() / 2;
    canvas.fill(oval(x, y, 36, 36), isSuccess ? leaf : clay);
    canvas.fill(edgeOf(oval(x, y, 36, 36), 3), gold);
    if (isSuccess) {
        canvas.fill(
            [=](float px, float py) {
                // The lines of the tick meet at (x - 4, y + 14) and rise at 45 degrees. The other
                // two parts end it 20 pixels left and right of x, where it has climbed to y - 2
                // and y - 10.
                return std::max(
                    {std::abs(py - y - 14 + std::max(x - 4 - px, px - x + 4)) - 5, x - 20 - px, px - x - 20});
            },
            paper);
    } else {
        // A bar with a dot below it makes an exclamation mark.
        canvas.fill(box(x - 4, y - 22, 8, 28, 4), paper);
        canvas.fill(oval(x, y + 17, 5, 5), paper);
    }
}

void paintHead(Canvas& canvas, const std::string& frame) {
    const float w = canvas.width(), h = canvas.height();
    // The hair goes over the top of the face, and the rim comes last so that nothing covers it.
    canvas.fill(oval(w / 2, h / 2, w / 2 - 1, h / 2 - 1), tintOf(frame));
    canvas.fill(oval(w / 2, h * 0.46f, w * 0.24f, h * 0.26f), {240, 208, 176});
    canvas.fill(oval(w / 2, h * 0.27f, w * 0.26f, h * 0.14f), ink);
    canvas.fill(edgeOf(oval(w / 2, h / 2, w / 2 - 1, h / 2 - 1), 3), gold);
}

void paintGlow(Canvas& canvas, const std::string&) {
    const float radius = std::min(canvas.width(), canvas.height()) / 2;
    // Some ten circles shrink towards the centre. The outer ring lies under one of them and the
    // middle under nearly all, so the light fades outwards.
    for (float share = 1; share > 0; share -= 0.1f)
        canvas.fill(oval(canvas.width() / 2, canvas.height() / 2, radius * share, radius * share), {255, 255, 255},
                    0.16f);
}

// Hills behind hills, each row darker.
void paintHills(Canvas& canvas, const std::string&) {
    const float w = canvas.width(), h = canvas.height();
    canvas.fill(box(0, 0, w, h, 0), {206, 214, 208});
    canvas.fill(oval(w * 0.74f, h * 0.26f, h * 0.1f, h * 0.1f), {236, 206, 170});
    const Color3 rows[] = {mist, {116, 142, 150}, {82, 108, 118}, {54, 74, 82}};
    // Later rows lie lower and cover the earlier ones, so this order makes the depth.
    for (int row = 0; row < 4; ++row) {
        const auto ridge = [=](float x) {
            // Dividing by h and not by w keeps the hills in shape: a wider picture shows more of
            // them. The factor falls from 5 to 2, which gives near rows longer hills, and the
            // shift by row keeps the ridges from running in parallel.
            const float at = x / h * (5 - row) + row * 1.7f;
            // Row 0 lies around 0.38 * h and row 3 around 0.77 * h, and each strays from that by
            // at most 0.14 * h.
            return h * (0.38f + 0.13f * row - 0.09f * std::sin(at) - 0.05f * std::sin(at * 2.3f + row));
        };
        canvas.fill(below(ridge), rows[row]);
    }
}

void paintGround(Canvas& canvas, const std::string&) {
    const float w = canvas.width(), h = canvas.height();
    canvas.fill(below([=](float x) { return h * 0.52f + 6 * std::sin(x / 90); }), {148, 142, 108});
    canvas.fill(below([=](float x) { return h * 0.9f + 8 * std::sin(x / 70); }), leaf);
    // Houses stand 420 pixels apart, starting at 60. A width of 1800 gets five, and the last, from
    // 1740 on, is cut off by the edge.
    for (int house = 0; house * 420 + 60 < w; ++house) {
        // The floor lies 0.02 * h below the mean line of the ground. At a height of 640 that is 13
        // pixels, more than the 6 of the wave, so no house floats; below a height of 300 the wave
        // could dip under the floor.
        const float x = house * 420.0f + 60, floor = h * 0.54f;
        canvas.fill(box(x, floor - 120, 200, 120, 2), paper);
        canvas.fill(box(x + 80, floor - 74, 40, 74, 2), wood);
        // The roof hangs over by 20 on both sides and reaches 8 below the top of the walls, which
        // leaves no gap.
        canvas.fill(box(x - 20, floor - 146, 240, 34, 14), {92, 70, 66});
    }
}

void paintLeaves(Canvas& canvas, const std::string&) {
    // Bunches of five overlapping ovals, one bunch every 340 pixels. Their centres lie at 14 and
    // 22 by turns, which keeps them at the top edge.
    for (float x = 0; x < canvas.width(); x += 340)
        for (int i = 0; i < 5; ++i) canvas.fill(oval(x + i * 34, 14.0f + 8 * (i % 2), 34, 20), leaf, 0.8f);
}

// A pattern to search for in the name, the size to use when no numbers are found, and the painter.
struct Look {
    const char* words;
    PictureSize size;
    void (*paint)(Canvas&, const std::string& frame);
};

const Look& lookOf(const std::string& frame) {
    // The first pattern found in the name wins, so special ones must stand above general ones:
    // "勾选框" above "勾", "小按钮" above "按钮". The empty pattern at the end fits any name; it has to
    // stay last, and thanks to it the search below always finds a row.
    static const Look looks[] = {
        {"image3", {960, 460}, paintHills},
        {"town_sky", {1200, 640}, paintHills},
        {"town_ground", {1800, 640}, paintGround},
        {"town_leaves", {2000, 640}, paintLeaves},
        {"^win_|tip_dialog_|city_tip_|talk_(alpha|middle)|count_progress", {20, 20}, paintTile},
        {"^(progress|bloodbar|farmland_grow).*(corner|left|right|bg)|(色|公会)经验条|血条[左中右]",
         {12, 30},
         paintSlice},
        {"导航_左上角背景", {250, 74}, paintBar},
        {"单元格_背景", {170, 48}, paintBar},
        {"导航_关闭", {130, 74}, paintBarEnd},
        {"^(铜钱|元宝|声望|阅历|体力|仙令)\\.", {36, 36}, paintIcon},
        {"数字_|回合数_|_num_|countdown_|percent_", {26, 44}, paintDigit},
        {"提示框", {590, 186}, paintHintBox},
        {"操作提示|操作成功", {370, 186}, paintHintSign},
        {"指示栏", {18, 18}, paintDot},
        {"^选中\\.", {36, 36}, paintDot},
        {"^拖动条\\.", {300, 20}, paintFill},
        {"拖动条底", {300, 20}, paintBar},
        {"单选", {32, 32}, paintDot},
        {"勾选框", {44, 44}, paintTickBox},
        {"勾", {40, 40}, paintTick},
        {"^progress.*arrow", {14, 26}, paintArrow},
        {"功能引导", {883, 453}, paintHills},
        {"提示信息框", {480, 260}, paintPanel},
        {"关闭|close", {56, 56}, paintCross},
        {"小按钮", {100, 44}, paintButton},
        {"大按钮", {150, 52}, paintButton},
        {"按钮", {120, 50}, paintButton},
        {"fire|shadow|阴影|发光|特效|坐骑", {64, 64}, paintGlow},
        {"btn|button|确定|取消", {120, 50}, paintButton},
        {"分割线", {400, 4}, paintSlot},
        {"名字栏", {160, 32}, paintSlot},
        {"title|标题|窗口文字", {240, 48}, paintTitle},
        {"箭头|arrow|左|右", {40, 48}, paintArrow},
        {"progress|进度|血条|bar|条", {320, 26}, paintBar},
        {"head|头像", {92, 92}, paintHead},
        {"window|wnd|背景|界面|面板|地图|_bg|信息框", {640, 460}, paintPanel},
        {"框|格子|底图|frame", {96, 96}, paintSlot},
        {"", {64, 64}, paintIcon},
    };
    return *std::find_if(std::begin(looks), std::end(looks),
                         [&](const Look& look) { return boost::regex_search(frame, boost::regex(look.words)); });
}
}  // namespace

PictureSize sizeOf(const std::string& sheet, const std::string& frame) {
    // Two to four digits on both sides, so "_1_2" isn't taken for a size. "小消费按钮104_47.png"
    // becomes 104 by 47, although its row in the table says 120 by 50.
    static const boost::regex numbers("(\\d{2,4})[_x](\\d{2,4})");
    boost::smatch match;
    const Look& look = lookOf(frame);
    // Other looks ignore the sheet's numbers, or a small button in "ui_windows_941_626" would
    // become as large as the window.
    const bool isWhole = look.paint == paintPanel;  // the sheet of a window bears its size
    if (!boost::regex_search(frame, match, numbers) && !(isWhole && boost::regex_search(sheet, match, numbers)))
        return look.size;
    return {std::stoi(match[1]), std::stoi(match[2])};
}

Ref<Image> paint(const std::string& frame, PictureSize size) {
    Canvas canvas(size.width, size.height);
    lookOf(frame).paint(canvas, frame);
    return canvas.image();
}

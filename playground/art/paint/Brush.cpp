/*
 * Draws with cairo on an image in memory and saves it with libpng. Shape methods replace the
 * current path, and painting methods leave it in place, which is what lets calls be chained.
 * Moves, turns, scales and clips add up until a Scope ends. Some methods work on the pixels
 * directly, and these must flush cairo's drawing before and report changes after. Copies of a
 * Brush share one surface, so painting on one shows in the other.
 */
#include "playground/art/paint/Brush.h"

#include <png.h>

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdlib>
#include <mutex>
#include <stdexcept>

Paint::Paint(const Colour& colour)
    : Paint(cairo_pattern_create_rgba(colour.r, colour.g, colour.b, std::clamp(colour.a, 0.0, 1.0)), {}) {}

// Takes over the pattern and frees it with the last copy. The colours are spread evenly from 0 to
// 1, three of them at 0, 0.5 and 1, so a gradient needs at least two.
Paint::Paint(cairo_pattern_t* pattern, const std::vector<Colour>& colours) : pattern_(pattern, cairo_pattern_destroy) {
    for (std::size_t i = 0; i < colours.size(); ++i) {
        const Colour& stop = colours[i];
        cairo_pattern_add_color_stop_rgba(pattern, i / (colours.size() - 1.0), stop.r, stop.g, stop.b, stop.a);
    }
}

Paint Paint::along(Spot from, Spot to, const std::vector<Colour>& colours) {
    return {cairo_pattern_create_linear(from.x, from.y, to.x, to.y), colours};
}

Paint Paint::down(double top, double bottom, const std::vector<Colour>& colours) {
    return along({0, top}, {0, bottom}, colours);
}

// The first colour is in the middle and the last at the radius, from where it continues outwards.
Paint Paint::around(Spot middle, double radius, const std::vector<Colour>& colours) {
    return {cairo_pattern_create_radial(middle.x, middle.y, 0, middle.x, middle.y, radius), colours};
}

// The picture starts fully transparent. The context is made from the surface, so surface_ has to
// stay declared before context_.
Brush::Brush(int width, int height)
    : width(width),
      height(height),
      surface_(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, width, height), cairo_surface_destroy),
      context_(cairo_create(surface_.get()), cairo_destroy) {
    cairo_set_line_cap(context(), CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(context(), CAIRO_LINE_JOIN_ROUND);
}

// Shapes

cairo_t* Brush::newShape() {
    cairo_new_path(context());
    return context();
}

Brush& Brush::box(double x, double y, double width, double height, double corner) {
    cairo_t* shape = newShape();
    // The old shape is gone already, so a box without room leaves nothing to fill.
    if (width <= 0 || height <= 0) return *this;
    // A corner is at most half the shorter side: in a box of 100x40, 30 becomes 20. The four
    // quarter arcs then meet, and cairo joins them with straight lines.
    corner = std::clamp(corner, 0.0, std::min(width, height) / 2);
    cairo_arc(shape, x + width - corner, y + corner, corner, -pi / 2, 0);
    cairo_arc(shape, x + width - corner, y + height - corner, corner, 0, pi / 2);
    cairo_arc(shape, x + corner, y + height - corner, corner, pi / 2, pi);
    cairo_arc(shape, x + corner, y + corner, corner, pi, 1.5 * pi);
    cairo_close_path(shape);
    return *this;
}

Brush& Brush::inside(double margin, double corner) {
    return box(margin, margin, width - 2 * margin, height - 2 * margin, corner);
}

Brush& Brush::oval(double x, double y, double halfWidth, double halfHeight) {
    cairo_t* shape = newShape();
    if (halfWidth <= 0 || halfHeight <= 0) return *this;
    // The scaling ends with this method but the path stays, as cairo does not save it with the
    // state. A later stroke is therefore equally wide all around.
    const Scope scope(*this);
    move(x, y).scale(halfWidth, halfHeight);
    cairo_arc(shape, 0, 0, 1, 0, 2 * pi);
    cairo_close_path(shape);
    return *this;
}

Brush& Brush::arc(double x, double y, double radius, double from, double to) {
    cairo_arc(newShape(), x, y, radius, from, to);
    return *this;
}

Brush& Brush::line(const std::vector<Spot>& spots) {
    cairo_t* shape = newShape();
    // Without a current point, cairo takes the first line_to as a move_to.
    for (const Spot& spot : spots) cairo_line_to(shape, spot.x, spot.y);
    return *this;
}

Brush& Brush::polygon(const std::vector<Spot>& spots) {
    cairo_close_path(line(spots).context());
    return *this;
}

Brush& Brush::star(double x, double y, double outer, double inner, int points) {
    std::vector<Spot> spots;
    // Outer and inner corners take turns, beginning straight above the middle. With 5 points there
    // are 10 corners, 36 degrees apart.
    for (int i = 0; i < 2 * points; ++i) {
        const double radius = i % 2 ? inner : outer, angle = i * pi / points;
        spots.push_back({x + radius * std::sin(angle), y - radius * std::cos(angle)});
    }
    return polygon(spots);
}

// A letter holds until the next one, so "L 1 2 3 4" draws two lines. Numbers are parted by blanks,
// not commas. Z takes no numbers, so a letter has to follow it.
Brush& Brush::path(const char* commands) {
    cairo_t* shape = newShape();
    // strtod moves commands on to just behind the number it has read.
    const auto number = [&] { return std::strtod(commands, const_cast<char**>(&commands)); };
    // The braces guarantee that x is read before y; function arguments would not.
    const auto spot = [&] { return Spot{number(), number()}; };
    for (char command = 0; *commands;) {
        if (*commands == ' ') {
            ++commands;
            continue;
        }
        if (std::isalpha(*commands)) command = *commands++;
        if (command == 'Z') {
            cairo_close_path(shape);
            continue;
        }
        const Spot a = spot();
        if (command == 'M') {
            cairo_move_to(shape, a.x, a.y);
        } else if (command == 'L') {
            cairo_line_to(shape, a.x, a.y);
        } else if (command == 'O') {
            // Without this, a line would join the circle to the point before it.
            cairo_new_sub_path(shape);
            cairo_arc(shape, a.x, a.y, number(), 0, 2 * pi);
        } else if (command == 'C') {
            const Spot b = spot(), end = spot();
            cairo_curve_to(shape, a.x, a.y, b.x, b.y, end.x, end.y);
        } else {
            // Cairo has only cubic curves, so the one control point is turned into two, each two
            // thirds of the way to it from its end. From 0 over 30 to 60 they lie at 20 and 40.
            Spot start, end = spot();
            cairo_get_current_point(shape, &start.x, &start.y);
            cairo_curve_to(shape, (start.x + 2 * a.x) / 3, (start.y + 2 * a.y) / 3, (end.x + 2 * a.x) / 3,
                           (end.y + 2 * a.y) / 3, end.x, end.y);
        }
    }
    return *this;
}

// Outlines the words at a fixed size and scales them into the room. Words that are too wide are
// first squeezed to three quarters of their height, and only beyond that do they get lower. With
// ink 300 wide in a room of 150x60, the factors are 0.5 across and 0.6 down; with ink 400 wide,
// 0.375 and 0.5.
Brush& Brush::text(const std::string& words, Spot middle, double width, double height, Script script) {
    constexpr double drawnSize = 100, narrowest = 0.75;
    static std::mutex fonts;
    // One lock for all brushes, since jobs paint on several threads at once.
    const std::lock_guard lock(fonts);
    cairo_t* shape = newShape();
    const Scope scope(*this);
    cairo_select_font_face(shape, script == Script::brush ? "AR PL UKai CN" : "WenQuanYi Micro Hei",
                           CAIRO_FONT_SLANT_NORMAL, CAIRO_FONT_WEIGHT_NORMAL);
    cairo_set_font_size(shape, drawnSize);
    cairo_text_extents_t ink;
    cairo_text_extents(shape, words.c_str(), &ink);
    // Empty or blank words have no ink; this also keeps the division below from a zero.
    if (ink.width <= 0) return *this;
    const double across = std::min(height / drawnSize, width / ink.width);
    move(middle.x, middle.y).scale(across, std::min(height / drawnSize, across / narrowest));
    // Centres the ink, not the advance: with a bearing of 5 and a width of 90 the text starts at
    // -50, and its ink reaches from -45 to 45.
    cairo_move_to(shape, -ink.x_bearing - ink.width / 2, -ink.y_bearing - ink.height / 2);
    cairo_text_path(shape, words.c_str());
    return *this;
}

// Painting

Brush& Brush::fill(const Paint& paint) {
    cairo_set_source(context(), paint.pattern());
    cairo_fill_preserve(context());
    return *this;
}

Brush& Brush::stroke(const Paint& paint, double width) {
    cairo_set_source(context(), paint.pattern());
    cairo_set_line_width(context(), width);
    cairo_stroke_preserve(context());
    return *this;
}

Brush& Brush::glow(const Colour& colour, double reach) {
    constexpr int layers = 5;
    // Strokes from wide to narrow lie over each other, so the light is strongest at the edge,
    // where all five meet. Half of a stroke lies on either side: a reach of 10 begins with a width
    // of 20 and ends with 4.
    for (int i = layers; i > 0; --i) stroke(colour.faded(1.3 / layers), 2 * reach * i / layers);
    return *this;
}

Brush& Brush::place(const Brush& other, double x, double y) {
    cairo_set_source_surface(context(), other.surface_.get(), x, y);
    cairo_paint(context());
    return *this;
}

Brush& Brush::clip() {
    // Narrows any clip already set; only the end of a Scope widens it again.
    cairo_clip_preserve(context());
    return *this;
}

void Brush::cover(const Paint& paint, cairo_operator_t how) {
    // Brings back the usual operator, without which later painting would go on in this mode.
    const Scope scope(*this);
    cairo_set_operator(context(), how);
    cairo_set_source(context(), paint.pattern());
    cairo_paint(context());
}

Brush& Brush::wash(const Paint& paint) {
    // ATOP colours only where something is painted, and leaves its transparency as it was.
    cover(paint, CAIRO_OPERATOR_ATOP);
    return *this;
}

Brush& Brush::fade(const Paint& mask) {
    // Only the mask's alpha counts, not its colour.
    cover(mask, CAIRO_OPERATOR_DEST_IN);
    return *this;
}

void Brush::drainColours() {
    std::for_each_n(pixels(), std::size_t(width * height), [](unsigned& pixel) {
        // The weights add up to 9 of 10, so white turns into 229. The grey thus never exceeds the
        // alpha, as premultiplied pixels require.
        const unsigned grey = ((pixel >> 16 & 255) * 3 + (pixel >> 8 & 255) * 5 + (pixel & 255)) / 10;
        pixel = (pixel & 0xff000000) | grey * 0x010101;
    });
    cairo_surface_mark_dirty(surface_.get());
}

Brush& Brush::move(double x, double y) {
    cairo_translate(context(), x, y);
    return *this;
}

Brush& Brush::turn(double angle) {
    cairo_rotate(context(), angle);
    return *this;
}

// A factor of 0 would end all further painting.
Brush& Brush::scale(double x, double y) {
    // Negative factors of at least this size pass unchanged and mirror what follows.
    constexpr double least = 1e-3;
    cairo_scale(context(), std::abs(x) < least ? least : x, std::abs(y) < least ? least : y);
    return *this;
}

// The pixels

unsigned* Brush::pixels() const {
    // Finishes pending drawing before the memory is touched. Each pixel is one number, alpha in
    // the highest byte and then red, green and blue, already multiplied by alpha.
    cairo_surface_flush(surface_.get());
    return reinterpret_cast<unsigned*>(cairo_image_surface_get_data(surface_.get()));
}

// Right and bottom are one past the last painted pixel. A picture with nothing on it yields one
// pixel, so that its area is never empty.
Brush::Area Brush::paintedArea() const {
    int left = int(width), top = int(height), right = 0, bottom = 0;
    const unsigned* pixel = pixels();
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            if (!*pixel++) continue;
            left = std::min(left, x), right = std::max(right, x + 1);
            top = std::min(top, y), bottom = y + 1;
        }
    }
    return right ? Area{left, top, right - left, bottom - top} : Area{0, 0, 1, 1};
}

// With its outermost pixels once more around it: a stretched frame then keeps its edge.
void Brush::copy(const Brush& other, const Area& area, int x, int y) {
    const unsigned* from = other.pixels();
    unsigned* to = pixels();
    // Runs one row past the area on both sides, and clamping repeats the outermost row there.
    // Border rows outside this picture are left out: at y 0 it starts with row 0, not -1.
    for (int row = std::max(-1, -y); row <= area.height && y + row < height; ++row) {
        const unsigned* source = from + (area.y + std::clamp(row, 0, area.height - 1)) * int(other.width) + area.x;
        for (int column = std::max(-1, -x); column <= area.width && x + column < width; ++column)
            to[(y + row) * int(width) + x + column] = source[std::clamp(column, 0, area.width - 1)];
    }
    cairo_surface_mark_dirty(surface_.get());
}

void Brush::savePng(const std::string& file) const {
    // A cairo context keeps its first error and ignores later calls, so one check at the end is
    // enough for all the drawing.
    if (cairo_status(context()))
        throw std::runtime_error(file + ": " + cairo_status_to_string(cairo_status(context())));
    std::vector<unsigned char> rgba(std::size_t(width * height) * 4);
    const unsigned* pixel = pixels();
    for (std::size_t at = 0; at < rgba.size(); at += 4, ++pixel) {
        const unsigned alpha = *pixel >> 24;
        if (!alpha) continue;
        // PNG wants colours not multiplied by alpha, so this is undone: red 64 at alpha 128
        // becomes 127. Fully transparent pixels are skipped above, as they would divide by zero,
        // and remain all 0.
        for (int part = 0; part < 3; ++part) rgba[at + part] = (*pixel >> (16 - 8 * part) & 255) * 255 / alpha;
        rgba[at + 3] = alpha;
    }
    png_image image{};
    image.version = PNG_IMAGE_VERSION;
    image.width = unsigned(width);
    image.height = unsigned(height);
    image.format = PNG_FORMAT_RGBA;
    // Favours speed over a small file.
    image.flags = PNG_IMAGE_FLAG_FAST;
    if (!png_image_write_to_file(&image, file.c_str(), 0, rgba.data(), 0, nullptr))
        throw std::runtime_error(file + ": " + image.message);
}

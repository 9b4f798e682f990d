// Paints smooth shapes and texts into a picture of its own; y points down. A shape stays until the next one is made,
// so that it can be filled and stroked in a row: brush.circle(50, 50, 20).fill(jade).stroke(gold, 2).
#pragma once

#include "playground/art/paint/Colour.h"

#include <cairo.h>

#include <memory>
#include <string>
#include <vector>

constexpr double pi = 3.14159265358979;

struct Spot {
    double x, y;
};

// One colour, or several at even steps.
class Paint {
public:
    Paint(const Colour& colour);
    static Paint along(Spot from, Spot to, const std::vector<Colour>& colours);
    static Paint down(double top, double bottom, const std::vector<Colour>& colours);
    static Paint around(Spot middle, double radius, const std::vector<Colour>& colours);
    cairo_pattern_t* pattern() const { return pattern_.get(); }

private:
    Paint(cairo_pattern_t* pattern, const std::vector<Colour>& colours);
    std::shared_ptr<cairo_pattern_t> pattern_;
};

enum class Script { brush, print };

class Brush {
public:
    Brush(int width, int height);

    Brush& box(double x, double y, double width, double height, double corner = 0);
    Brush& inside(double margin, double corner = 0);  // the whole picture but a margin
    Brush& circle(double x, double y, double radius) { return oval(x, y, radius, radius); }
    Brush& oval(double x, double y, double halfWidth, double halfHeight);
    Brush& arc(double x, double y, double radius, double from, double to);
    Brush& line(const std::vector<Spot>& spots);
    Brush& polygon(const std::vector<Spot>& spots);
    Brush& star(double x, double y, double outer, double inner, int points);
    Brush& path(const char* commands);  // M, L, Q, C and Z as in SVG, and O x y radius for a circle
    // As large as fits into that room around the middle.
    Brush& text(const std::string& words, Spot middle, double width, double height, Script script);

    Brush& fill(const Paint& paint);
    Brush& stroke(const Paint& paint, double width);
    Brush& glow(const Colour& colour, double reach);  // a soft light or shadow around the shape's edge
    Brush& place(const Brush& other, double x, double y);
    Brush& clip();
    Brush& wash(const Paint& paint);  // over what is painted already
    Brush& fade(const Paint& mask);   // keeps as much of what is painted as the mask covers
    void drainColours();

    Brush& move(double x, double y);
    Brush& turn(double angle);
    Brush& scale(double x, double y);
    Brush& scale(double both) { return scale(both, both); }

    // Moves, turns, scales and clips hold as long as this lives.
    class Scope {
    public:
        explicit Scope(Brush& brush) : context_(brush.context()) { cairo_save(context_); }
        Scope(const Scope&) = delete;
        ~Scope() { cairo_restore(context_); }

    private:
        cairo_t* context_;
    };

    struct Area {
        int x, y, width, height;
    };
    Area paintedArea() const;
    void copy(const Brush& other, const Area& area, int x, int y);
    void savePng(const std::string& file) const;  // throws

    const double width, height;

private:
    cairo_t* context() const { return context_.get(); }
    cairo_t* newShape();
    void cover(const Paint& paint, cairo_operator_t how);
    unsigned* pixels() const;

    std::shared_ptr<cairo_surface_t> surface_;
    std::shared_ptr<cairo_t> context_;
};

// Colours, and the few that give all pictures one style.
#pragma once

struct Colour {
    // Not explicit, so that a plain number such as 0xe0b250 can be passed wherever a Colour is
    // wanted; its red becomes 224 / 255, about 0.88.
    constexpr Colour(unsigned rgb = 0)
        : r((rgb >> 16 & 255) / 255.0), g((rgb >> 8 & 255) / 255.0), b((rgb & 255) / 255.0) {}

    // The opacity stays this colour's own, whatever the other's is; a share above 1 overshoots the
    // other colour.
    constexpr Colour mixed(const Colour& other, double share) const {
        Colour mix = *this;
        mix.r += (other.r - r) * share;
        mix.g += (other.g - g) * share;
        mix.b += (other.b - b) * share;
        return mix;
    }
    constexpr Colour lighter(double share) const { return mixed(0xfffbec, share); }
    constexpr Colour darker(double share) const { return mixed(0x0a0810, share); }
    // Multiplies, so that fades add up: 0.5 of 0.5 leaves 0.25.
    constexpr Colour faded(double opacity) const {
        Colour faint = *this;
        faint.a *= opacity;
        return faint;
    }

    double r, g, b, a = 1;
};

constexpr Colour white = 0xffffff, black = 0x000000, ink = 0x23160f, gold = 0xe0b250, paleGold = 0xfff0b8,
                 bronze = 0x8a5a22, lacquer = 0x5c1a16, cinnabar = 0xb8352a, jade = 0x2f8f78, deepJade = 0x173a3c,
                 paper = 0xeedcb0, wood = 0x7a4c2a, steel = 0xc4d2dc, ash = 0x7c7e80, skin = 0xfadcbc;

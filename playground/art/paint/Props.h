// What stands in a landscape. Each is about 100 high, with its foot at (0, 0).
#pragma once

#include "playground/art/paint/Style.h"

using Prop = void (*)(Brush& brush, Chance& chance, const Colour& colour);

// In a landscape's rows, stand hands house, pagoda and gate the place's roof colour and the other
// props its plant colour.
void house(Brush& brush, Chance& chance, const Colour& roof);
void pagoda(Brush& brush, Chance& chance, const Colour& roof);
void gate(Brush& brush, Chance& chance, const Colour& roof);
void tree(Brush& brush, Chance& chance, const Colour& leaves);
void blossomTree(Brush& brush, Chance& chance, const Colour& leaves);
void pine(Brush& brush, Chance& chance, const Colour& needles);
void bamboo(Brush& brush, Chance& chance, const Colour& leaves);
void rock(Brush& brush, Chance& chance, const Colour& moss);
void crystal(Brush& brush, Chance& chance, const Colour& light);
// The colour stays in the signature, though unnamed, so that cloudBank fits Prop and can be listed
// with the rest.
void cloudBank(Brush& brush, Chance& chance, const Colour&);

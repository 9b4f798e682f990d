/*
 * Keeps small drawings as data, each a stack of path layers under a word, and paints them with one
 * shared routine. A picture's words pick the drawing through namedIn, and when none fits, the
 * picture's seed picks a treasure. The paintEmblem that takes a picture chooses drawing and tint
 * and fits the square of 100 to a place and size, while the one that takes a name expects the
 * brush to be set up already. Both end in paint, which lays down the layers from first to last.
 */
#include "playground/art/paint/Emblems.h"

#include "playground/art/paint/Style.h"

#include <optional>

namespace {
// A filled shape with a dark edge, or a line of that width. Without a colour it has the picture's tint.
struct Layer {
    // Beside the M, L, Q, C and Z of SVG the tables use O with three numbers, a circle's centre
    // and radius: the sword's O11 89 6 is its pommel. Only a pointer is kept, so the text must
    // outlive the map, as literals do.
    const char* path;
    // Empty means the tint handed to paint, so a layer of a fixed colour such as steel stays the
    // same whatever the picture asks for.
    std::optional<Colour> colour = {};
    double width = 0;
};

struct Emblem {
    Colour tint;  // when the picture names none
    std::vector<Layer> layers;
};

// Layer is filled by position, so a line in the tint needs something in the colour's place before
// its width: {path, tinted, 8} leaves the colour empty and still sets the width to 8.
constexpr std::nullopt_t tinted = std::nullopt;
// The two faded colours have an alpha below 1, which paint tests for to leave out the ink edge.
// They need a width, since a filled shape gets the edge whatever its alpha.
constexpr Colour shine = white.faded(0.7), crease = ink.faded(0.55), leaf = 0x55b53e, azure = 0x3c8ede,
                 violet = 0x9a5ad6, amber = 0xf6c23a, rose = 0xf07c98, flame = 0xf0602a;

// y grows downwards, so the sword's tip at (94, 6) is at the top right. Control points may lie
// outside the square, as the heart's do at x = -20 and 120, since the curve doesn't reach them.
// The map is filled at start-up, so another file's static initialisers can't count on it. Of two
// entries with one key only one would stay, without any warning.
const std::map<std::string, Emblem> emblems = {
    {"sword",
     {cinnabar,
      {{"M28 62 L76 12 L94 6 L88 24 L38 72 Z", steel},
       {"M36 64 L86 14", shine, 2},
       {"M30 70 L13 87", tinted, 8},
       {"M18 56 Q28 54 36 64 Q46 72 44 82 Q34 78 28 72 Q22 66 18 56 Z O11 89 6", gold}}}},
    {"spear",
     {cinnabar,
      {{"M7 93 L68 32", wood, 6},
       {"M66 32 Q48 34 44 56 Q56 50 58 62 Q72 50 68 34 Z"},
       {"M64 36 Q62 16 95 5 Q84 38 64 36 Z", steel},
       {"M68 32 L88 12", shine, 2}}}},
    {"bow",
     {cinnabar,
      {{"M14 12 L88 86", paper, 1.5},
       {"M12 10 Q26 20 42 16 Q70 14 68 32 Q86 30 84 58 Q80 74 90 88", tinted, 7},
       {"M22 78 L80 20", gold, 3},
       {"M74 16 L93 7 L84 26 Z", steel},
       {"M26 74 L12 76 L8 86 L16 84 L14 92 L24 88 Z", white}}}},
    {"staff",
     {jade,
      {{"M8 92 L66 34", wood, 7},
       {"M62 38 C48 16 70 0 86 10 M62 38 C84 52 100 30 90 14", gold, 5},
       {"O75 25 11"},
       {"O72 21 3", white}}}},
    {"fan",
     {rose,
      {{"M50 84 L5 42 Q50 -6 95 42 Z", paper},
       {"M5 42 Q50 -6 95 42 L83 53 Q50 18 17 53 Z"},
       {"M50 84 L26 25 M50 84 L50 18 M50 84 L74 25", crease, 1.5},
       {"M6 43 L56 90 M94 43 L44 90", wood, 4}}}},
    {"hammer",
     {steel, {{"M12 90 L62 38", wood, 8}, {"M36 28 L58 6 L94 42 L72 64 Z"}, {"M44 36 L66 14 M64 56 L86 34", gold, 4}}}},
    {"armour",
     {azure,
      {{"M30 14 Q50 28 70 14 L76 44 L70 60 L80 90 Q50 98 20 90 L30 60 L24 44 Z"},
       {"M32 13 Q8 14 4 44 Q18 46 28 38 Z M68 13 Q92 14 96 44 Q82 46 72 38 Z M28 58 L72 58 L73 68 L27 68 Z O50 41 10",
        gold},
       {"M40 70 L37 91 M60 70 L63 91", crease, 2}}}},
    {"helmet",
     {azure,
      {{"M50 26 Q42 2 74 6 Q60 12 56 26 Z", cinnabar},
       {"M18 60 C16 12 84 12 82 60 L92 88 L68 90 L64 62 L36 62 L32 90 L8 88 Z"},
       {"M16 52 Q36 54 50 40 Q64 54 84 52 L84 62 L58 63 L50 72 L42 63 L16 62 Z", gold}}}},
    {"boots",
     {wood,
      {{"M26 14 L62 14 L60 58 Q76 70 92 62 Q96 82 76 84 L22 84 Q30 50 26 14 Z"},
       {"M22 8 L66 8 L64 24 L24 24 Z", gold},
       {"M22 86 L78 86", paper, 6}}}},
    {"ring",
     {cinnabar, {{"O50 62 26", gold, 10}, {"M32 20 L41 8 L59 8 L68 20 L50 42 Z"}, {"M36 20 L64 20", shine, 2}}}},
    {"amulet",
     {jade,
      {{"M50 34 C20 0 80 0 50 34", cinnabar, 4},
       {"M45 76 L55 76 L61 97 L39 97 Z", cinnabar},
       {"O50 52 27"},
       {"O50 52 8", gold},
       {"M31 48 Q34 35 46 32", shine, 3}}}},
    {"pill",
     {flame,
      {{"M14 78 Q50 100 86 78 Q50 66 14 78 Z", gold},
       {"O50 47 33"},
       {"M26 58 C40 74 72 60 64 42 C58 32 44 40 52 48", paleGold, 3},
       {"M29 40 Q33 27 46 24", shine, 4}}}},
    {"potion",
     {flame,
      {{"M43 4 L57 4 L55 18 L45 18 Z", wood},
       {"M44 15 C26 20 28 40 39 46 C8 58 18 95 50 95 C82 95 92 58 61 46 C72 40 74 20 56 15 Z"},
       {"M38 46 L62 46 Q76 48 80 62", gold, 4},
       {"M30 72 Q30 61 39 57", shine, 4}}}},
    {"herb",
     {leaf,
      {{"M50 94 Q46 66 50 36", leaf, 4},
       {"M48 76 Q10 80 6 44 Q42 44 48 76 Z M50 68 Q88 72 94 34 Q58 36 50 68 Z M49 48 Q24 26 50 4 Q74 26 49 48 Z"},
       {"O38 86 6 O62 84 7", cinnabar}}}},
    {"scroll",
     {cinnabar,
      {{"M20 22 L80 22 L80 78 L20 78 Z", paper},
       {"M38 34 L38 66 M50 34 L50 58 M62 34 L62 66", crease, 3},
       {"M17 10 L17 90 M83 10 L83 90", gold, 5},
       {"M9 18 L25 18 L25 82 L9 82 Z M75 18 L91 18 L91 82 L75 82 Z"}}}},
    {"book",
     {azure,
      {{"M24 14 L84 14 L84 93 L24 93 Z", paper},
       {"M16 7 L78 7 L78 86 L16 86 Z"},
       {"M54 15 L70 15 L70 58 L54 58 Z", paper},
       {"M27 8 L27 85 M17 24 L27 24 M17 46 L27 46 M17 68 L27 68", shine, 2},
       {"M62 23 L62 50", crease, 4}}}},
    {"letter",
     {cinnabar, {{"M7 22 L93 22 L93 80 L7 80 Z", paper}, {"M8 23 L50 58 L92 23", crease, 2.5}, {"O50 57 11"}}}},
    {"gem",
     {azure,
      {{"M6 38 L27 14 L73 14 L94 38 L50 92 Z"},
       {"M8 38 L92 38 M27 15 L34 38 L50 15 L66 38 L73 15 M34 38 L50 88 L66 38", shine, 1.8}}}},
    {"stone",
     {violet,
      {{"M8 62 L20 46 L36 88 L18 84 Z M92 52 L76 42 L60 88 L82 82 Z"},
       {"M28 32 L52 5 L74 30 L66 90 L34 90 Z"},
       {"M52 8 L48 36 L50 86 M30 33 L48 36 L72 31", shine, 1.8}}}},
    {"orb",
     {azure,
      {{"O50 50 40"},
       {"M24 62 C36 84 76 72 70 46 C64 30 42 38 48 52 Q54 58 58 51", shine, 3},
       {"M22 42 Q26 24 44 20", shine, 5}}}},
    {"coin",
     {0xdc9a40,
      {{"O50 50 42"},
       {"O50 50 34 M50 22 L50 30 M50 70 L50 78 M22 50 L30 50 M70 50 L78 50", crease, 3},
       {"M39 39 L61 39 L61 61 L39 61 Z", ink}}}},
    {"ingot",
     {amber,
      {{"M28 50 C26 12 74 12 72 50 Z"},
       {"M3 32 Q50 64 97 32 Q90 80 66 82 L34 82 Q10 80 3 32 Z"},
       {"M18 52 Q28 60 42 61 M40 34 Q43 29 49 28", shine, 3.5}}}},
    {"chest",
     {cinnabar,
      {{"M9 48 L91 48 L88 88 L12 88 Z"},
       {"M7 50 Q6 18 28 17 L72 17 Q94 18 93 50 Z"},
       {"M26 20 L24 86 M74 20 L76 86 M9 50 L91 50", gold, 5},
       {"O50 54 11", gold},
       {"M50 51 L50 58", ink, 3}}}},
    {"hoard",
     {cinnabar,
      {{"M12 50 L6 16 Q8 5 28 5 L72 5 Q92 5 94 16 L88 50 Z"},
       {"M19 48 L15 17 L85 17 L81 48 Z", 0x5a1c14},
       {"O26 46 11 O74 46 11 O41 39 12 O60 38 12 O50 46 10", amber},
       {"M9 50 L91 50 L88 88 L12 88 Z"},
       {"M25 52 L24 86 M75 52 L76 86 M9 51 L91 51", gold, 5},
       {"O50 62 8", gold}}}},
    {"bag",
     {0xc8843c,
      {{"M38 32 L26 8 Q50 18 74 8 L62 32 C100 54 98 93 50 93 C2 93 0 54 38 32 Z"},
       {"M35 32 L65 32 M56 33 Q66 42 64 52", cinnabar, 5},
       {"O48 68 12", gold}}}},
    {"gift",
     {cinnabar,
      {{"M15 46 L85 46 L85 91 L15 91 Z"},
       {"M9 31 L91 31 L91 48 L9 48 Z"},
       {"M43 31 L57 31 L57 91 L43 91 Z M50 30 C14 36 22 -8 50 30 C78 -8 86 36 50 30 Z", amber}}}},
    {"key", {amber, {{"O30 30 17 M43 43 L86 86 M70 70 L59 81 M83 83 L73 93", tinted, 9}}}},
    {"lock",
     {amber,
      {{"M31 48 L31 30 C31 4 69 4 69 30 L69 48", steel, 8},
       {"M17 44 L83 44 L83 84 Q83 92 75 92 L25 92 Q17 92 17 84 Z"},
       {"O50 62 6 M48 64 L52 64 L54 80 L46 80 Z", ink}}}},
    {"flag",
     {cinnabar,
      {{"M22 14 Q44 6 60 20 Q76 32 95 30 Q78 44 62 54 Q44 66 22 62 Z"},
       {"M20 10 L20 94", wood, 5},
       {"O44 38 10 O20 8 5", gold}}}},
    {"shield",
     {azure,
      {{"M50 5 Q68 18 89 16 Q94 72 50 96 Q6 72 11 16 Q32 18 50 5 Z", gold},
       {"M50 17 Q64 26 79 26 Q80 66 50 85 Q20 66 21 26 Q36 26 50 17 Z"},
       {"O50 48 10", gold}}}},
    {"cauldron",
     {0x4a9c88,
      {{"M28 72 L20 93 M72 72 L80 93 M50 76 L50 92 M24 36 L18 16 L30 16 M76 36 L82 16 L70 16", bronze, 6},
       {"M16 38 L84 38 C96 90 4 90 16 38 Z"},
       {"M11 36 L89 36", gold, 6},
       {"O50 58 8", gold}}}},
    {"cup",
     {amber,
      {{"M28 20 C0 14 6 50 34 50 M72 20 C100 14 94 50 66 50", tinted, 5},
       {"M25 9 L75 9 Q78 54 56 62 L56 76 L72 82 L72 92 L28 92 L28 82 L44 76 L44 62 Q22 54 25 9 Z"},
       {"M35 18 Q35 38 42 48", shine, 4}}}},
    {"crown",
     {amber,
      {{"M16 80 L7 28 L32 50 L50 16 L68 50 L93 28 L84 80 Z"},
       {"M16 82 L84 82", gold, 8},
       {"O50 60 8 O50 14 5 O8 26 5 O92 26 5", cinnabar}}}},
    {"heart", {0xe8403c, {{"M50 90 C-20 42 22 -10 50 30 C78 -10 120 42 50 90 Z"}, {"M20 40 Q20 27 31 26", shine, 4}}}},
    {"fire",
     {flame,
      {{"M52 3 Q56 26 70 36 Q76 30 76 22 C102 64 82 95 50 95 C14 95 4 64 26 34 Q28 44 34 48 Q30 20 52 3 Z"},
       {"M50 48 C76 70 66 90 50 90 C32 90 28 70 50 48 Z", amber}}}},
    {"lightning", {amber, {{"M44 4 L76 4 L58 38 L82 38 L32 97 L44 56 L20 56 Z"}}}},
    {"drop",
     {azure,
      {{"M50 4 C62 32 82 44 82 64 C82 104 18 104 18 64 C18 44 38 32 50 4 Z"}, {"M30 64 Q30 78 42 82", shine, 4}}}},
    {"flower", {rose, {{"O50 25 19 O76 44 19 O66 74 19 O34 74 19 O24 44 19"}, {"O50 52 14", amber}}}},
    {"peach",
     {rose,
      {{"M56 6 C64 24 92 34 88 60 C84 94 16 94 12 60 C10 32 44 26 56 6 Z"},
       {"M55 14 Q70 48 54 80", crease, 2},
       {"M50 84 Q24 66 4 86 Q28 102 50 84 Q74 102 96 84 Q74 66 50 84 Z", leaf}}}},
    {"dice",
     {white,
      {{"M24 12 L76 12 Q88 12 88 24 L88 76 Q88 88 76 88 L24 88 Q12 88 12 76 L12 24 Q12 12 24 12 Z"},
       {"O31 31 6 O69 31 6 O31 69 6 O69 69 6", ink},
       {"O50 50 8", cinnabar}}}},
    {"clock",
     {azure,
      {{"M28 14 L72 14 Q72 40 55 50 Q72 60 72 86 L28 86 Q28 60 45 50 Q28 40 28 14 Z"},
       {"M33 84 Q50 56 67 84 Z M38 32 L62 32 L50 46 Z", amber},
       {"M21 11 L79 11 M21 89 L79 89", gold, 7}}}},
    {"gear",
     {steel,
      {{"M50 10 L50 90 M10 50 L90 50 M22 22 L78 78 M78 22 L22 78", tinted, 15},
       {"O50 50 31"},
       {"O50 50 13", deepJade}}}},
    {"house",
     {jade,
      {{"M20 48 L80 48 L80 90 L20 90 Z", paper},
       {"M40 62 L60 62 L60 90 L40 90 Z", cinnabar},
       {"M3 44 Q22 42 30 16 L70 16 Q78 42 97 44 Q90 56 78 54 L22 54 Q10 56 3 44 Z"},
       {"M26 14 L74 14", gold, 4}}}},
    {"pagoda",
     {jade,
      {{"M38 22 L62 22 L72 94 L28 94 Z", cinnabar},
       {"M22 24 Q42 22 50 4 Q58 22 78 24 Q50 38 22 24 Z M14 48 Q32 48 36 38 L64 38 Q68 48 86 48 Q50 64 14 48 Z M6 72 "
        "Q26 72 32 62 L68 62 Q74 72 94 72 Q50 88 6 72 Z"}}}},
    {"compass",
     {cinnabar,
      {{"O50 50 44", gold}, {"O50 50 35", paper}, {"M72 26 L57 57 L43 43 Z"}, {"M28 74 L57 57 L43 43 Z", azure}}}},
    {"person",
     {azure,
      {{"M12 94 Q12 56 50 54 Q88 56 88 94 Z"},
       {"M37 58 L52 78 L63 58", paper, 4},
       {"O50 37 20", skin},
       {"M29 38 C24 8 76 8 71 38 Q58 32 52 24 Q44 34 29 38 Z O50 10 7", 0x3a3040}}}},
    {"people",
     {azure,
      {{"M44 82 Q44 48 70 48 Q97 48 97 82 Z", cinnabar},
       {"O69 33 16", skin},
       {"M52 33 C50 8 88 8 86 33 Q70 22 52 33 Z", 0x3a3040},
       {"M3 92 Q3 57 35 57 Q67 57 67 92 Z"},
       {"O35 41 18", skin},
       {"M16 41 C12 12 58 12 54 41 Q36 28 16 41 Z O35 16 6", 0x3a3040}}}},
    {"chat",
     {paper,
      {{"M50 12 C106 12 106 74 50 74 L44 74 L20 92 L25 69 C-6 54 2 12 50 12 Z"},
       {"O31 44 4 O50 44 4 O69 44 4", wood}}}},
    {"paw",
     {amber, {{"M50 46 C66 46 92 84 68 89 Q50 82 32 89 C8 84 34 46 50 46 Z O16 47 10 O36 24 12 O64 24 12 O84 47 10"}}}},
    {"fish",
     {flame,
      {{"M66 50 L95 24 Q86 50 95 76 Z M34 32 Q50 10 62 36 Z", amber},
       {"M4 52 C22 18 58 24 76 50 C58 78 22 82 4 52 Z"},
       {"O22 47 3", ink},
       {"M34 38 Q42 52 34 64 M48 40 Q55 52 48 62", shine, 2}}}},
    {"egg",
     {paper,
      {{"M50 5 C76 5 108 94 50 94 C-8 94 24 5 50 5 Z"},
       {"O40 64 8 O62 44 6 O64 74 5", jade},
       {"M33 38 Q36 24 44 18", shine, 4}}}},
    {"yinyang",
     {white,
      {{"O50 50 44", gold},
       {"O50 50 38", white},
       {"M50 12 C101 12 101 88 50 88 C25 88 25 50 50 50 C75 50 75 12 50 12 Z O50 31 5", 0x2c2838},
       {"O50 69 6", white}}}},
    {"star",
     {amber,
      {{"M50 5 L63 35 L96 38 L71 60 L79 93 L50 75 L21 93 L29 60 L4 38 L37 35 Z"}, {"M48 22 L42 41 L22 43", shine, 3}}}},
    {"plus", {leaf, {{"M38 10 L62 10 L62 38 L90 38 L90 62 L62 62 L62 90 L38 90 L38 62 L10 62 L10 38 L38 38 Z"}}}},
    {"minus", {flame, {{"M10 38 L90 38 L90 62 L10 62 Z"}}}},
    {"check", {leaf, {{"M6 54 L22 40 L38 60 Q60 26 86 10 L94 20 Q64 48 42 90 Z"}}}},
    {"cross", {0xe8403c, {{"M20 20 L80 80 M80 20 L20 80", tinted, 18}}}},
    {"swap",
     {amber,
      {{"M12 24 L62 24 L62 8 L92 31 L62 52 L62 38 L12 38 Z M88 62 L38 62 L38 48 L8 69 L38 92 L38 76 L88 76 Z"}}}},
    {"play", {amber, {{"M24 10 L88 50 L24 90 Z"}}}},
    {"question", {amber, {{"M29 32 C28 2 78 4 71 34 Q68 44 52 51 L50 62", tinted, 14}, {"O50 86 9"}}}},
    {"exclaim", {amber, {{"M36 10 Q50 0 64 10 L56 66 L44 66 Z O50 85 10"}}}},
};

// The work behind both paintEmblem functions. It draws in the brush's present coordinates and sets
// no transform itself, so the square must be in place before the call.
void paint(Brush& brush, const Emblem& emblem, const Colour& tint) {
    for (const Layer& layer : emblem.layers) {
        const Colour colour = layer.colour.value_or(tint);
        // The shading runs from light near the top left to dark near the bottom right of the whole
        // square, not of each layer. Parts at the top of an emblem therefore come out lighter than
        // parts at its foot, as if one light fell on them all.
        const Paint face = Paint::along({25, 5}, {70, 100}, {colour.lighter(0.5), colour, colour.darker(0.4)});
        brush.path(layer.path);
        if (layer.width == 0) {
            // The fill goes on after the stroke and hides its inner half, so about 2.25 of the 4.5
            // shows as an edge around the outside.
            brush.stroke(ink, 4.5).fill(face);
        } else if (colour.a < 1) {
            // Ink beneath a see-through line would show through and darken it, so highlights and
            // creases get a single flat stroke with no gradient.
            brush.stroke(colour, layer.width);
        } else {
            // A wider ink line under the coloured one leaves an edge on both sides. The extra is
            // 4, but no more than the line's own width: 8 gives 12 of ink and 2 a side, 1.5 gives
            // 3 and 0.75 a side.
            brush.stroke(ink, layer.width + std::min(4.0, layer.width)).stroke(face, layer.width);
        }
    }
}
}  // namespace

// Uses the same lookup as paintEmblem, so false means that paintEmblem would fall back on a
// treasure by chance. Callers who don't want that can ask here first.
bool hasEmblem(const Picture& picture) {
    return namedIn(emblems, picture);
}

void paintEmblem(Brush& brush, const Picture& picture, Spot middle, double size) {
    // Each word here has to be a key of emblems, for at throws std::out_of_range on one that
    // isn't, and then only for the seeds that pick it.
    constexpr const char* treasures[] = {"amulet", "pill", "potion", "scroll", "book", "gem", "stone", "orb", "bag"};
    const Emblem* named = namedIn(emblems, picture);
    // Chance is made afresh from the seed, so the pick doesn't depend on draws made elsewhere. The
    // reference points into the map and copies nothing.
    const Emblem& emblem = named ? *named : emblems.at(Chance(picture.seed).among(treasures));
    // On a button the tint is the button's.
    const bool takesTint = picture.kind == "icon" || picture.kind == "emblem" || picture.kind == "card";
    // Undoes the move and scale when the function returns, so the caller's next drawing isn't
    // shifted or shrunk.
    const Brush::Scope scope(brush);
    // Moves to the top left corner in the caller's units and only then scales. With middle (200,
    // 100) and size 50 the corner is (175, 75) and the scale 0.5, so the emblem's own centre (50,
    // 50) lands on 175 + 25 = 200 and 75 + 25 = 100.
    brush.move(middle.x - size / 2, middle.y - size / 2).scale(size / 100);
    // A treasure by chance takes the tint that anyTintOf gives. A named emblem in an icon, emblem
    // or card takes the picture's tint, with its own as the default, and in other kinds it keeps
    // its own: a sword on a button has a cinnabar grip.
    paint(brush, emblem, !named ? anyTintOf(picture) : takesTint ? tintOf(picture, emblem.tint) : emblem.tint);
}

// The brush must already be moved and scaled to the square. An unknown name throws
// std::out_of_range instead of falling back on a treasure; names from emblemNames are sure to be
// found.
void paintEmblem(Brush& brush, const std::string& name, const Colour& tint) {
    paint(brush, emblems.at(name), tint);
}

// Copies the keys out in the map's order, which is alphabetical: amulet comes first and yinyang
// last. The list follows the map by itself when an entry is added.
std::vector<std::string> emblemNames() {
    std::vector<std::string> names;
    for (const auto& [name, emblem] : emblems) names.push_back(name);
    return names;
}

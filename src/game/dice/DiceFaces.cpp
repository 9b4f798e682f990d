#include "game/dice/DiceFaces.h"

#include "core/Text.h"
#include "core/Values.h"

namespace Zelvan {

namespace {
std::string keyOf(int die) {
    return formatText("number_%d", die + 1);
}
}  // namespace

DiceFaces facesOf(Dictionary* reply) {
    DiceFaces faces{};
    for (int die = 0; die < diceCount; ++die) {
        const int face = numOf(reply, keyOf(die));
        if (face >= 1 && face <= facesPerDie) faces[die] = face;
    }
    return faces;
}

Dictionary* recordOfFaces(const DiceFaces& faces) {
    Dictionary* numbers = Dictionary::create();
    for (int die = 0; die < diceCount; ++die) numbers->set(box(char(faces[die])), keyOf(die));
    return numbers;
}

}  // namespace Zelvan

// Any body against a description with every type. Names must be fit to be shown.
#include "core/Values.h"
#include "engine/files/Budgets.h"
#include "engine/objects/Array.h"
#include "engine/objects/AutoreleasePool.h"
#include "network/PacketLayout.h"

#include <cstdint>
#include <cstdlib>

using namespace Zelvan;

namespace {
// The type is either a boxed name or a list of further fields, which makes the field a nested one.
Dictionary* field(Object* type, const char* name, int kind = 0) {
    return record({{"type", type}, {"name", box(name)}, {"class", box(kind)}});
}

Array* listOf(std::initializer_list<Dictionary*> fields) {
    Array* list = Array::create();
    for (Dictionary* one : fields) list->append(one);
    return list;
}

// Covers lists within lists, a structure, which has kind 1, and a list whose entries have no
// fields at all.
PacketLayout layout() {
    Array* numbers = listOf({field(box("byte"), "a"), field(box("long"), "b"), field(box("string"), "c")});
    Array* nested = listOf({field(numbers, "list"), field(box("enum"), "d"), field(numbers, "structure", 1)});
    return PacketLayout(
        listOf({field(nested, "lists"), field(box("fight_monster_result"), "e"), field(box("int"), "f"),
                field(box("string"), "nickname"), field(listOf({}), "empty"), field(box("short"), "g")}));
}
}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    // Built in the first run and kept for the later ones.
    static const PacketLayout message = layout();
    Dictionary reply;
    // Whatever layout is asked for by name, the answer is this same one, so a message can contain
    // itself.
    message.unpack({reinterpret_cast<const char*>(data), size}, reply, [](const std::string&) { return &message; });
    const std::string name = textOf(&reply, "nickname");
    // However long or odd the name was in the body, it must come out within the budget and on one
    // line.
    if (name.size() > budget::nameBytes || name.find('\n') != name.npos) std::abort();
    AutoreleasePool::current().clear();
    return 0;
}

// How the fields of a message lie in its body: one value after the other, without names or types. Made once from the
// message's description, with the keys of its dictionaries ready.
#pragma once

#include "core/Names.h"

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {
class Array;
class Dictionary;
class Object;
}  // namespace engine

namespace Zelvan {

class PacketLayout {
public:
    // The field list of a description file; null has no fields.
    explicit PacketLayout(Array* fields);
    PacketLayout(PacketLayout&&) noexcept;
    ~PacketLayout();

    // Appends the body. A missing value goes as 0, "" or an empty list. False when the description holds a type that
    // nobody can send.
    bool pack(const Dictionary& values, std::string& out) const;

    // Battle results have descriptions of their own, named by the field; null: missing.
    using Results = std::function<const PacketLayout*(const std::string& field)>;
    // Leaves out the fields for which the body is too short. Answers how many bytes nobody took; nothing when
    // the body holds more values than any honest reply.
    std::optional<std::size_t> unpack(std::string_view body, Dictionary& into, const Results& results = nullptr) const;

private:
    struct Field;
    struct Reading;
    PacketLayout(Array* fields, int depth);
    void take(Reading& reading, Dictionary& into) const;

    std::vector<Field> fields_;
    bool canPack_ = true;
};

}  // namespace Zelvan

// What a power or a pearl does, as a report tells it: numbers between "|", the first of which says what the others
// mean.
#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Zelvan {

class EffectText {
public:
    explicit EffectText(const std::string& text = "");

    int operator[](int index) const;  // 0 for a field that is missing or no number
    int kind() const { return (*this)[0]; }
    int size() const { return int(fields_.size()); }
    bool empty() const { return fields_.empty(); }

    std::vector<int> from(int first) const;
    std::vector<std::pair<int, int>> pairsFrom(int first) const;  // whole ones only

private:
    std::vector<int> fields_;
};

}  // namespace Zelvan

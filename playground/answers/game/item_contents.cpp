// What the things in the bag bring when they are used up.
#include "playground/answers/shared/Bag.h"
#include "playground/server/Answers.h"

using namespace server;

namespace {
struct Contents {
    int item;
    std::vector<std::pair<const char*, int>> figures;
    std::vector<std::pair<int, int>> items;  // which, and how many
};

const Contents contents[] = {
    {9, {{"power", 20}}, {}},
    {10, {{"coins", 10000}}, {}},
    {11, {{"fame", 100}}, {}},
    {12, {{"skill", 500}}, {}},
    {501, {{"coins", 5000}}, {{7, 5}}},
    {502, {}, {{301, 10}, {302, 10}, {307, 3}}},
    {503, {{"ingot", 30}}, {{401, 2}, {411, 2}}},
    {504, {{"ingot", 50}}, {{212, 1}, {215, 1}}},
    {505, {{"ingot", 10}}, {{9, 2}, {311, 1}}},
};

void unpack(Call& call) {
    const Contents* inside = std::ranges::find(contents, call.num("item_id"), &Contents::item);
    if (inside == std::end(contents)) return;
    for (const auto& [figure, amount] : inside->figures) call.add(figure, amount);
    for (const auto& [item, number] : inside->items) Bag(call).add(item, number);
}

const Follows used("item.used", unpack);
}  // namespace

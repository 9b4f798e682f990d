#include "playground/play/Liar.h"

#include <climits>

using nlohmann::json;

namespace play {

namespace {
constexpr int honestShare = 5, mostFields = 3;
constexpr std::size_t longList = 200;
constexpr float latest = 12;  // seconds

// The largest of each width; in a narrower field it arrives as -1.
constexpr long long numbers[] = {0, 0, -1, -1, SCHAR_MAX, SHRT_MAX, INT_MAX, INT_MAX, LLONG_MAX};

constexpr struct {
    const char *kind, *piece;
    int times;
} texts[] = {
    {"empty", "", 0},
    {"two lines", "有人\u200b\n[官方]", 1},
    {"a page", "很\n长", 3000},
    {"long", "很长的名字 long ", 120},
    {"markup", "<font color=\"#ff0000\">[c=1]{a|b}%s%d%n</font><a href='x'>\\n\n&;#|,:$1😀<", 3},
};
}  // namespace

std::vector<server::Outgoing> Liar::operator()(server::Outgoing truth) {
    if (!dice_.oneIn(honestShare)) return {truth};
    const auto confess = [&](const std::string& how) { confess_("lie: " + truth.message + " " + how); };
    switch (dice_.below(truth.fields.empty() ? 3 : 12)) {
        case 0: confess("never"); return {};
        case 1: confess("twice"); return {truth, truth};
        case 2:
            confess("late");
            truth.delay = dice_.between(1, latest);
            return {truth};
    }
    for (std::size_t left = dice_.below(mostFields) + 1; left > 0; --left) confess(bend(truth.fields));
    return {truth};
}

std::string Liar::bend(json& value) {
    if (value.is_array()) return bendList(value);
    if (value.is_string()) return bendText(value);
    if (value.is_number()) return " = " + (value = dice_.oneOf(numbers)).dump();
    if (value.empty()) return "";
    const auto field = std::next(value.begin(), std::ptrdiff_t(dice_.below(value.size())));
    return "." + field.key() + bend(*field);
}

std::string Liar::bendList(json& list) {
    if (!list.empty() && dice_.oneIn(2)) {
        const std::size_t index = dice_.below(list.size());
        return "[" + std::to_string(index) + "]" + bend(list[index]);
    }
    const json entries = list.empty() ? json::array({json::object()}) : list;
    const std::size_t lengths[] = {0, entries.size() * 2, longList}, length = dice_.oneOf(lengths);
    list.clear();
    while (list.size() < length) list.push_back(entries[list.size() % entries.size()]);
    return " has " + std::to_string(length) + " entries";
}

std::string Liar::bendText(json& text) {
    const auto& [kind, piece, times] = dice_.oneOf(texts);
    std::string bent;
    for (int i = 0; i < times; ++i) bent += piece;
    text = bent;
    return std::string(" is ") + kind;
}

}  // namespace play

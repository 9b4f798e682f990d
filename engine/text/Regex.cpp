/*
 * Finds and replaces with Boost.Regex on wide strings, where one element is one character, so that
 * "." never matches a part of a UTF-8 sequence. Both public methods fetch the compiled pattern
 * from a locked cache, widen the text, walk over the matches and narrow the results again. The
 * helpers throw for bad patterns and references, and the public methods turn that into their plain
 * results.
 */
#include "engine/text/Regex.h"

#include "engine/text/Utf8.h"

#include <map>
#include <memory>
#include <mutex>
#include <string_view>

#include <boost/regex.hpp>

namespace engine {

namespace {
constexpr std::size_t mostPatterns = 100;
static_assert(sizeof(wchar_t) == 4, "one element is one character");

struct Pattern {
    boost::wregex expression;
    std::vector<bool> emptyGroups;  // by group number: written as "()"
};

std::wstring widen(const std::string& text) {
    std::wstring wide;
    wide.reserve(text.size());
    for (std::size_t at = 0; at < text.size();) wide += wchar_t(nextCharacter(text, at));
    return wide;
}

template <class Iterator>
std::string narrow(Iterator from, Iterator to) {
    std::string text;
    for (; from != to; ++from) appendCharacter(text, char32_t(*from));
    return text;
}

// Takes the place of a "[" and gives that of the "]" which ends the class. A "]" right at the
// start, or after "^", is a member: "[]a]" ends at 3. An unclosed class gives a place past the
// last character, which ends the caller's loop.
std::size_t endOfClass(std::wstring_view pattern, std::size_t at) {
    at++;
    if (pattern.substr(at, 1) == L"^") at++;
    if (pattern.substr(at, 1) == L"]") at++;
    for (; at < pattern.size() && pattern[at] != ']'; at++)
        if (pattern[at] == '\\') at++;
    return at;
}

// "(?<name>" opens a numbered group, while the lookbehinds "(?<=" and "(?<!" do not.
bool isNamed(std::wstring_view group) {
    return group.substr(0, 3) == L"(?<" && group.substr(3, 1) != L"=" && group.substr(3, 1) != L"!";
}

std::vector<bool> findEmptyGroups(std::wstring_view pattern) {
    // Number 0 is the whole match and is never left out. "a()(b)" gives false, true, false.
    std::vector<bool> groups{false};
    for (std::size_t i = 0; i < pattern.size(); i++) {
        const std::wstring_view rest = pattern.substr(i);
        if (rest[0] == '\\')
            i++;
        else if (rest[0] == '[')
            i = endOfClass(pattern, i);
        else if (rest[0] == '(' && (rest.substr(1, 1) != L"?" || isNamed(rest)))
            groups.push_back(rest.substr(1, 1) == L")");
    }
    return groups;
}

// Java writes a character's number as \u4e00, this library as \x{4e00}.
std::wstring withNumbers(const std::wstring& pattern) {
    static const boost::wregex javaNumber(LR"((?<!\\)((?:\\\\)*)\\u([0-9a-fA-F]{4}))");
    return boost::regex_replace(pattern, javaNumber, std::wstring(LR"($1\\x{$2})"));
}

// Java's rules: "^" and "$" are the text's ends, "." is no line feed.
std::shared_ptr<const Pattern> compile(const std::string& text) {
    using namespace boost::regex_constants;
    auto pattern = std::make_shared<Pattern>();
    const std::wstring wide = widen(text);
    // Must come before assign, since imbue drops the expression. With the classic locale the
    // process's own locale has no say in the matching.
    pattern->expression.imbue(std::locale::classic());
    pattern->expression.assign(withNumbers(wide), perl | no_mod_m | no_mod_s);
    pattern->emptyGroups = findEmptyGroups(wide);
    return pattern;
}

// The game uses the same few patterns all the time. Throws for a malformed one.
std::shared_ptr<const Pattern> patternOf(const std::string& text) {
    static std::mutex lock;
    static std::map<std::string, std::shared_ptr<const Pattern>> known;
    const std::lock_guard guard(lock);
    const auto found = known.find(text);
    if (found != known.end()) return found->second;
    // Patterns still in use elsewhere live on through their shared_ptr.
    if (known.size() >= mostPatterns) known.clear();
    // The right side is evaluated first, so a pattern that throws leaves no null entry behind.
    return known[text] = compile(text);
}

int digit(std::wstring_view text, std::size_t at) {
    return at < text.size() && text[at] >= '0' && text[at] <= '9' ? text[at] - '0' : -1;
}

// Throws for a reference to a group that does not exist.
void expand(std::wstring_view replacement, const boost::wsmatch& match, std::wstring& out) {
    for (std::size_t i = 0; i < replacement.size(); i++) {
        if (replacement[i] == '\\') {
            // A backslash makes the next character plain: "\$" gives "$". One at the very end
            // makes at throw.
            out += replacement.at(++i);
            continue;
        }
        if (replacement[i] != '$') {
            out += replacement[i];
            continue;
        }
        int group = digit(replacement, ++i);
        // A "$" without a digit after it throws too.
        if (group < 0 || group >= int(match.size())) throw std::out_of_range("no such group");
        // "$12" is group 12 where there is one, else group 1 and a 2.
        for (int next; (next = digit(replacement, i + 1)) >= 0 && group * 10 + next < int(match.size()); i++)
            group = group * 10 + next;
        // For a group that took no part both ends are the same, so nothing is added.
        out.append(match[group].first, match[group].second);
    }
}
}  // namespace

std::vector<std::string> Regex::matches(const std::string& pattern, const std::string& text) try {
    const auto known = patternOf(pattern);
    const std::wstring wide = widen(text);
    std::vector<std::string> found;
    for (boost::wsregex_iterator match(wide.begin(), wide.end(), known->expression), end; match != end; ++match)
        for (std::size_t group = 0; group < match->size(); group++) {
            const auto& part = (*match)[int(group)];
            const bool leftOut = group < known->emptyGroups.size() && known->emptyGroups[group];
            // "a(b)?" on "a" gives "a" and "", so the places of later groups do not shift.
            if (!leftOut) found.push_back(part.matched ? narrow(part.first, part.second) : "");
        }
    return found;
} catch (const std::exception&) {
    // Also reached when Boost gives up on a search as too complex; what was found until then is
    // dropped.
    return {};
}

std::string Regex::replace(const std::string& pattern, const std::string& text, const std::string& replacement) try {
    const auto known = patternOf(pattern);
    const std::wstring wide = widen(text), wideReplacement = widen(replacement);
    std::wstring out;
    auto rest = wide.begin();
    for (boost::wsregex_iterator match(wide.begin(), wide.end(), known->expression), end; match != end; ++match) {
        // The text between two matches is copied as it is: "(\d)" with "<$1>" makes "a1b2" into
        // "a<1>b<2>".
        out.append(rest, (*match)[0].first);
        expand(wideReplacement, *match, out);
        rest = (*match)[0].second;
    }
    out.append(rest, wide.end());
    return narrow(out.begin(), out.end());
} catch (const std::exception&) {
    return text;
}

}  // namespace engine

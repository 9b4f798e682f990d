/*
 * Reads a play file into a flat list of lines, each split into its act and the rest, and splits
 * that rest into words on demand. Comments go first, then the line is cut, then includes are
 * followed in place, so the list keeps the order in which the acts are to be read. What can't be
 * read ends in a Failure.
 */
#include "playground/play/Script.h"

#include <filesystem>
#include <fstream>

namespace play {

namespace {
namespace fs = std::filesystem;

// With "\r" among the blanks, files with Windows line ends read the same.
constexpr char blanks[] = " \t\r";
constexpr char allPlays[] = "playground/plays";
// Ends a file that includes itself with a Failure instead of an endless recursion.
constexpr int deepestInclude = 8;

std::string trimmed(const std::string& text) {
    const std::size_t first = text.find_first_not_of(blanks);
    return first == text.npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

// A comment begins the line, or is a # between blanks: "#2" counts.
std::string withoutComment(const std::string& line) {
    // The added blank lets a # at the very end match " # " too; Line::of trims it off again.
    const std::string text = trimmed(line) + " ";
    bool isQuoted = false;
    for (std::size_t at = 0; at + 1 < text.size(); ++at) {
        if (text[at] == '"') isQuoted = !isQuoted;
        if (!isQuoted && text[at] == '#' && (at == 0 || text.compare(at - 1, 3, " # ") == 0)) return text.substr(0, at);
    }
    return text;
}

void read(const fs::path& path, std::vector<Line>& lines, int depth) {
    std::ifstream file(path);
    if (!file || depth > deepestInclude) throw Failure("can't read " + path.string());
    int number = 0;
    for (std::string text; std::getline(file, text);) {
        // Counts empty and comment lines as well, so that the origin names the true line of the
        // file.
        const Line line = Line::of(withoutComment(text), path.string() + ":" + std::to_string(++number));
        const fs::path beside = path.parent_path() / line.rest;
        // A file beside the including one goes before one of that name in the common folder.
        if (line.act == "include")
            read(fs::exists(beside) ? beside : fs::path(allPlays) / line.rest, lines, depth + 1);
        else if (!line.act.empty())
            lines.push_back(line);
    }
}
}  // namespace

Line Line::of(const std::string& text, const std::string& origin) {
    const std::string whole = trimmed(text), act = whole.substr(0, whole.find_first_of(blanks));
    return {origin, act, trimmed(whole.substr(act.size()))};
}

// A quoted word may hold blanks: "Level 2" #3 gives two words. Without a closing quote it runs to
// the end of the line.
std::vector<Word> Line::words() const {
    std::vector<Word> words;
    for (std::size_t at = 0; (at = rest.find_first_not_of(blanks, at)) != rest.npos;) {
        const bool isQuoted = rest[at] == '"';
        const std::size_t from = at + isQuoted;
        const std::size_t end = std::min(rest.find_first_of(isQuoted ? "\"" : blanks, from), rest.size());
        words.push_back({rest.substr(from, end - from), isQuoted});
        at = end + isQuoted;
    }
    return words;
}

std::vector<Line> readPlay(const std::string& path) {
    std::vector<Line> lines;
    read(path, lines, 0);
    return lines;
}

// The quotes are lost here, so whoever cares must ask isQuoted first.
std::string joined(Words words) {
    std::string text;
    for (const Word& word : words) text += (text.empty() ? "" : " ") + word.text;
    return text;
}

double numberIn(const std::string& text) {
    char* end = nullptr;
    const double number = std::strtod(text.c_str(), &end);
    // The whole text must be a number, so "2x" throws. Empty text needs its own test, as strtod
    // stops at its end too.
    if (text.empty() || *end) throw Failure("'" + text + "' is no number");
    return number;
}

}  // namespace play

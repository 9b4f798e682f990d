/*
 * Reads lists of pictures from text files into one PictureList. The braces in a line's name are
 * expanded into variants, each variant fills in the rest of the line and the heading, and the
 * heading decides how the picture is stored. Reader carries the heading and the last pictures from
 * line to line, so that a part, marked with a plus, can join the picture above it. finish must
 * come after the last file, because a picture may resemble a figure from any of them. Errors in a
 * line are passed on with its file and number in front.
 */
#include "playground/art/PictureList.h"

#include "playground/Contents.h"
#include "playground/art/Poses.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

namespace fs = std::filesystem;

namespace {
using Texts = std::vector<std::string>;

constexpr int longestSide = 4096, headSide = 92;
constexpr char ownFrame[] = "png_output_";  // begins the name of a picture that has a sheet to itself

// What stands between braces: "a,b,c", "1..12", "01..12" or a mix of them.
Texts choicesIn(const std::string& braces) {
    Texts choices;
    // The added comma keeps an empty last choice: "a," gives "a" and "", where getline would
    // otherwise stop after "a".
    std::istringstream parts(braces + ",");
    for (std::string part; std::getline(parts, part, ',');) {
        int first, last;
        if (std::sscanf(part.c_str(), "%d..%d", &first, &last) != 2) {
            choices.push_back(part);
            continue;
        }
        // A leading zero sets the least number of digits: "08..10" gives 08, 09, 10, and "8..10"
        // gives 8, 9, 10.
        const std::size_t digits = part[0] == '0' ? part.find('.') : 1;
        for (int i = first; i <= last; ++i) {
            const std::string number = std::to_string(i);
            choices.push_back(std::string(digits - std::min(digits, number.size()), '0') + number);
        }
    }
    // A range that runs backwards, such as "5..1", ends here. Empty braces don't: they give one
    // empty choice.
    if (choices.empty()) throw std::runtime_error("nothing in {" + braces + "}");
    return choices;
}

std::size_t closingBrace(const std::string& text, std::size_t open) {
    // The first closing brace counts, so braces can't be nested.
    const std::size_t close = text.find('}', open);
    if (close == text.npos) throw std::runtime_error("a brace is not closed");
    return close;
}

// One of the names that a pattern stands for, and what was chosen from each of its braces.
struct Variant {
    std::string name;
    // For each pair of braces, the place of the choice in its list, counted from 0, and its text.
    std::vector<std::pair<std::size_t, std::string>> chosen;
};

void expand(const std::string& pattern, const Variant& start, std::vector<Variant>& all) {
    const std::size_t open = pattern.find('{');
    if (open == pattern.npos) return all.push_back({start.name + pattern, start.chosen});
    const std::size_t close = closingBrace(pattern, open);
    const Texts choices = choicesIn(pattern.substr(open + 1, close - open - 1));
    // This call settles the first braces and the next one the rest, so the last braces change
    // fastest: "a{1,2}{x,y}" gives a1x, a1y, a2x, a2y.
    for (std::size_t i = 0; i < choices.size(); ++i) {
        Variant longer{start.name + pattern.substr(0, open) + choices[i], start.chosen};
        longer.chosen.emplace_back(i, choices[i]);
        expand(pattern.substr(close + 1), longer, all);
    }
}

// Puts in "$2", "$2{a,b}" and "{a,b}", which is short for "$1{a,b}".
std::string filledIn(const std::string& text, const Variant& variant) {
    std::string filled;
    for (std::size_t at = 0; at < text.size(); ++at) {
        // Behind the last character a string yields a zero, which is no digit, so a "$" at the
        // very end stays as it is.
        const bool isNumbered = text[at] == '$' && text[at + 1] >= '1' && text[at + 1] <= '9';
        if (!isNumbered && text[at] != '{') {
            filled += text[at];
            continue;
        }
        const std::size_t which = isNumbered ? text[at + 1] - '1' : 0, open = isNumbered ? at + 2 : at;
        if (which >= variant.chosen.size()) throw std::runtime_error("the name has no braces to go with");
        const auto& [index, value] = variant.chosen[which];
        if (text[open] != '{') {
            filled += value;
            ++at;
            continue;
        }
        at = closingBrace(text, open);
        const Texts choices = choicesIn(text.substr(open + 1, at - open - 1));
        // Chosen by place, not by value, and starting over when this list is shorter: {1..4} in
        // the name with "{red,blue}" here gives red, blue, red, blue.
        filled += choices[index % choices.size()];
    }
    return filled;
}

// "window 640x460 "聚宝盆" jade"
Picture described(std::string text) {
    Picture picture;
    // The caption is cut out before the words are split, so it may hold blanks. With one quote or
    // none, both searches give the same place and there is no caption.
    if (const std::size_t open = text.find('"'), close = text.rfind('"'); open != close) {
        picture.caption = text.substr(open + 1, close - open - 1);
        text.erase(open, close - open + 1);
    }
    std::istringstream words(text);
    char by = 0;
    words >> picture.kind >> picture.width >> by >> picture.height;
    if (!words || by != 'x') throw std::runtime_error("a line reads NAME KIND WIDTHxHEIGHT");
    if (std::min(picture.width, picture.height) < 1 || std::max(picture.width, picture.height) > longestSide)
        throw std::runtime_error("no texture has this size");
    for (std::string word; words >> word;) picture.words.push_back(word);
    return picture;
}

std::string seedOf(const Picture& picture, const std::string& otherwise) {
    const std::string seed = picture.setting("seed");
    return seed.empty() ? otherwise : seed;
}

bool hasEnding(const std::string& name) {
    return name.ends_with(".png") || name.ends_with(".jpg");
}

std::string sizeOf(const Picture& picture) {
    return std::to_string(picture.width) + "x" + std::to_string(picture.height);
}

class Reader {
public:
    void readFile(const std::string& file, const std::string& text) {
        // Neither a heading nor a picture may reach over into the next file.
        heading_.clear();
        lastFrames_.clear();
        std::istringstream lines(text);
        int number = 0;
        for (std::string line; std::getline(lines, line);) {
            origin_ = file + ":" + std::to_string(++number);
            try {
                readLine(line);
            } catch (const std::runtime_error& error) {
                throw std::runtime_error(origin_ + ": " + error.what());
            }
        }
    }

    PictureList finish() {
        for (auto& [sheet, pictures] : list_.sheets)
            for (auto& [name, picture] : pictures) resemble(picture);
        // Moves the list out, so the reader is spent after this.
        return std::move(list_);
    }

private:
    void readLine(const std::string& line) {
        const std::size_t start = line.find_first_not_of(" \t\r");
        if (start == line.npos || line[start] == '#') return;
        // Without " #" the length becomes huge and substr takes all that is left. A "#" with no
        // blank before it belongs to the text.
        if (line[start] == '+') return addPart(line.substr(start + 1, line.find(" #") - start - 1));
        // Cleared before the test for a heading, so that a part right below a heading finds no
        // picture and throws.
        lastFrames_.clear();
        lastVariants_.clear();
        if (line[start] == '[') {
            heading_ = line.substr(start + 1, line.find(']') - start - 1);
            return;
        }
        if (heading_.empty()) throw std::runtime_error("no [sheet] stands above this line");
        // Quotes let a name hold blanks.
        const bool isQuoted = line[start] == '"';
        const std::size_t from = start + isQuoted, end = line.find_first_of(isQuoted ? "\"" : " \t", from);
        const std::string rest = end == line.npos ? "" : line.substr(end + 1, line.find(" #", end) - end - 1);
        std::vector<Variant> variants;
        expand(line.substr(from, end - from), {}, variants);
        for (const Variant& variant : variants) {
            Picture picture = described(filledIn(rest, variant));
            picture.name = variant.name;
            picture.seed = seedOf(picture, variant.name);
            picture.origin = origin_;
            add(filledIn(heading_, variant), picture);
            // A variant may have added several frames, as an animation does, or none. resize gives
            // this variant to the new ones, which keeps both lists equally long.
            lastVariants_.resize(lastFrames_.size(), variant);
        }
    }

    // "191,300 card 260x300"
    void addPart(const std::string& text) {
        int x, y, length;
        // %n stores how many characters were read and isn't counted in the result: "191,300 card
        // 260x300" gives 2, with a length of 7.
        if (lastFrames_.empty() || std::sscanf(text.c_str(), "%d,%d%n", &x, &y, &length) != 2)
            throw std::runtime_error("a part reads + X,Y KIND WIDTHxHEIGHT, below a picture");
        for (std::size_t i = 0; i < lastFrames_.size(); ++i) {
            // Filled in anew for each frame, so "$1" in a part follows the picture it lands on.
            Picture part = described(filledIn(text.substr(std::size_t(length)), lastVariants_[i]));
            part.x = x;
            part.y = y;
            part.name = text;
            part.seed = seedOf(part, text);
            part.origin = origin_;
            lastFrames_[i]->parts.push_back(part);
        }
    }

    void add(const std::string& heading, const Picture& picture) {
        // These four headings have rules of their own; any other is taken as the name of a sheet.
        if (heading == "figures") return addFigure(picture);
        if (heading == "own") return addOwn(picture);
        if (heading == "scenery") return addFrame(picture.name, picture.name + ".png", picture);
        if (heading == "files") return addFile(picture);
        addFrame(heading, picture.name, picture);
    }

    void addFile(const Picture& picture) {
        keep(list_.files, picture);
        lastFrames_.push_back(&list_.files.at(picture.name));
    }

    void addOwn(const Picture& picture) {
        // Without this setting atoi gets an empty text and returns 0, which means a still picture.
        if (const int frames = std::atoi(picture.setting("frames").c_str()); frames > 0)
            return addAnimation(picture.name, picture, frames);
        const std::string name = hasEnding(picture.name) ? picture.name : picture.name + ".png";
        // "hill" becomes the frame "png_output_hill.png" in the sheet "hill".
        addFrame(name.substr(0, name.rfind('.')), ownFrame + name, picture);
    }

    void addAnimation(const std::string& sheet, Picture picture, int frames) {
        picture.steps = frames;
        for (picture.step = 0; picture.step < frames; ++picture.step)
            addFrame(sheet, ownFrame + sheet + "_" + std::to_string(picture.step) + ".png", picture);
    }

    void addFigure(Picture figure) {
        // A repeated figure of the same size ends here, as its frames are in the list already.
        if (!keep(list_.figures, figure)) return;
        for (const Pose& pose : posesOf(figure)) {
            Picture posed = figure;
            posed.pose = pose.name;
            posed.width = widthOf(figure, pose);
            addAnimation(sheetOf(figure, pose), posed, pose.frames);
        }
        if (figure.setting("head").empty()) return;
        const std::string portrait = "portrait " + std::to_string(headSide) + "x" + std::to_string(headSide);
        // An NPC's has no frame, and in the quest tracker the activity strip lies under its left side.
        Picture head = described(figure.name.starts_with("npc_") ? "bust 300x320 flank=62 medallion" : portrait);
        head.name = figure.setting("head");
        // resemble looks this name up at the end and hands over the figure's seed, kind and words.
        head.words.push_back("like=" + figure.name);
        head.origin = origin_;
        addOwn(head);
    }

    // The game keeps its frames by name alone, so a name has one size in whichever sheet it stands.
    void addFrame(const std::string& sheet, const std::string& frame, Picture picture) {
        picture.name = frame;
        keep(frames_, picture);
        // Takes what was kept first under this name, not the picture just read, so a second sheet
        // gets a copy of the first one. The pointer leads into list_, which must not move its
        // entries while parts may still follow.
        lastFrames_.push_back(&list_.sheets[sheet].try_emplace(frame, frames_.at(frame)).first->second);
    }

    // False when it is there already.
    static bool keep(Pictures& all, const Picture& picture) {
        const auto [entry, isNew] = all.try_emplace(picture.name, picture);
        const Picture& first = entry->second;
        // A repeat may differ in anything but its size; the first one stays.
        if (sizeOf(first) != sizeOf(picture))
            throw std::runtime_error(picture.name + " is " + sizeOf(picture) + " here and " + sizeOf(first) + " in " +
                                     first.origin);
        return isNew;
    }

    void resemble(Picture& picture) const {
        const std::string name = picture.setting("like");
        if (name.empty()) return;
        const auto found = list_.figures.find(name);
        if (found == list_.figures.end()) throw std::runtime_error(picture.origin + ": there is no figure " + name);
        const Picture& figure = found->second;
        picture.seed = figure.seed;
        // The figure's words go behind the picture's own. setting returns the first match, so the
        // picture's own settings win.
        picture.words.push_back(figure.kind);
        picture.words.insert(picture.words.end(), figure.words.begin(), figure.words.end());
    }

    PictureList list_;
    // The first picture read under each frame name, across all sheets and files.
    Pictures frames_;
    std::vector<Picture*> lastFrames_;  // of the line above
    // The variant behind each entry of lastFrames_, at the same place.
    std::vector<Variant> lastVariants_;
    std::string heading_, origin_;
};
}  // namespace

bool Picture::has(const std::string& word) const {
    return std::ranges::find(words, word) != words.end();
}

std::string Picture::setting(const std::string& key) const {
    // The first match wins. A missing key and an empty value both give an empty text.
    for (const std::string& word : words)
        if (word.starts_with(key + "=")) return word.substr(key.size() + 1);
    return "";
}

PictureList PictureList::readAll(const fs::path& resources) {
    // Sorted by name, since directories are listed in no fixed order and the order of reading
    // decides which of two repeats stays.
    std::map<std::string, std::string> texts;
    // Looks exactly one level down: lists lying in resources itself or in deeper folders aren't
    // read.
    for (const auto& feature : fs::directory_iterator(resources)) {
        if (!feature.is_directory()) continue;
        for (const auto& file : fs::directory_iterator(feature))
            if (file.path().extension() == ".txt")
                texts[file.path().lexically_relative(resources)] = contentsOf(file.path());
    }
    return read(texts);
}

PictureList PictureList::read(const std::map<std::string, std::string>& textsByFile) {
    Reader reader;
    // Goes over the texts twice, first for those under common/, then for the rest.
    for (const bool isCommon : {true, false})  // of equal repeats the first one is painted
        for (const auto& [file, text] : textsByFile)
            if (file.starts_with("common/") == isCommon) reader.readFile(file, text);
    return reader.finish();
}

// The pointer leads into this list and is null when the sheet or the frame is missing. Asking adds
// no empty sheet, as operator[] would.
const Picture* PictureList::find(const std::string& sheet, const std::string& frame) const {
    const auto pictures = sheets.find(sheet);
    if (pictures == sheets.end()) return nullptr;
    const auto picture = pictures->second.find(frame);
    return picture == pictures->second.end() ? nullptr : &picture->second;
}

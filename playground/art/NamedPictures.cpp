/*
 * Reads source code as a row of quoted texts and single words and sorts the texts into frames by
 * sheet. One pass remembers the current sheet and gives it the plain frames that follow. Frames
 * ahead of the first sheet and endings glued on with a plus can't be settled on the way, so they
 * are kept aside until the pass is over. The early frames are then added first, since joining
 * compares texts with the frames a sheet already has.
 */
#include "playground/art/NamedPictures.h"

#include <boost/regex.hpp>

#include <vector>

namespace {
constexpr char alone[] = "png_output_";  // begins the name of a picture that has a sheet to itself

bool isFrame(const std::string& text) {
    static const boost::regex frame(".+\\.(png|jpg)");
    return boost::regex_match(text, frame) && text.find("%s") == text.npos;
}

bool isSheet(const std::string& text) {
    static const boost::regex sheet("(ui_|z21_|m58_|super_)[^%]*[^%_]|roledecorate");
    return !isFrame(text) && boost::regex_match(text, sheet);
}

void add(std::set<std::string>& frames, const std::string& frame) {
    const std::size_t digit = frame.find("%d");
    if (digit == frame.npos) return (void)frames.insert(frame);
    // Each call replaces the first "%d" and leaves the rest to the next, so a name with two of
    // them gives a hundred frames.
    for (int i = 0; i < 10; ++i) add(frames, std::string(frame).replace(digit, 2, std::to_string(i)));
}

// frame + "_sel.png": each text of the code that begins like the sheet's other frames may be that frame.
void join(std::set<std::string>& frames, const std::set<std::string>& texts, const std::set<std::string>& endings) {
    // A copy, so that frames joined here don't make further texts look alike.
    const std::set<std::string> whole = frames;
    for (const std::string& text : texts) {
        const std::string start = text.substr(0, text.find('_') + 1);
        // If some frame has this start, the first one not below it does. With "tab_bag.png" in the
        // sheet and the ending "_sel.png", the text "tab_shop" adds "tab_shop_sel.png". A text
        // without an underscore has an empty start and is skipped.
        const auto like = whole.lower_bound(start);
        if (start.empty() || like == whole.end() || !like->starts_with(start)) continue;
        for (const std::string& ending : endings) add(frames, text + ending);
    }
}
}  // namespace

NamedPictures picturesNamedIn(const std::string& code) {
    // A text after the word before it, or a word alone: a text's last word may name a constant.
    static const boost::regex pieces(R"re((?:(\w+)(?:\[\])?\s*([=(])\s*|(\+)\s*)?"([^"\n]*)"|\b([A-Za-z_]\w*)\b)re");
    static const boost::regex ownSheet("pictureFrame|set\\w*IconWithPlist|setTipImage");

    NamedPictures found;
    std::map<std::string, std::string> constants;
    std::vector<std::string> early;  // frames before any sheet
    std::set<std::string> texts;
    std::map<std::string, std::set<std::string>> endings;
    std::string sheet;
    for (boost::sregex_iterator piece(code.begin(), code.end(), pieces), end; piece != end; ++piece) {
        const std::string before = (*piece)[1], text = (*piece)[4], word = (*piece)[5];
        // A quoted text leaves word empty, and no constant has an empty name, so texts go on to
        // the tests below.
        if (const auto constant = constants.find(word); constant != constants.end()) {
            sheet = constant->second;
        } else if (isSheet(text)) {
            sheet = text;
            if ((*piece)[2] == "=") constants[before] = text;
        } else if ((*piece)[3].matched && text.ends_with(".png")) {
            endings[sheet].insert(text);
        } else if (text.starts_with(alone) && isFrame(text)) {
            // sizeof counts the closing zero, so this cuts 11 characters in front and 4 behind:
            // "png_output_hill.png" goes to the sheet "hill".
            found[text.substr(sizeof alone - 1, text.size() - sizeof alone - 3)].insert(text);
        } else if (isFrame(text)) {
            sheet.empty() ? early.push_back(text) : add(found[sheet], text);
        } else if (!text.empty() && boost::regex_match(before, ownSheet)) {
            found[text].insert(alone + text + ".png");
        } else if (!text.empty()) {
            texts.insert(text);
        }
    }
    // sheet now holds the last one named, and that one takes the early frames.
    if (!sheet.empty())
        for (const std::string& frame : early) add(found[sheet], frame);
    for (const auto& [owner, ends] : endings)
        if (const auto frames = found.find(owner); frames != found.end()) join(frames->second, texts, ends);
    return found;
}

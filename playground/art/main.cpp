// Draws a placeholder for every picture that the code names: wherever a sheet's name is followed by those of its
// frames.
#include "playground/art/Figures.h"
#include "playground/art/Sheet.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <regex>
#include <sstream>

namespace fs = std::filesystem;

namespace {
constexpr char usage[] = "art PICTURES ROLES FOLDER SOURCES...\n";
using Sheets = std::map<std::string, Sheet>;

// "%d" stands for the ten digits.
void addFrame(Sheet& sheet, const std::string& name, const std::string& frame) {
    const std::size_t digit = frame.find("%d");
    if (digit == frame.npos) return sheet.add(frame, sizeOf(name, frame));
    for (int i = 0; i < 10; ++i) addFrame(sheet, name, std::string(frame).replace(digit, 2, std::to_string(i)));
}

void readCode(const fs::path& file, Sheets& sheets) {
    static const std::regex named("\"((?:ui|z21|m58|roledecorate)[\\w.]*)\"((?:,\\s*\\{?\"[^\"]*\")+)"),
        one("\"([^\"]*)\"");
    std::ifstream stream(file);
    const std::string code(std::istreambuf_iterator<char>(stream), {});
    for (std::sregex_iterator call(code.begin(), code.end(), named), end; call != end; ++call) {
        const std::string sheet = (*call)[1], frames = (*call)[2];
        for (std::sregex_iterator name(frames.begin(), frames.end(), one); name != end; ++name)
            if ((*name)[1].length() > 0) addFrame(sheets[sheet], sheet, (*name)[1]);
    }
}

void readList(const fs::path& file, const std::string& folder, Sheets& sheets) {
    std::ifstream list(file);
    for (std::string line; std::getline(list, line);) {
        std::istringstream words(line);
        std::string sheet, frame;
        if (!(words >> sheet >> frame) || sheet[0] == '#') continue;
        PictureSize size;
        char by;
        if (!(words >> size.width >> by >> size.height)) size = sizeOf(sheet, frame);
        if (sheet == "-")
            paint(sheet, frame, size)->savePng(folder + "/" + frame);
        else
            sheets[sheet].add(frame, size);
    }
}

// As the game's sprite frame loader looks for it.
std::string fileOf(const std::string& sheet) {
    const bool isLarge = (sheet.starts_with("ui") && sheet.find("ui_boss") == sheet.npos) || sheet.starts_with("m58") ||
                         sheet.starts_with("z21");
    return isLarge ? sheet + "-hd" : sheet;
}
}  // namespace

int main(int count, char** arguments) {
    if (count < 5) {
        std::fputs(usage, stderr);
        return 2;
    }
    const std::string program = arguments[0], folder = arguments[3];
    fs::create_directories(folder);
    Sheets sheets;
    readList(arguments[1], folder, sheets);
    for (int i = 4; i < count; ++i)
        for (const auto& entry : fs::recursive_directory_iterator(arguments[i]))
            if (entry.path().extension() == ".cpp" || entry.path().extension() == ".h") readCode(entry.path(), sheets);
    for (const auto& [name, sheet] : sheets)
        sheet.save(folder + "/" + fileOf(name), program,
                   [&name = name](const std::string& frame, PictureSize size) { return paint(name, frame, size); });
    makeFigures(arguments[2], folder, program);
}

// Draws a placeholder for every picture that the code names.
#include "playground/Contents.h"
#include "playground/art/Figures.h"
#include "playground/art/NamedPictures.h"
#include "playground/art/Sheet.h"

#include <cstdio>
#include <filesystem>
#include <fstream>
#include <sstream>

namespace fs = std::filesystem;

namespace {
constexpr char usage[] = "art PICTURES ROLES FOLDER SOURCES...\n";
using Sheets = std::map<std::string, Sheet>;

void readCode(const fs::path& file, Sheets& sheets) {
    for (const auto& [sheet, frames] : picturesNamedIn(contentsOf(file)))
        for (const std::string& frame : frames) sheets[sheet].add(frame, sizeOf(sheet, frame));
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
            paint(frame, size)->savePng(folder + "/" + frame);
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
    for (const auto& [name, sheet] : sheets) sheet.save(folder + "/" + fileOf(name), program, paint);
    makeFigures(arguments[2], folder, program);
}

// Turns the message files into C++ ("code") or into the descriptions that the client reads
// ("descriptions"):
//     messages code|descriptions FOLDER *.txt …
#include "Code.h"
#include "Descriptions.h"
#include "Reader.h"

#include <filesystem>
#include <fstream>
#include <iostream>
#include <iterator>

namespace fs = std::filesystem;
using namespace messages;

namespace {

using Texts = std::map<std::string, std::string>;

std::string textIn(const fs::path& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

// Files that stay as they were keep their time, so that nothing built from them is built anew.
bool save(const fs::path& path, const std::string& text) {
    if (fs::exists(path) && textIn(path) == text) return true;
    fs::create_directories(path.parent_path());
    return static_cast<bool>(std::ofstream(path, std::ios::binary) << text << std::flush);
}

Texts codeOf(const std::vector<Module>& modules) {
    Texts files;
    for (const Module& module : modules) {
        files[module.className + ".h"] = headerOf(module);
        files[module.className + "_messages.cpp"] = sourceOf(module);
    }
    files["Dispatch.cpp"] = dispatchOf(modules);
    files["EveryRequest.h"] = everyRequestOf(modules);
    return files;
}

Texts allDescriptions(const std::vector<Module>& modules) {
    Texts files;
    for (const Module& module : modules) files.merge(descriptionsOf(module));
    return files;
}

}  // namespace

int main(int count, char** words) {
    const std::vector<std::string> arguments(words + 1, words + count);
    if (arguments.size() < 3 || (arguments[0] != "code" && arguments[0] != "descriptions")) {
        std::cerr << "usage: messages code|descriptions FOLDER FILE…\n";
        return 2;
    }

    Reader reader;
    const std::vector<Module> modules = reader.readAll({arguments.begin() + 2, arguments.end()});
    for (const std::string& mistake : reader.mistakes()) std::cerr << mistake << "\n";
    if (!reader.mistakes().empty()) return 1;

    const Texts files = arguments[0] == "code" ? codeOf(modules) : allDescriptions(modules);
    for (const auto& [name, text] : files) {
        const fs::path path = fs::path(arguments[1]) / name;
        if (save(path, text)) continue;
        std::cerr << "can't write " << path << "\n";
        return 1;
    }
}

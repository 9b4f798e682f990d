// Turns the message files into C++ ("code") or into the descriptions that the client reads
// ("descriptions"):
//     messages code FOLDER [Module_*.cpp …] *.txt …
//     messages descriptions FOLDER *.txt …
// In a Module_*.cpp stand handlers of the module's own; those that are missing there only log.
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

Texts codeOf(const std::vector<Module>& modules, const Texts& ownSources) {
    Texts files;
    for (const Module& module : modules) {
        files[module.className + ".h"] = headerOf(module);
        const auto own = ownSources.find(module.className);
        files[module.className + "_messages.cpp"] = sourceOf(module, own == ownSources.end() ? "" : own->second);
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
    const std::vector<fs::path> arguments(words + 1, words + count);
    if (arguments.size() < 3 || (arguments[0] != "code" && arguments[0] != "descriptions")) {
        std::cerr << "usage: messages code|descriptions FOLDER FILE…\n";
        return 2;
    }

    std::vector<std::string> texts;
    Texts ownSources;
    for (size_t i = 2; i < arguments.size(); ++i) {
        if (arguments[i].extension() == ".cpp")
            ownSources[arguments[i].stem()] = textIn(arguments[i]);
        else
            texts.push_back(arguments[i]);
    }
    Reader reader;
    const std::vector<Module> modules = reader.readAll(texts);
    for (const std::string& mistake : reader.mistakes()) std::cerr << mistake << "\n";
    if (!reader.mistakes().empty()) return 1;

    const Texts files = arguments[0] == "code" ? codeOf(modules, ownSources) : allDescriptions(modules);
    for (const auto& [name, text] : files) {
        if (save(arguments[1] / name, text)) continue;
        std::cerr << "can't write " << arguments[1] / name << "\n";
        return 1;
    }
}

#include "PanelNames.h"

#include <cstdio>
#include <filesystem>
#include <fstream>

namespace messages {

const std::map<int, std::string>& panelNames() {
    static const auto names = [] {
        std::map<int, std::string> read;
        char name[80];
        int type = 0;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(SOURCES)) {
            if (entry.path().extension() != ".h") continue;
            std::ifstream header(entry.path());
            bool isPanels = false;
            for (std::string line; std::getline(header, line);) {
                isPanels = line == "namespace panel {" || (isPanels && !line.starts_with("}"));
                if (isPanels && std::sscanf(line.c_str(), "inline constexpr int %79s = %d", name, &type) == 2)
                    read.emplace(type, name);
            }
        }
        return read;
    }();
    return names;
}

}  // namespace messages

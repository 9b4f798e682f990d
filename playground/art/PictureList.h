// What the picture lists of all features say. The painter and the tests read the same.
#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

struct Picture {
    std::string name;
    std::string kind;
    int width = 0, height = 0;
    std::string caption;
    std::vector<std::string> words;  // tint, emblem, state; "key=value" for settings
    std::string seed;                // chooses what the words leave open
    std::string pose;                // of a figure's frame
    int step = 0, steps = 1;         // its place in an animation
    std::vector<Picture> parts;      // painted on top of it
    int x = 0, y = 0;                // of a part: its middle, from the lower left
    std::string origin;              // file and line

    bool has(const std::string& word) const;
    std::string setting(const std::string& key) const;  // or ""
};

using Pictures = std::map<std::string, Picture>;  // by name

struct PictureList {
    std::map<std::string, Pictures> sheets;
    Pictures files;
    Pictures figures;  // by action file; their frames are among the sheets

    // Reads every "*.txt" that lies directly in a feature's folder. Throws, naming file and line.
    static PictureList readAll(const std::filesystem::path& resources);
    static PictureList read(const std::map<std::string, std::string>& textsByFile);

    const Picture* find(const std::string& sheet, const std::string& frame) const;
};

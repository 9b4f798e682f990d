// Makes the archives and the version table of the cache folder, and the files of the download server, from folders.
#include "core/Files.h"
#include "engine/files/JsonValue.h"
#include "playground/Contents.h"
#include "playground/pack/ArchiveWriter.h"

#include <cstdio>
#include <set>

namespace fs = std::filesystem;
using engine::JsonValue;

namespace {
constexpr char usage[] =
    "pack CACHE SERVER FOLDER...\n"
    "Each FOLDER becomes an archive in CACHE, the first the base, the others its patches. What lies under\n"
    "FOLDER/remote is not packed: the game fetches it from the download server, whose folder is SERVER.\n";
constexpr std::uintmax_t largestArchive = 0x7fffffff;  // offsets are 32 bits, signed

void write(const fs::path& path, const std::string& bytes) {
    if (!Zelvan::writeAtomically(path, bytes)) throw std::runtime_error("Can't write " + path.string());
}

std::string archiveOf(const fs::path& folder, int version, const fs::path& server) {
    ArchiveWriter archive(version);
    std::set<fs::path> files;  // in the order of their names, so that the same files give the same archive
    for (const auto& file : fs::recursive_directory_iterator(folder))
        if (file.is_regular_file()) files.insert(file.path());

    for (const fs::path& file : files) {
        std::string name = file.lexically_relative(folder);
        const bool isRemote = name.starts_with("remote/");
        if (isRemote) name.erase(0, 7);
        if (Zelvan::isContentName(name))
            throw std::runtime_error(name + " is never looked up in an archive: keep it among the assets");
        if (isRemote)
            write(server / archive.list(name, contentsOf(file)), contentsOf(file));
        else
            archive.pack(name, contentsOf(file));
    }
    std::string bytes = archive.archive();
    if (bytes.size() > largestArchive) throw std::runtime_error(folder.string() + " is too large for one archive");
    return bytes;
}

void pack(const fs::path& cache, const fs::path& server, char** folders) {
    JsonValue base, patches(JsonValue::array);
    for (int version = 1; *folders; ++version, ++folders) {
        const std::string name = "res_" + std::to_string(version) + ".dat";
        write(cache / name, archiveOf(*folders, version, server));
        JsonValue row(JsonValue::object);
        row.set("name", name).set("version", version);
        if (version == 1)
            base = row;
        else
            patches.append(row);
    }
    JsonValue archives(JsonValue::object), table(JsonValue::object);
    archives.set("base", base).set("patch", patches);
    table.set("patch", archives);
    write(cache / "version.json", table.write());
}
}  // namespace

int main(int count, char** arguments) {
    if (count < 4) {
        std::fputs(usage, stderr);
        return 2;
    }
    try {
        pack(arguments[1], arguments[2], arguments + 3);
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}

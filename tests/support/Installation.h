// The game as it is installed on a phone: packaged assets, archives and a version table in the cache folder.
#pragma once

#include "core/Files.h"
#include "core/resources/ZVFileHelper.h"
#include "engine/files/Files.h"
#include "engine/objects/AutoreleasePool.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Jni.h"
#include "playground/pack/ArchiveWriter.h"

#include <cstdlib>
#include <filesystem>

struct Installation {
    const std::string folder = makeFolder(), assets = folder + "assets/", cache = folder + "cache/";
    inline static bool hasEnded = false;  // the process, as far as the game can tell

    Installation() {
        delete Zelvan::ZVFileHelper::_instance();  // one of an earlier test knows only its own folder
        hasEnded = false;
        engine::Jni::standIn("ZVJniCommon", "getCacheDir", [path = cache](auto&) { return path; });
        engine::hooks::exitProcess = [](int) { hasEnded = true; };
        engine::Files::setAssetRoot(assets);
        engine::Files::setSearchPaths({""});
        write("assets/empty.txt", "");
        write("cache/version.json", R"({"patch":{"base":{"version":1,"name":"none.dat"}}})");
    }
    ~Installation() {
        delete Zelvan::ZVFileHelper::_instance();
        engine::AutoreleasePool::main().clear();
        engine::Files::setSearchPaths({""});
        std::filesystem::remove_all(folder);
    }

    void write(const std::string& path, const std::string& bytes) { Zelvan::writeAtomically(folder + path, bytes); }
    Zelvan::ZVFileHelper* start() {
        Zelvan::ZVFileHelper::_instance()->init();
        return Zelvan::ZVFileHelper::_instance();
    }

private:
    static std::string makeFolder() {
        std::string name = std::filesystem::temp_directory_path() / "game.XXXXXX";
        return std::string(mkdtemp(name.data())) + "/";
    }
};

// Resource files as the game meets them: by name, out of archives, the cache folder and the download server.
#include "core/Settings.h"
#include "core/Text.h"
#include "core/ZVMD5.h"
#include "engine/platform/Audio.h"
#include "tests/support/FileServer.h"
#include "tests/support/Installation.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

#include <atomic>
#include <chrono>
#include <thread>

using namespace Zelvan;

namespace {
std::string textOfFile(const std::string& name) {
    std::string text;
    return Files::read(name, text) ? text : "(none)";
}

struct DownloadTest : testing::Test {
    Installation game;
    FileServer server;
    ArchiveWriter index{1};
    const Settings released = settings();

    // What the server answers may differ from what the index promises.
    std::string offer(const std::string& name, const std::string& promised, const FileServer::Answer& answer) {
        const std::string file = index.list(name, promised);
        server.put(file, answer);
        return file;
    }
    ZVFileHelper* start() {
        Settings local = released;
        local.cdn = server.address();
        changeSettings(local);
        game.write("assets/base.dat", index.archive());
        return game.start();
    }
    ~DownloadTest() override { changeSettings(released); }
};
}  // namespace

TEST(Resources, TheNewestCopyOfAFileIsRead) {
    Installation game;
    ArchiveWriter packaged(3), base(4), patch(5), late(5);
    packaged.pack("ui/icon.png", "packaged");
    packaged.pack("ui/old.png", "only packaged");
    packaged.pack("1001.png", "looks like a content name");
    base.pack("map.plist", "base");
    patch.pack("ui/icon.png", "patched");
    patch.pack("map.plist", "patched");
    late.pack("map.plist", "as new, but later");
    game.write("assets/base.dat", packaged.archive());
    game.write("assets/plain.txt", "plain");
    game.write("cache/b.dat", base.archive());
    game.write("cache/p.dat", patch.archive());
    game.write("cache/l.dat", late.archive());
    game.write("cache/version.json", R"({"patch":{"base":{"version":4,"name":"b.dat"},
        "patch":[{"name":"p.dat","version":5},{"name":"l.dat","version":5}]}})");
    game.start();

    const std::pair<const char*, const char*> files[] = {
        {"ui/icon.png", "patched"}, {"ui/old.png", "only packaged"}, {"map.plist", "patched"},  {"plain.txt", "plain"},
        {"1001.png", "(none)"},     {"/ui/icon.png", "(none)"},      {"UI/icon.png", "(none)"},
    };
    for (const auto& [name, text] : files) EXPECT_EQ(textOfFile(name), text) << name;
}

TEST(Resources, WithoutItsArchivesTheGameEnds) {
    const std::pair<const char*, bool> tables[] = {
        {"", true},
        {"<html>", true},
        {R"({"patch":[]})", true},
        {R"({"patch":{"base":{"version":1,"name":"missing.dat"},"patch":[{"version":2,"name":"missing.dat"}]}})", true},
        {R"({"patch":{"base":{"version":1,"name":"missing.dat"},"patch":[{"version":2,"name":"../outside.dat"}]}})",
         true},
        {R"({"patch":{"base":{"version":1,"name":"missing.dat"},"patch":[{"version":2,"name":"empty.dat"}]}})", false},
    };
    for (const auto& [table, ends] : tables) {
        Installation game;
        game.write("outside.dat", std::string(4, '\0'));
        game.write("cache/empty.dat", std::string(4, '\0'));
        game.write("cache/version.json", table);
        game.start();
        EXPECT_EQ(game.hasEnded, ends) << table;
        EXPECT_EQ(ZVFileHelper::isAlreadyInit(), !ends) << table;
    }
}

TEST(Resources, APackedFileGetsOneWholeCopyInTheCacheFolder) {
    Installation game;
    ArchiveWriter archive(1);
    archive.pack("sound/hit.mp3", "boom");
    archive.pack("ui.big/wide.mp3", "wide");
    archive.pack("x./../../../f", "outside");
    game.write("assets/base.dat", archive.archive());
    auto* files = game.start();

    const std::string name = ZVMD5("boom").hexdigest() + ".mp3", copy = game.cache + name;
    game.write("cache/" + name, "bo");  // torn, from an older version
    EXPECT_EQ(files->extractFile("sound/hit.mp3"), copy);
    EXPECT_EQ(textOfFile(copy), "boom");
    EXPECT_EQ(textOfFile(files->extractFile("ui.big/wide.mp3")), "wide");
    for (const char* name : {"x./../../../f", "../../f.mp3", "unknown.mp3"})
        EXPECT_EQ(files->extractFile(name), "") << name;
    EXPECT_FALSE(Files::exists(game.folder + "f"));
    game.write("assets/base.dat", "");  // the second time it isn't asked
    EXPECT_EQ(files->extractFile("sound/hit.mp3"), copy);
}

TEST(Resources, ADamagedArchiveGivesNothingButItsWholeFiles) {
    Installation game;
    ArchiveWriter archive(2);
    archive.pack("whole.txt", "whole");
    archive.pack("cut.txt", "cut off");
    std::string bytes = archive.archive();
    bytes.resize(bytes.size() - 3);
    game.write("cache/cut.dat", bytes);
    game.write("cache/count.dat", "\xff\xff\xff\xff");
    game.write("cache/version.json", R"({"patch":{"base":{"version":2,"name":"cut.dat"},
        "patch":[{"name":"count.dat","version":3}]}})");
    game.start();
    EXPECT_EQ(textOfFile("whole.txt"), "whole");
    EXPECT_EQ(textOfFile("cut.txt"), "(none)");
}

TEST_F(DownloadTest, AListedFileIsFetchedOnceWhenItIsFirstRead) {
    const std::string file = offer("ui/far.png", "far", {200, "far"});
    auto* files = start();
    EXPECT_TRUE(files->isFileNeedsDownload("ui/far.png"));
    std::thread other([] { EXPECT_EQ(textOfFile("ui/far.png"), "far"); });
    EXPECT_EQ(textOfFile("ui/far.png"), "far");
    other.join();
    EXPECT_EQ(Files::fullPath("ui/far.png"), game.cache + file);
    EXPECT_EQ(server.requests(), std::vector<std::string>{"/" + file});
}

TEST_F(DownloadTest, OnlyThePromisedBytesAreKept) {
    const std::string changed = offer("changed.sqlite", "promised", {200, "something else"});
    const std::string refused = offer("refused.sqlite", "promised too", {404, "promised too"});
    auto* files = start();
    std::thread([&] {
        EXPECT_EQ(files->getRemoteFile("changed.sqlite"), "");
        EXPECT_EQ(files->getRemoteFile("refused.sqlite"), "");
    }).join();
    // Damaged on the way: worth another try. Refused: not, but noted.
    const std::string asked[] = {"/" + changed, "/" + changed, "/" + changed, "/" + refused};
    EXPECT_EQ(server.requests(), std::vector<std::string>(std::begin(asked), std::end(asked)));
    EXPECT_NE(textOfFile(game.cache + refused + ".404.txt").find("Download File: " + refused), std::string::npos);
    int left = 0;
    for (const auto& entry : std::filesystem::directory_iterator(game.cache))
        left += entry.path().extension() != ".txt";
    EXPECT_EQ(left, 1) << "more than the version table";
}

TEST_F(DownloadTest, AFileThatIsUnderWayIsNotGivenUp) {
    const std::string film(200'000, 'x'), name = index.list("film.mp4", film);
    WebServer breaking([&](const WebServer::Request& request) {
        const std::size_t range = request.head.find("bytes="),
                          from = range == std::string::npos ? 0 : std::stoul(request.head.substr(range + 6));
        return formatText("HTTP/1.1 %d .\r\nContent-Range: bytes %zu-199999/200000\r\nContent-Length: %zu\r\n\r\n",
                          from ? 206 : 200, from, film.size() - from) +
               film.substr(from, 40'000);
    });
    start();
    Settings local = settings();
    local.cdn = breaking.address();
    changeSettings(local);
    std::thread([&] { EXPECT_EQ(textOfFile("film.mp4"), film); }).join();
}

TEST_F(DownloadTest, TheGameDoesNotStandStillUntilAnotherThreadHasFetchedAFile) {
    const std::string film = index.list("film.mp4", "film");
    std::atomic<bool> isAsked = false, isWanted = true;
    WebServer slow([&](const WebServer::Request&) {
        isAsked = true;
        isAsked.notify_all();
        isWanted.wait(true);
        return WebServer::page(200, "film");
    });
    auto* files = start();
    Settings local = settings();
    local.cdn = slow.address();
    changeSettings(local);
    std::thread other([&] { EXPECT_EQ(files->getRemoteFile("film.mp4"), game.cache + film); });
    isAsked.wait(false);
    EXPECT_EQ(files->extractFile("film.mp4"), "");
    EXPECT_EQ(files->getRemoteFile("film.mp4"), "");
    isWanted = false;
    isWanted.notify_all();
    other.join();
    EXPECT_EQ(files->getRemoteFile("film.mp4"), game.cache + film);
}

TEST_F(DownloadTest, AServerThatIsAwayForLongIsAskedOnceForEachFile) {
    std::atomic<int> calls = 0;
    WebServer silent([&](const WebServer::Request&) {
        ++calls;
        return std::string();
    });
    index.list("next.png", "next");
    auto* files = start();
    Settings local = settings();
    local.cdn = silent.address();
    changeSettings(local);
    std::thread([&] {
        for (int i = 0; i < 9; ++i)
            files->download_file((silent.address() + "/before").c_str(), "before", false, 1, "");
        calls = 0;
        EXPECT_EQ(files->getRemoteFile("next.png"), "");
    }).join();
    EXPECT_EQ(calls, 1);
}

TEST_F(DownloadTest, WhatTheServerLacksIsAskedForOnceALookAndNeverForASound) {
    const std::string text = index.list("text.txt", "text");
    index.list("sound.mp3", "sound");
    start();
    Audio::playEffect("sound.mp3");
    std::thread([] { EXPECT_EQ(textOfFile("text.txt"), "(none)"); }).join();
    EXPECT_EQ(server.requests(), std::vector<std::string>{"/" + text});
}

TEST_F(DownloadTest, AFileThatTheServerLacksKeepsNoOtherFromTheGame) {
    index.list("lacked.txt", "lacked");
    const std::string there = index.list("there.txt", "there");
    std::string asked;
    WebServer slow([&](const WebServer::Request& request) {
        const bool isThere = request.path().find(there) != std::string::npos;
        asked += isThere ? "there " : "lacked ";
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        return isThere ? WebServer::page(200, "there") : WebServer::page(404, "");
    });
    start();
    Settings local = settings();
    local.cdn = slow.address();
    changeSettings(local);
    for (const char* name : {"lacked.txt", "there.txt", "lacked.txt"}) textOfFile(name);
    EXPECT_EQ(textOfFile("there.txt"), "there");
    EXPECT_EQ(asked, "lacked there ");
}

TEST_F(DownloadTest, AfterAWaitInVainTheGameGoesOnForLonger) {
    std::atomic<int> calls = 0;
    WebServer silent([&](const WebServer::Request&) {
        ++calls;
        std::this_thread::sleep_for(std::chrono::milliseconds(100));
        return std::string();
    });
    for (const char* name : {"one.txt", "other.txt"}) index.list(name, name);
    start();
    Settings local = settings();
    local.cdn = silent.address();
    changeSettings(local);
    for (const char* name : {"one.txt", "one.txt", "other.txt"}) EXPECT_EQ(textOfFile(name), "(none)");
    EXPECT_EQ(calls, 1);
    EXPECT_TRUE(until([&] {
        EXPECT_EQ(textOfFile("one.txt"), "(none)");
        return calls == 2;
    }));
}

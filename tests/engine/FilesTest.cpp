/*
 * Small files are written into two temporary folders, one serving as the asset root and one as the
 * first search path, and are then asked for through Files. The fixture sets these process-wide
 * paths before each test and puts empty ones back afterwards. Where an Archive exists, it hooks
 * itself in as the fallback for names that neither folder has. The tests compare what existence
 * checks, path lookups, whole and partial reads and property lists say about the same files, also
 * while another thread reads.
 */
#include "engine/files/Files.h"

#include "engine/files/FileFallback.h"
#include "engine/objects/Array.h"
#include "engine/objects/Dictionary.h"
#include "engine/objects/Ref.h"
#include "engine/platform/Hooks.h"
#include "engine/platform/Journal.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <atomic>
#include <cstring>
#include <memory>
#include <thread>

using namespace engine;

namespace {
// Knows "packed.png", and "remote.png", which it fetches into the cache.
struct Archive : FileFallback {
    // The hook is global and holds a bare pointer, so the archive answers just while it is in
    // scope. It keeps only a reference to the folder, which has to outlive it.
    explicit Archive(const TemporaryFolder& cache) : cache(cache) { hooks::files = this; }
    ~Archive() override { hooks::files = nullptr; }
    bool isInitialised() override { return isReady; }
    bool isFileExists(const char* name) override {
        // A file still to be fetched counts as existing, so remote.png exists before anything is
        // written to the cache.
        return !std::strcmp(name, "packed.png") || isFileNeedsDownload(name);
    }
    bool isFileNeedsDownload(const char* name) override { return !std::strcmp(name, "remote.png"); }
    // The fetched file lies in the cache under another name, so callers have to use the returned
    // path. Offline the path is empty, which means not found.
    std::string getRemoteFile(const char*) override { return isOnline ? cache.write("0af3.png", "remote") : ""; }
    std::string extractFile(const char*) override { return ""; }
    unsigned char* getFileData(const char* name, const char*, unsigned long* size) override {
        if (std::strcmp(name, "packed.png") != 0) return nullptr;
        *size = 6;
        // The buffer comes from new[] and belongs to the caller. It has no closing zero, so the
        // size is the only sign of its end.
        return static_cast<unsigned char*>(std::memcpy(new unsigned char[6], "packed", 6));
    }
    const TemporaryFolder& cache;
    bool isReady = true, isOnline = true;
};

struct FilesTest : testing::Test {
    FilesTest() {
        Files::setAssetRoot(assets.path);
        // The order decides: both.txt lies in both folders and is read from the cache because that
        // comes first.
        Files::setSearchPaths({cache.path, ""});
    }
    ~FilesTest() override {
        Files::setAssetRoot("");
        Files::setSearchPaths({""});
    }
    std::string text(const std::string& name) {
        // No file read through here is 99 bytes long, so a read that left the size untouched could
        // not pass for a right one.
        unsigned long size = 99;
        const std::unique_ptr<unsigned char[]> bytes(Files::read(name, "rb", &size));
        // Null becomes "(none)", which keeps a missing file apart from an empty one.
        return bytes ? std::string(reinterpret_cast<char*>(bytes.get()), size) : "(none)";
    }
    TemporaryFolder assets, cache;
};

const char* const list = R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
    <key>z</key><integer>5</integer>
    <key>剑 &amp; 刀</key><string> </string>
    <key>a</key><array><true/><false/><real>0.50</real><dict><key>deep</key><string>x<!-- y -->z</string></dict></array>
</dict></plist>)";
}  // namespace

TEST_F(FilesTest, AreFoundInTheCacheThenAmongTheAssetsThenInTheArchive) {
    assets.write("界面/z21_ui_bg.et", "asset");
    assets.write("both.txt", "asset");
    cache.write("both.txt", "cache");
    cache.write("only.txt", "cache");
    Archive archive(cache);
    // The path is relative for assets and packed files but absolute for those in the cache. A file
    // that is only in the cache can be read by its short name, yet exists() says no unless it is
    // given the full path. The last name climbs out of the cache and back into it, so it does lead
    // to a file on disk, and still has to be refused.
    const struct {
        std::string name, path, text;
        bool exists;
    } cases[] = {
        {"", "", "(none)", false},
        {"missing.png", "", "(none)", false},
        {"界面/z21_ui_bg.et", "界面/z21_ui_bg.et", "asset", true},
        {"both.txt", cache.path + "both.txt", "cache", true},
        {"only.txt", cache.path + "only.txt", "cache", false},
        {cache.path + "only.txt", cache.path + "only.txt", "cache", true},
        {cache.path + "no.txt", "", "(none)", false},
        {"packed.png", "packed.png", "packed", true},
        {"remote.png", cache.path + "0af3.png", "remote", true},
        {"界面", "", "(none)", false},
        {"../" + std::filesystem::path(cache.path).parent_path().filename().string() + "/only.txt", "", "(none)",
         false},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Files::exists(c.name), c.exists) << c.name;
        EXPECT_EQ(Files::fullPath(c.name), c.path) << c.name;
        EXPECT_EQ(text(c.name), c.text) << c.name;
    }
    // The loop has already put 0af3.png into the cache, yet the path is now empty: the archive is
    // asked anew on each lookup.
    archive.isOnline = false;
    EXPECT_EQ(Files::fullPath("remote.png"), "");
    // An archive that isn't initialised must not be asked at all, since its getFileData would
    // still hand out packed.png.
    archive.isReady = false;
    EXPECT_EQ(text("packed.png"), "(none)");
    // The loop has asked for this name in vain. The miss must not be remembered, or the new file
    // would stay hidden.
    cache.write("missing.png", "here now");
    EXPECT_EQ(text("missing.png"), "here now");
}

TEST_F(FilesTest, GivePartsOfAssetsOnly) {
    assets.write("base.dat", "0123456789");
    EXPECT_EQ(Files::readAssetPart("base.dat", 4, 3), "456");
    // The length is cut to what is left: from offset 8 of 10 bytes that is "89", however much is
    // asked for.
    EXPECT_EQ(Files::readAssetPart("base.dat", 8, 1ul << 40), "89");
    // The search now ends in the cache, whose file is no asset, so the result is empty: neither
    // "456" nor "s i" from the hiding file.
    cache.write("base.dat", "hides it");
    EXPECT_EQ(Files::readAssetPart("base.dat", 4, 3), "");
}

TEST_F(FilesTest, PropertyListsHoldTextsInTheOrderOfTheFile) {
    assets.write("map.plist", list);
    const auto root = Ref<Dictionary>::adopt(Files::newPlist("map.plist"));
    ASSERT_TRUE(root);
    // Neither sorted nor hashed: z stands before a because the file has it so.
    EXPECT_EQ(root->keys(), (std::vector<std::string>{"z", "剑 & 刀", "a"}));
    EXPECT_EQ(root->get("剑 & 刀")->textValue(), " ");
    Array* array = root->get("a")->arrayValue();
    ASSERT_EQ(array->count(), 4);
    // Booleans become "1" and "0" and a real keeps its written digits, so "1" + "0" + "0.50" gives
    // "100.50".
    EXPECT_EQ(array->at(0)->textValue() + array->at(1)->textValue() + array->at(2)->textValue(), "100.50");
    EXPECT_EQ(array->at(3)->dictionaryValue()->get("deep")->textValue(), "xz");

    // Changing what one call gave touches no other.
    array->at(3)->dictionaryValue()->clear();
    array->removeLast();
    // Had both calls shared one tree, the last element would now be the real 0.50 and not the
    // dictionary with its one key.
    const Dictionary* again = Files::plist("map.plist");
    EXPECT_EQ(again->get("a")->arrayValue()->last()->dictionaryValue()->count(), 1);

    // The same name with new content has to give the new keys, so an earlier result may not be
    // served again.
    assets.write("map.plist", "<plist><dict><key>new</key><true/></dict></plist>");
    EXPECT_EQ(Files::plist("map.plist")->keys(), std::vector<std::string>{"new"});
}

TEST_F(FilesTest, DamagedPropertyListsAreNullAndNamedInTheLog) {
    // Nesting this deep must end in null too, and not in an exhausted stack.
    std::string nested;
    for (int i = 0; i < 50000; ++i) nested += "<array>";
    const std::string damaged[] = {"",
                                   "bplist00",
                                   std::string(list).substr(0, 300),
                                   "<plist/>",
                                   "<plist><array/></plist>",
                                   "<plist><dict><key>a</key></dict></plist>",
                                   "<plist><dict><string>a</string><key>b</key></dict></plist>",
                                   "<plist><dict><key>a</key><blink/></dict></plist>",
                                   "<plist><dict><key>a</key>" + nested};
    for (const std::string& text : damaged) {
        assets.write("bad.plist", text);
        // Started anew for each text, so that the entry of the one before can't satisfy the check.
        Journal::start();
        EXPECT_EQ(Files::plist("bad.plist"), nullptr) << text.substr(0, 80);
        EXPECT_TRUE(Journal::has("bad.plist"));
    }
    EXPECT_EQ(Files::plist("missing.plist"), nullptr);
}

TEST_F(FilesTest, MayBeReadWhileThePathsChange) {
    assets.write("map.plist", list);
    std::atomic<bool> isOver = false;
    std::thread reader([&] {
        while (!isOver) ASSERT_EQ(Ref<Dictionary>::adopt(Files::newPlist("map.plist"))->count(), 3);
    });
    for (int i = 0; i < 300; ++i) {
        // The third entry makes each list differ from the last, while the two that matter stay.
        // Whichever list the reader meets, map.plist can be found with its three keys.
        Files::setSearchPaths({cache.path, "", std::to_string(i)});
        ASSERT_EQ(Ref<Dictionary>::adopt(Files::newPlist("map.plist"))->count(), 3);
    }
    isOver = true;
    reader.join();
}

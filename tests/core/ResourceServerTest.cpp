// The second road to resources: folders by first letter, zip archives by checksum, then the resource server.
#include "core/resources/ZVResource.h"
#include "tests/support/FileServer.h"
#include "tests/support/Installation.h"

#include <gtest/gtest.h>
#include <minizip/zip.h>

using namespace Zelvan;

namespace {
void writeZip(const std::string& path, const std::string& member, const std::string& bytes) {
    zipFile zip = zipOpen(path.c_str(), APPEND_STATUS_CREATE);
    zipOpenNewFileInZip(zip, member.c_str(), nullptr, nullptr, 0, nullptr, 0, nullptr, 0, 0);
    zipWriteInFileInZip(zip, bytes.data(), static_cast<unsigned>(bytes.size()));
    zipCloseFileInZip(zip);
    zipClose(zip, nullptr);
}
}  // namespace

TEST(ResourceServer, AFileIsFoundOnTheNearestOfThreeWays) {
    Installation game;
    FileServer server;
    Jni::standIn("ZVJniCommon", "getResourceURI", [&](auto&) { return server.address(); });
    server.put("ui_role.plist", {200,
                                 "<plist><dict><key>metadata</key><dict><key>format</key><string>2</string>"
                                 "<key>realTextureFileName</key><string>ui_role.png</string></dict></dict></plist>"});
    server.put("ui_role-hd.png", {200, "picture"});
    ZVResource resources;

    game.write("cache/near.txt", "near");
    EXPECT_EQ(resources.realPath("near.txt"), game.cache + "near.txt");
    game.write("cache/near_night.plist", "night");
    EXPECT_EQ(resources.getPathForSuffix("near.plist", "_night"), "near_night.plist");
    EXPECT_EQ(resources.getPathForSuffix("near.plist", "_day"), "near.plist");
    // "map" has the checksum 93adaabb.
    writeZip(resources.getAndroidResourcesDir("93adaabb") + "w_93.dat", "map.plist", "packed");
    EXPECT_EQ(resources.realPath("map.plist"), "map.plist");
    EXPECT_EQ(resources.realPath("ui_role.plist"), game.cache + ".u/ui_role.plist");
    EXPECT_TRUE(Files::exists(game.cache + ".u/ui_role-hd.png")) << "a sheet comes with its picture";

    // What the server doesn't have is asked for once.
    EXPECT_EQ(resources.realPath("missing.txt"), "");
    const std::size_t asked = server.requests().size();
    EXPECT_EQ(resources.realPath("missing.txt"), "");
    EXPECT_EQ(resources.realPath("../outside.txt"), "");
    EXPECT_EQ(server.requests().size(), asked);
}

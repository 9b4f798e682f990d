// Pictures, sheets, maps and particle files, whole and damaged.
#include "Canvas.h"
#include "tests/support/Until.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {
const char* sheetText = R"(<plist><dict>
<key>metadata</key><dict><key>format</key><integer>2</integer><key>realTextureFileName</key><string>town.pvr.ccz</string></dict>
<key>frames</key><dict>
<key>门.png</key><dict><key>frame</key><string>{{8,0},{8,4}}</string><key>offset</key><string>{0,-2}</string>
<key>rotated</key><false/><key>sourceSize</key><string>{8,8}</string></dict>
<key>broken.png</key><dict><key>frame</key><string>{{8,</string></dict>
</dict></dict></plist>)";

const char* mapText = R"(<map width="3" height="2" tilewidth="32" tileheight="16">
<tileset firstgid="1"><image source="../art/ground.png"/>
<tile id="4"><properties><property name="collidable" value="1"/></properties></tile></tileset>
<layer name="layer" width="3" height="2"><data encoding="csv">1,0,5,
2147483653,2,0</data></layer>
<layer name="plain" width="1" height="1"><data encoding="base64">BQAAAA==</data></layer>
<layer name="packed" width="3" height="1"><data encoding="base64" compression="zlib">eNpjZGBgYAZiJiAGAAA4AAc=</data></layer>
</map>)";

const char* fireText = R"(<plist><dict><key>count</key><integer>10</integer><key>life</key><real>1</real>
<key>speed</key><real>0</real><key>startSize</key><real>8</real></dict></plist>)";

// Every reader gets these under a name of its own, and the log must name it.
std::vector<std::string> damaged(const std::string& whole) {
    return {"", "x", whole.substr(0, whole.size() / 2), "<plist><array/></plist>", std::string(64, '\0')};
}

void expectRefused(const std::string& whole, const std::function<bool(const std::string&)>& reads) {
    for (const std::string& bytes : damaged(whole)) {
        MemoryFiles files({{"bad file", bytes}});
        Journal::start();
        EXPECT_FALSE(reads("bad file")) << bytes;
        EXPECT_TRUE(Journal::has("bad file")) << bytes;
        Journal::stop();
    }
}
}  // namespace

TEST(Image, AJpegIsToldByItsContentAndRefusedWhenItsEndIsMissing) {
    std::string jpeg;
    ASSERT_TRUE(Files::read(std::filesystem::absolute("tests/fuzz/seeds/Image/small.jpg"), jpeg));
    MemoryFiles files({{"left red, right blue.png", jpeg}, {"cut.jpg", jpeg.substr(0, jpeg.size() - 20)}});
    Image* image = Image::fromFile("left red, right blue.png");
    ASSERT_TRUE(image);
    EXPECT_EQ(image->getHeight(), 8);
    EXPECT_GT(Canvas::colorAt(image->pixels(), 16, 1, 4).r, 240);
    EXPECT_GT(Canvas::colorAt(image->pixels(), 16, 14, 4).b, 240);
    EXPECT_EQ(Image::fromFile("cut.jpg"), nullptr);
}

TEST(SpriteFrames, ASheetGivesItsFramesUntilItIsRemoved) {
    View::open(View::none);
    MemoryFiles files(
        {{"town.plist", sheetText}, {"town.pvr.ccz", pngBytes(*picture(16, std::vector<Color4>(256, red)))}});
    ASSERT_TRUE(SpriteFrames::addFile("town.plist"));
    SpriteFrame* door = SpriteFrames::frame("门.png");
    ASSERT_TRUE(door);
    EXPECT_EQ(door->getRect(), Rect(8, 0, 8, 4));
    EXPECT_EQ(door->getOffset(), Point(0, -2));
    EXPECT_EQ(door->getUntrimmedSize(), Size(8, 8));
    EXPECT_EQ(door->getTexture(), Textures::get("town.pvr.ccz"));
    EXPECT_EQ(SpriteFrames::frame("broken.png"), nullptr);

    ASSERT_TRUE(SpriteFrames::addFile("town.plist"));
    EXPECT_EQ(SpriteFrames::frame("门.png"), door);
    SpriteFrames::removeFile("town.plist");
    EXPECT_EQ(SpriteFrames::frame("门.png"), nullptr);
    Textures::purge();
}

TEST(SpriteFrames, StandInTheirPlacesUntilThePictureHasComeFromItsServer) {
    struct FarPicture : MemoryFiles {
        using MemoryFiles::MemoryFiles;
        std::atomic<bool> isSent = false;
        std::atomic<int> attempts = 0;
        bool isFar(const char* name) override { return std::string(name) == "town.pvr.ccz"; }
        unsigned char* getFileData(const char* name, const char* mode, unsigned long* size) override {
            if (isFar(name)) isSent.wait(false);
            return isFar(name) && ++attempts == 1 ? nullptr : MemoryFiles::getFileData(name, mode, size);
        }
    } files{{{"town.plist", sheetText}, {"town.pvr.ccz", pngBytes(*picture(16, std::vector<Color4>(256, red)))}}};
    Canvas canvas;
    ASSERT_TRUE(SpriteFrames::addFile("town.plist"));
    Sprite* door = Sprite::create(SpriteFrames::frame("门.png"));
    door->setPosition(20, 20);
    canvas.scene->addChild(door);
    EXPECT_EQ(door->getContentSize(), Size(8, 8));
    canvas.show();
    EXPECT_EQ(canvas.at(20, 18), black);

    files.isSent = true;
    files.isSent.notify_all();
    // The line breaks once; half a minute later it is tried again.
    EXPECT_TRUE(until([&] { return files.attempts == 1; }));
    EXPECT_TRUE(until([&] {
        Director::frame(1);
        return door->getTexture()->getSize() == Size(16, 16);
    }));
    EXPECT_EQ(files.attempts, 2);
    canvas.show();
    EXPECT_EQ(canvas.at(20, 18), red);

    // The phone has removed it when the graphics are lost: its size is known all the same.
    files.isSent = false;
    Textures::reloadAll();
    EXPECT_EQ(door->getTexture()->getSize(), Size(16, 16));
    canvas.show();
    EXPECT_EQ(canvas.at(20, 18), black);
    files.isSent = true;
    files.isSent.notify_all();
    EXPECT_TRUE(until([&] {
        canvas.show();
        return canvas.at(20, 18) == red;
    }));
    SpriteFrames::purge();
    Textures::purge();
}

TEST(TiledMap, GivesTilesAndWhatIsKnownOfThem) {
    MemoryFiles files({{"town.tmx", mapText}});
    TiledMap* map = TiledMap::load("town.tmx");
    ASSERT_TRUE(map);
    EXPECT_EQ(map->getMapSize(), Size(3, 2));
    EXPECT_EQ(map->getTileSize(), Size(32, 16));
    EXPECT_EQ(map->images(), std::vector<std::string>{"../art/ground.png"});
    const struct {
        const char* layer;
        int column, row, tile;
    } cases[] = {{"layer", 0, 0, 1}, {"layer", 2, 0, 5}, {"layer", 0, 1, 5},  {"layer", 3, 0, 0},  {"layer", -1, 1, 0},
                 {"layer", 0, 2, 0}, {"plain", 0, 0, 5}, {"packed", 0, 0, 1}, {"packed", 1, 0, 3}, {"packed", 2, 0, 2}};
    for (const auto& c : cases)
        EXPECT_EQ(map->layer(c.layer)->tile(c.column, c.row), c.tile) << c.layer << c.column << c.row;
    EXPECT_EQ(map->properties(5)->get("collidable")->textValue(), "1");
    EXPECT_EQ(map->properties(1), nullptr);
    EXPECT_EQ(map->layer("roof"), nullptr);
}

TEST(DataFiles, DamagedOnesAreRefusedAndNamedInTheLog) {
    View::open(View::none);
    const std::string png = pngBytes(*picture(2, {red, green, blue, white}));
    ASSERT_FALSE(png.empty());
    expectRefused(png, [](const std::string& name) { return Textures::add(name) != nullptr; });
    expectRefused(sheetText, SpriteFrames::addFile);
    expectRefused(mapText, [](const std::string& name) { return TiledMap::load(name) != nullptr; });
    expectRefused(fireText, [](const std::string& name) { return ParticleSystem::fromFile(name) != nullptr; });
}

TEST(ParticleSystem, LeavesItsTrailBehindInTheParentAndEndsWithoutLife) {
    MemoryFiles files({{"fire.plist", fireText}});
    Canvas canvas;
    const auto panel = make<Node>();
    canvas.scene->addChild(panel.get());
    ParticleSystem* fire = ParticleSystem::fromFile("fire.plist");
    ASSERT_TRUE(fire);
    fire->setPosition(10, 10);
    panel->addChild(fire);
    Director::frames(0.3f);
    EXPECT_NE(canvas.at(10, 10), black);

    fire->setPosition(50, 10);
    fire->setLife(0);
    panel->setPosition(0, 30);
    canvas.show();
    EXPECT_NE(canvas.at(10, 40), black);
    EXPECT_EQ(canvas.at(50, 40), black);
    Director::frames(1.1f);
    canvas.show();
    EXPECT_EQ(canvas.at(10, 40), black);
}

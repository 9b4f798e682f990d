#include "engine/files/UserDefaults.h"

#include "engine/files/Files.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

using namespace engine;

TEST(UserDefaults, SurviveARestartAndConvert) {
    TemporaryFolder home, elsewhere;
    Files::setWritablePath(home.path + "new/");
    const std::string key = "GET.AFFICHE\t3f-1=\\n", text = "一\n二\t\\n=\xff";
    UserDefaults::setText(key, text);
    UserDefaults::setDouble("volume", 0.1);
    UserDefaults::setInt("level", -5);
    UserDefaults::setBool("sound", true);
    UserDefaults::flush();
    UserDefaults::setInt("level", 7);

    Files::setWritablePath(elsewhere.path);
    EXPECT_EQ(UserDefaults::getInt("level", 3), 3);
    EXPECT_EQ(UserDefaults::getText("level"), "");

    Files::setWritablePath(home.path + "new/");
    EXPECT_EQ(UserDefaults::getText(key), text);
    EXPECT_EQ(UserDefaults::getDouble("volume"), 0.1);
    EXPECT_EQ(UserDefaults::getText("level"), "-5");
    EXPECT_TRUE(UserDefaults::getBool("level"));
    EXPECT_EQ(UserDefaults::getInt("sound"), 1);
    EXPECT_EQ(UserDefaults::getInt(key, 9), 0);

    for (const auto& file : std::filesystem::directory_iterator(home.path + "new/"))
        EXPECT_EQ(file.status().permissions(), std::filesystem::perms(0600)) << file.path();
    Files::setWritablePath("");
}

/*
 * Checks that stored settings survive a restart, a damaged file and a full disk. Values are set in
 * memory and reach the disk with flush(). Changing the writable path and reading makes the
 * settings load from the new folder, which the tests use to play a restart. The path is shared by
 * the whole process, so both tests reset it at the end.
 */
#include "engine/files/UserDefaults.h"

#include "engine/files/Files.h"
#include "engine/platform/Hooks.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>
#include <sys/resource.h>

#include <csignal>

using namespace engine;

namespace {
// As after a restart of the game.
std::string readAgain(const std::string& folder, const std::string& key) {
    // The read in between loads from another folder and so drops what was held in memory. The
    // second one has to go back to the disk.
    Files::setWritablePath("/");
    UserDefaults::getText(key);
    Files::setWritablePath(folder);
    return UserDefaults::getText(key);
}

// No file may grow any more.
struct FullPhone {
    rlimit before;
    FullPhone() {
        // Writing past the limit raises SIGXFSZ, which ends the process by default. Ignored, it
        // lets the write fail with an error instead.
        std::signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &before);
        // Only the soft limit drops to zero. With the hard limit unchanged, the destructor may
        // raise it again without special rights.
        const rlimit none{0, before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &none);
    }
    ~FullPhone() { setrlimit(RLIMIT_FSIZE, &before); }
};
}  // namespace

TEST(UserDefaults, SurviveARestartAndConvert) {
    TemporaryFolder home, elsewhere;
    Files::setWritablePath(home.path + "new/");
    const std::string key = "GET.AFFICHE\t3f-1=\\n", text = "一\n二\t\\n=\xff";
    UserDefaults::setText(key, text);
    UserDefaults::setDouble("volume", 0.1);
    UserDefaults::setInt("level", -5);
    UserDefaults::setBool("sound", true);
    UserDefaults::flush();
    // Set after the flush, so the change of folder loses it and -5 is read below.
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
    // The default is for a missing key. Text that is no number gives 0, not 9.
    EXPECT_EQ(UserDefaults::getInt(key, 9), 0);

    for (const auto& file : std::filesystem::directory_iterator(home.path + "new/"))
        EXPECT_EQ(file.status().permissions(), std::filesystem::perms(0600)) << file.path();
    Files::setWritablePath("");
}

TEST(UserDefaults, OutliveADamagedFileAndAFullPhone) {
    const TemporaryFolder home, olderHome;
    const std::string file = home.path + "defaults";
    Files::setWritablePath(home.path);
    for (const char* role : {"first", "second"}) {
        UserDefaults::setText("uuid", role);
        UserDefaults::flush();
    }
    // One missing byte is enough for the file to be refused, and the state of the flush before it
    // is read instead.
    std::filesystem::resize_file(file, std::filesystem::file_size(file) - 1);
    EXPECT_EQ(readAgain(home.path, "uuid"), "first");
    home.write("defaults", "uuid\tof somebody else's file\n");
    EXPECT_EQ(readAgain(home.path, "uuid"), "first");

    UserDefaults::setText("uuid", "third");
    UserDefaults::flush();
    bool isTold = false;
    hooks::tellNoRoom = [&] { isTold = true; };
    {
        const FullPhone full;
        UserDefaults::flush();
        EXPECT_FALSE(isTold) << "what hasn't changed isn't written";
        UserDefaults::setText("uuid", "fourth");
        UserDefaults::flush();
    }
    // The hook refers to a local variable, so it is replaced before that goes out of scope.
    hooks::tellNoRoom = [] {};
    EXPECT_TRUE(isTold);
    EXPECT_EQ(readAgain(home.path, "uuid"), "third");

    // A similar plain line was refused above, beside an earlier state written by flush(). Here it
    // is the only file in the folder and is read.
    olderHome.write("defaults", "uuid\tof an older game\n");
    EXPECT_EQ(readAgain(olderHome.path, "uuid"), "of an older game");
    Files::setWritablePath("");
}

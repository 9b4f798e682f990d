#include <gtest/gtest.h>

#include <dlfcn.h>

// Java ends the process while the game's threads are still at work.
TEST(ProcessEnd, StaticObjectsOfALoadedLibraryAreNeverDestroyed) {
    void* library = dlopen(BUILT "libloaded.so", RTLD_NOW);
    ASSERT_TRUE(library) << dlerror();
    bool hasEnded = false;
    reinterpret_cast<void (*)(bool*)>(dlsym(library, "tellEnd"))(&hasEnded);
    dlclose(library);  // as at the process's end, its objects are destroyed, if ever
    EXPECT_FALSE(hasEnded);
}

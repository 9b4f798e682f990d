// For tests with a real Java VM and the desktop's Java classes. Once started it stays, so they are programs of their
// own.
#pragma once

#include "engine/files/Files.h"
#include "engine/platform/Jni.h"
#include "tests/support/TemporaryFolder.h"

#include <gtest/gtest.h>

struct JavaSide : testing::Test {
    // What the Java side keeps. It goes with the program.
    static const std::string& folder() {
        static const TemporaryFolder folder;
        return folder.path;
    }

    void SetUp() override {
        if (engine::Jni::hasVm()) return;
        engine::Files::setWritablePath(folder());
        ASSERT_TRUE(engine::Jni::createVm(BUILT "host.jar"));
    }
};

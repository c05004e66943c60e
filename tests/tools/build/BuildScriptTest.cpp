#include "corvane/TemporaryFolder.h"

#include <cstdlib>
#include <fstream>
#include <gtest/gtest.h>

namespace {

namespace fs = std::filesystem;

/// tools/build in a project where all that it calls is played: CMake refuses a folder that is there, Ninja one where
/// another works, and find tells what the file "machine" says, but has met a folder that it may not read.
class BuildScript : public testing::Test {
protected:
    BuildScript() {
        for (std::string name : {"tools", "bin"}) fs::create_directory(folder / name);
        fs::copy(ORVEL_ASSETS "/../tools/build", folder / "tools");
        Write("machine", "old");
        Play("find", "cat machine; exit 1");
        Play("cmake", "mkdir build/test && sleep 0.1 && touch build/test/build.ninja");
        Play("ninja", "mkdir busy && sleep 0.1 && rmdir busy");
    }

    bool Run(const std::string& commands) const {
        const std::string there = "cd '" + std::string(fs::path(folder)) + "' && PATH=$PWD/bin:$PATH && ";
        return std::system((there + commands).c_str()) == 0;
    }
    void Write(const std::string& name, const std::string& text) const { std::ofstream(folder / name) << text; }

private:
    void Play(const std::string& program, const std::string& script) const {
        Write("bin/" + program, "#!/bin/sh\n" + script + "\n");
        fs::permissions(folder / "bin" / program, fs::perms::owner_all);
    }
    TemporaryFolder folder;
};

TEST_F(BuildScript, TwoBuildsAtOnceTakeTurns) {
    EXPECT_TRUE(Run("{ tools/build test & first=$!; tools/build test & wait $! && wait $first; }"));
}

TEST_F(BuildScript, BeginsAnewOnlyWhenTheMachineHasChangedOrCMakeWasInterrupted) {
    EXPECT_TRUE(Run("tools/build test && touch build/test/made"));
    EXPECT_TRUE(Run("tools/build test && test -e build/test/made"));
    Write("machine", "new");
    EXPECT_TRUE(Run("tools/build test && ! test -e build/test/made"));
    EXPECT_TRUE(Run("rm build/test/build.ninja && tools/build test"));
}

} // namespace

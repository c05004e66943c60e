/*
 * Compiles a tiny program through tools/compile from within a build folder, runs it from the
 * project's folder and looks for its source line in the coverage report. This works only if the
 * source paths noted in the program can be found from the project's folder.
 */
#include "corvane/TemporaryFolder.h"

#include <cstdlib>
#include <fstream>
#include <gtest/gtest.h>

namespace {

TEST(CompileScript, InTheProjectsFolderTheCoverageToolFindsTheSources) {
    const TemporaryFolder project;
    for (std::string name : {"tools", "build/any"}) std::filesystem::create_directories(project / name);
    std::filesystem::copy(ORVEL_ASSETS "/../tools/compile", project / "tools");
    std::ofstream(project / "main.cpp") << "int main() {}\n";
    // The leading line break ends the `cd` put before it. With `set -e` the first failing command
    // decides the result, else the final grep, which wants main counted once.
    const std::string commands = R"(
        set -e
        cd build/any
        CCACHE_DISABLE=1 "$project/tools/compile" clang++-19 -fprofile-instr-generate -fcoverage-mapping \
            "$project/main.cpp" -o main
        cd "$project"
        LLVM_PROFILE_FILE=counts build/any/main
        llvm-profdata-19 merge counts -o profile
        llvm-cov-19 show build/any/main -instr-profile=profile | grep -q '1|int main'
    )";
    const std::string there = std::filesystem::path(project);
    EXPECT_EQ(std::system(("project='" + there + "'; cd \"$project\"" + commands).c_str()), 0);
}

} // namespace

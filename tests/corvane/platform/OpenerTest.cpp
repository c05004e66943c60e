/*
 * These tests give an Opener addresses and check which ones it accepts, what it passes to its
 * program and which failures it tells of afterwards. Small shell scripts in a temporary folder
 * play the part of the program. Their outcome shows up some time after Open has returned, so the
 * tests ask again every 10 ms, up to 1000 times, before they judge.
 */
#include "corvane/platform/Opener.h"
#include "corvane/platform/Files.h"

#include "corvane/TemporaryFolder.h"
#include <chrono>
#include <gmock/gmock.h>
#include <thread>

namespace Corvane {
namespace {

TEST(Opener, TakesOnlyAbsoluteAddresses) {
    const std::string taken[] = {"https://example.org/a?b=c&d=$(e)#f", "mailto:help@example.org",
                                 "market://details?id=a.b", "x-app+1.0:go"};
    // The length 4 keeps the zero byte in "a:b\0"; made from the bare literal, the string would
    // end before it and be an acceptable "a:b".
    const std::string refused[] = {"",
                                   "example.org",
                                   "/etc/passwd",
                                   "--version",
                                   "-a:b",
                                   "https:",
                                   ":b",
                                   "1a:b",
                                   "a_b:c",
                                   "https://a b",
                                   "https://a\nb",
                                   "https://a\tb",
                                   " https:a",
                                   "https://a\x7F",
                                   std::string("a:b\0", 4),
                                   "./a:b"};
    Opener opener("");
    for (const std::string& address : taken) EXPECT_TRUE(opener.Open(address)) << address;
    for (const std::string& address : refused) EXPECT_FALSE(opener.Open(address)) << address;
    // The list must match in order and length, so a refused address may not leave a trace in it.
    EXPECT_THAT(opener.Opened(), testing::ElementsAreArray(taken));
}

TEST(Opener, HandsTheAddressOverAsOneArgument) {
    TemporaryFolder folder;
    std::filesystem::path program = folder / "program", result = folder / "result";
    // The script writes beside the result and then renames, so the waiting loop can't find a file
    // that is still empty. $# puts the number of arguments in front.
    WriteFileAtomically(program, "#!/bin/sh\necho \"$#:$1\" >'" + result.string() + ".new'\nmv '" + result.string() +
                                     ".new' '" + result.string() + "'\n");
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);

    Opener opener(program);
    ASSERT_TRUE(opener.Open("https://example.org/;touch$IFS'x'&*"));
    for (int i = 0; i < 1000 && !std::filesystem::exists(result); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    // Had a shell read the address, it would have cut it at ; and & and replaced $IFS. The 1 shows
    // that it came as one argument.
    EXPECT_EQ(ReadFile(result), "1:https://example.org/;touch$IFS'x'&*\n");
}

TEST(Opener, TellsWhatTheDesktopHasNoProgramFor) {
    TemporaryFolder folder;
    const std::filesystem::path program = folder / "program";
    // The exit status of the script is that of its test: 0 for a:known, 1 for anything else.
    WriteFileAtomically(program, "#!/bin/sh\n[ \"$1\" = a:known ]\n");
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);
    for (const std::filesystem::path& each : {program, folder / "missing"}) {
        Opener opener(each);
        if (each == program) EXPECT_TRUE(opener.Open("a:known"));
        // Open says true even if the program is missing; the failure comes out later through
        // TakeFailed.
        EXPECT_TRUE(opener.Open("a:unknown"));
        std::vector<std::string> failed = opener.TakeFailed();
        for (int i = 0; i < 1000 && failed.empty(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            failed = opener.TakeFailed();
        }
        EXPECT_THAT(failed, testing::ElementsAre("a:unknown"));
        // Taking the failures also removes them, so each is told once.
        EXPECT_THAT(opener.TakeFailed(), testing::IsEmpty());
    }
}

} // namespace
} // namespace Corvane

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
    EXPECT_THAT(opener.Opened(), testing::ElementsAreArray(taken));
}

TEST(Opener, HandsTheAddressOverAsOneArgument) {
    TemporaryFolder folder;
    std::filesystem::path program = folder / "program", result = folder / "result";
    WriteFileAtomically(program, "#!/bin/sh\necho \"$#:$1\" >'" + result.string() + ".new'\nmv '" + result.string() +
                                     ".new' '" + result.string() + "'\n");
    std::filesystem::permissions(program, std::filesystem::perms::owner_all);

    Opener opener(program);
    ASSERT_TRUE(opener.Open("https://example.org/;touch$IFS'x'&*"));
    for (int i = 0; i < 1000 && !std::filesystem::exists(result); ++i)
        std::this_thread::sleep_for(std::chrono::milliseconds(10));
    EXPECT_EQ(ReadFile(result), "1:https://example.org/;touch$IFS'x'&*\n");
    EXPECT_FALSE(Opener(folder / "missing").Open("https://example.org"));
}

} // namespace
} // namespace Corvane

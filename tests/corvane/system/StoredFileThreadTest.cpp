#include "corvane/TemporaryFolder.h"
#include "corvane/platform/Files.h"
#include "corvane/system/StoredFile.h"

#include <gmock/gmock.h>

namespace Corvane {
namespace {

void TakeNothing(const std::string&) {}

TEST(StoredFileThreads, SaveWhileOthersWaitForTheDiskAndStoresComeAndGo) {
    TemporaryFolder folder;
    StoredFile shared(folder / "shared", TakeNothing);
    {
        std::vector<std::jthread> threads;
        for (char letter : {'a', 'b', 'c'})
            threads.emplace_back([&, letter] {
                for (std::size_t size = 1; size <= 100; ++size) EXPECT_TRUE(shared.Save(std::string(size, letter)));
            });
        threads.emplace_back([&] {
            for (int i = 0; i < 10; ++i) EXPECT_TRUE(StoredFile(folder / "brief", TakeNothing).Save(std::to_string(i)));
        });
        for (int i = 0; i < 10; ++i) StoredFile::WaitForDisk();
    }
    StoredFile::WaitForDisk();
    EXPECT_THAT(ReadFile(folder / "shared"), testing::MatchesRegex("a{100}|b{100}|c{100}"));
    EXPECT_EQ(ReadFile(folder / "brief"), "9");
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 2);
}

/// The second save mostly comes before the first is flushed, and must then leave the former file as it is.
TEST(StoredFileThreads, TheFormerFileIsOneThatReachedTheDisk) {
    TemporaryFolder folder;
    StoredFile file(folder / "s", TakeNothing);
    for (int round = 0; round < 20; ++round) {
        file.Save("flushed");
        StoredFile::WaitForDisk();
        file.Save("first");
        std::error_code isGone; // then the first was flushed, and may become the former one
        std::filesystem::create_hard_link(folder / "s.former", folder / "seen", isGone);
        file.Save("second");
        EXPECT_EQ(ReadFile(folder / "s"), "second");
        if (!isGone) EXPECT_EQ(ReadFile(folder / "seen"), "flushed");
        std::filesystem::remove(folder / "seen");
    }
}

} // namespace
} // namespace Corvane

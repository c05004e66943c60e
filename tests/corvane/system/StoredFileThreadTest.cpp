/*
 * Replaces fsync for the whole test program, so that flushing can be stopped, made to fail and
 * waited for. The three flags steer this from the test's thread while StoredFile flushes on
 * another. With them the tests show that Save returns before its text is flushed, and that
 * s.former keeps the last flushed text until a newer one has reached the disk.
 */
#include "corvane/TemporaryFolder.h"
#include "corvane/core/Log.h"
#include "corvane/platform/Files.h"
#include "corvane/system/StoredFile.h"

#include <atomic>
#include <gmock/gmock.h>
#include <sys/syscall.h>

/// The disk of this test program can be held up, and can fail.
static std::atomic<bool> isDiskSlow = false, isDiskBroken = false, isDiskAwaited = false;
extern "C" int fsync(int descriptor) {
    isDiskAwaited = true;
    isDiskAwaited.notify_all();
    // Blocks while the flag is true, and needs a notify to look at it again.
    isDiskSlow.wait(true);
    // Goes to the kernel directly, as a call to fsync would end up in this function again.
    if (!isDiskBroken) return int(syscall(SYS_fsync, descriptor));
    errno = EIO;
    return -1;
}

namespace Corvane {
namespace {

void TakeNothing(const std::string&) {}

TEST(StoredFileThreads, SaveWhileOthersWaitForTheDiskAndStoresComeAndGo) {
    TemporaryFolder folder;
    StoredFile shared(folder / "shared", TakeNothing);
    {
        // The inner block joins the threads at its end, before the files are checked.
        std::vector<std::jthread> threads;
        for (char letter : {'a', 'b', 'c'})
            threads.emplace_back([&, letter] {
                // Whichever thread saves last, its text has 100 equal letters; a mixture would
                // show that two saves ran into each other.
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
    // Just the two files may remain, without a .new or .former of either.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 2);
}

TEST(StoredFileThreads, SavingNeverWaitsAndTheFormerFileIsOneThatReachedTheDisk) {
    TemporaryFolder folder;
    StoredFile file(folder / "s", TakeNothing);
    file.Save("flushed");
    StoredFile::WaitForDisk();

    isDiskSlow = true;
    // The flush of the first save has set this flag, so it must be reset before the next wait.
    isDiskAwaited = false;
    file.Save("first");
    // Continues once "first" is being flushed, so that the second save surely meets a flush under
    // way.
    isDiskAwaited.wait(false);
    file.Save("second");
    EXPECT_EQ(ReadFile(folder / "s"), "second");
    EXPECT_EQ(ReadFile(folder / "s.former"), "flushed");

    isDiskSlow = false;
    isDiskSlow.notify_all();
    StoredFile::WaitForDisk();
    EXPECT_FALSE(std::filesystem::exists(folder / "s.former"));
}

TEST(StoredFileThreads, TheFormerFileStaysWhileFlushingFails) {
    TemporaryFolder folder;
    // Atomic, as a line may be logged from another thread.
    std::atomic<int> lines = 0;
    LogHandler usual = SetLogHandler([&](LogLevel, const std::string&) { ++lines; });
    {
        StoredFile file(folder / "s", TakeNothing);
        file.Save("flushed");
        StoredFile::WaitForDisk();
        isDiskBroken = true;
        for (const char* text : {"first", "second"}) {
            file.Save(text);
            StoredFile::WaitForDisk();
            EXPECT_EQ(ReadFile(folder / "s.former"), "flushed");
        }
        // Repaired before the store is closed, so that closing it can flush "second" and drop the
        // former file.
        isDiskBroken = false;
    }
    // The handler refers to a local counter and must not outlive it.
    SetLogHandler(usual);
    EXPECT_EQ(lines, 1);
    EXPECT_EQ(ReadFile(folder / "s"), "second");
    EXPECT_FALSE(std::filesystem::exists(folder / "s.former"));
}

} // namespace
} // namespace Corvane

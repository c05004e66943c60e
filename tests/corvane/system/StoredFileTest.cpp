/*
 * Leaves a store's folder in the states that a kill, a power cut or a full disk can cause, and
 * checks which text is taken and which files remain. Next to the file s there can be s.new while a
 * save is being written, s.former with an earlier text, and s.damaged for what couldn't be read.
 * The fixture's reader decides what is whole by throwing on text without a final full stop. Most
 * checks compare the complete folder, so a leftover file fails them too.
 */
#include "corvane/system/StoredFile.h"

#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"
#include "corvane/platform/Files.h"

#include <csignal>
#include <map>
#include <sys/resource.h>
#include <sys/wait.h>

namespace Corvane {
namespace {

namespace fs = std::filesystem;
using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::HasSubstr;

/// A store whose texts are whole when they end with a full stop.
class StoredFileTest : public EngineTest {
protected:
    using Files = std::map<std::string, std::string>;

    // With the default of an hour no retry happens during a test, so a save that appears was made
    // by an explicit step.
    void Open(std::chrono::milliseconds retryAfter = 1h) {
        // Cleared because the reader leaves it alone when there is no whole text to take.
        taken = "";
        auto read = [this](const std::string& text) {
            if (!text.ends_with('.')) throw Error("no full stop");
            taken = text;
        };
        file.emplace(folder / "s", read, retryAfter);
    }
    Files InFolder() const {
        Files files;
        for (const fs::path& each : fs::directory_iterator(folder)) files[each.filename()] = ReadFile(each);
        return files;
    }

    // Declared before the store, so that the store is destroyed while its folder still exists.
    TemporaryFolder folder;
    std::string taken;
    std::optional<StoredFile> file;
};

TEST_F(StoredFileTest, FindsTheLastWholeSaveInWhatAKillOrAPowerCutLeaves) {
    // In the fifth case s holds a cut "ne", so it is put aside as s.damaged and "old." moves from
    // s.former back to s. A whole s.new is dropped as well, since it never took the place of s.
    const struct {
        Files before;
        std::string taken;
        Files after;
        // An error is counted when no whole text is left, not when the former one could step in.
        std::size_t errors = 0;
    } cases[] = {
        {{{"s.new", "fir"}}, "", {}},
        {{{"s", "old."}, {"s.new", "ne"}}, "old.", {{"s", "old."}}},
        {{{"s.former", "old."}, {"s.new", "new."}}, "old.", {{"s", "old."}}},
        {{{"s.former", "old."}, {"s", "new."}}, "new.", {{"s", "new."}}},
        {{{"s.former", "old."}, {"s", "ne"}}, "old.", {{"s", "old."}, {"s.damaged", "ne"}}},
        {{{"s.former", "ol"}, {"s", ""}}, "", {{"s.damaged", ""}, {"s.damaged.2", "ol"}}, 1},
        {{{"s", "b"}, {"s.damaged", "a"}}, "", {{"s.damaged", "a"}, {"s.damaged.2", "b"}}, 1},
        {{{"s", "old."}, {"s.backup", "mine"}}, "old.", {{"s", "old."}, {"s.backup", "mine"}}},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(testing::PrintToString(each.before));
        for (const auto& [name, bytes] : InFolder()) fs::remove(folder / name);
        for (const auto& [name, bytes] : each.before) WriteNewFile(folder / name, bytes);
        Open();
        // Closing the store finishes its work on the files, so the folder is compared in its final
        // state.
        file.reset();
        EXPECT_EQ(taken, each.taken);
        EXPECT_EQ(InFolder(), each.after);
        EXPECT_EQ(TakeErrors().size(), each.errors);
    }
}

TEST_F(StoredFileTest, LeavesAFileAloneThatCannotBeRead) {
    // The link points to nothing: the name exists, but reading fails. Saving must then be refused,
    // as it would replace something whose content is unknown.
    fs::create_symlink(folder / "elsewhere", folder / "s"); // unlike a lack of rights, this stops every user
    Open();
    EXPECT_FALSE(file->Save("new."));
    file.reset();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("left alone")));

    WriteNewFile(folder / "elsewhere", "old.");
    Open();
    EXPECT_EQ(taken, "old.");
}

TEST_F(StoredFileTest, AFullDiskCostsNothingAndTheEndTriesAgain) {
    Open();
    EXPECT_TRUE(file->Save("old."));
    StoredFile::WaitForDisk();

    rlimit usual;
    getrlimit(RLIMIT_FSIZE, &usual);
    // Two bytes are less than either text needs, so both saves break off while writing.
    const rlimit tight{2, usual.rlim_max};
    // By default this signal ends the process; when it is ignored, the write fails with an error
    // instead.
    auto handler = std::signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &tight);
    // The second save runs because the first one fails, which leaves "newer." as the text to
    // retry.
    const bool isSaved = file->Save("new.") || file->Save("newer.");
    setrlimit(RLIMIT_FSIZE, &usual);
    std::signal(SIGXFSZ, handler);

    EXPECT_FALSE(isSaved);
    EXPECT_EQ(InFolder(), (Files{{"s", "old."}}));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("isn't saved yet")));
    EndWorld();
    EXPECT_EQ(InFolder(), (Files{{"s", "newer."}}));
    EXPECT_EQ(fs::status(folder / "s").permissions(), fs::perms::owner_read | fs::perms::owner_write);
}

TEST_F(StoredFileTest, TriesAgainByItself) {
    Open(5ms);
    // Works because the folder is still empty; remove refuses one with files in it.
    fs::remove(folder);
    EXPECT_FALSE(file->Save("new."));
    std::this_thread::sleep_for(30ms);
    fs::create_directory(folder);
    // Waits ten seconds at most, 2000 times 5 ms, and goes on as soon as the file is there.
    for (int tries = 0; tries < 2000 && !fs::exists(folder / "s"); ++tries) std::this_thread::sleep_for(5ms);
    EXPECT_EQ(ReadFile(folder / "s"), "new.");
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(StoredFileTest, AKillLosesNothingThatWasSaved) {
    for (int round = 0; round < 15; ++round) {
        int ends[2];
        ASSERT_EQ(pipe(ends), 0);
        const pid_t child = fork();
        ASSERT_GE(child, 0);
        if (child == 0) {
            Open();
            // A number goes into the pipe after its save has returned, so the parent knows what
            // must have survived.
            for (int count = 0; file->Save(std::to_string(count) + "."); ++count)
                if (write(ends[1], &count, sizeof count) < 0) break;
            // Leaves without destructors, since the child's copy of the fixture would otherwise
            // clear the folder that the parent still uses.
            _exit(1);
        }
        // While the parent held this end open, reading would never come to an end after the
        // child's death.
        close(ends[1]);
        int saved = -1;
        auto hear = [&] { return read(ends[0], &saved, sizeof saved) > 0; };
        EXPECT_TRUE(hear());
        // Moves the kill from 0 to 2.8 ms after the first save, to hit different steps of saving.
        std::this_thread::sleep_for(round * 200us);
        kill(child, SIGKILL);
        waitpid(child, nullptr, 0);
        while (hear()) continue;
        close(ends[0]);

        Open();
        file.reset();
        // The kill can fall between a finished save and its report, so the file may be one number
        // ahead.
        EXPECT_THAT(std::stoi(taken), testing::AnyOf(saved, saved + 1));
        EXPECT_EQ(InFolder(), (Files{{"s", taken}}));
    }
}

} // namespace
} // namespace Corvane

/*
 * Runs the copying, clearing and creating of folders on real files. Each test gets its own
 * temporary folder, in which SetUp builds the same small tree: the file full/a and, one level
 * down, full/below/b.
 */
#include "foundation/io/DirectoryUtilities.h"

#include "corvane/TemporaryFolder.h"
#include "corvane/platform/Files.h"

#include <gmock/gmock.h>

namespace Orvel::ToolKit {
namespace {

namespace fs = std::filesystem;

class DirectoryUtilities : public testing::Test {
protected:
    TemporaryFolder folder;

    void SetUp() override {
        fs::create_directories(folder / "full" / "below");
        Corvane::WriteFileAtomically(folder / "full" / "a", "1");
        Corvane::WriteFileAtomically(folder / "full" / "below" / "b", "2");
    }
};

TEST_F(DirectoryUtilities, CopyIntoFoldersThatAreMissing) {
    CopyDirectory(folder / "full", folder / "new" / "copy");
    EXPECT_EQ(Corvane::ReadFile(folder / "new" / "copy" / "below" / "b"), "2");
    CopyDirectory(folder / "full" / "below", folder / "flat"); // one without subfolders
    EXPECT_EQ(Corvane::ReadFile(folder / "flat" / "b"), "2");
    // A missing source is no error, and no empty target is left behind either.
    CopyDirectory(folder / "missing", folder / "nothing");
    EXPECT_FALSE(fs::exists(folder / "nothing"));
}

TEST_F(DirectoryUtilities, CopyIntoAFolderOfTheirOwn) {
    // The target lies inside the source, so a copy that listed the folder while writing would find
    // its own output and go on copying it. The second round takes "one" along, since that was
    // there before, but not "two" itself.
    for (auto backup : {"one", "two"}) CopyDirectory(folder / "full", folder / "full" / backup);
    EXPECT_EQ(Corvane::ReadFile(folder / "full" / "two" / "one" / "below" / "b"), "2");
    EXPECT_FALSE(fs::exists(folder / "full" / "two" / "two"));
}

TEST_F(DirectoryUtilities, CopyIntoAFolderFarBelowTheirOwn) {
    // The same rule has to hold when the target is several levels down and the source ends in a
    // slash: "below" is copied, but without the "copy" that is being made in it.
    CopyDirectory(folder / "full/", folder / "full" / "below" / "copy");
    EXPECT_EQ(Corvane::ReadFile(folder / "full" / "below" / "copy" / "below" / "b"), "2");
    EXPECT_FALSE(fs::exists(folder / "full" / "below" / "copy" / "below" / "copy"));
}

TEST_F(DirectoryUtilities, CopyNeverOverwrites) {
    fs::create_directories(folder / "target");
    // A file of the same name in the target makes the copy throw, and its content stays.
    Corvane::WriteFileAtomically(folder / "target" / "a", "mine");
    EXPECT_THROW(CopyDirectory(folder / "full", folder / "target"), fs::filesystem_error);
    EXPECT_EQ(Corvane::ReadFile(folder / "target" / "a"), "mine");
}

TEST_F(DirectoryUtilities, ClearLeavesTheFolder) {
    ClearDirectory(folder / "full");
    EXPECT_TRUE(fs::is_empty(folder / "full"));
    // Clearing a folder that doesn't exist must pass without an exception.
    ClearDirectory(folder / "missing");
}

TEST_F(DirectoryUtilities, EnsureTheFolderOfAFileOrAFolder) {
    struct {
        std::string path;
        // When true, whatever follows the last slash is taken for a file name and isn't created:
        // "a/b/file.txt" makes a/b. When false, the whole path is a folder, so "e/f" makes f as
        // well.
        bool ignoreAfterSlash;
        std::string made, notMade;
    } cases[] = {{"a/b/file.txt", true, "a/b", "a/b/file.txt"}, {"c/d//", true, "c/d", ""}, {"e/f", false, "e/f", ""}};
    for (const auto& [path, ignoreAfterSlash, made, notMade] : cases) {
        EnsureDirectory((folder / path).string(), ignoreAfterSlash);
        EXPECT_TRUE(fs::is_directory(folder / made)) << path;
        // An empty entry has to be skipped, because joined to the folder it would name the folder
        // itself, which exists.
        if (!notMade.empty()) EXPECT_FALSE(fs::exists(folder / notMade)) << path;
    }
}

} // namespace
} // namespace Orvel::ToolKit

/*
 * Checks that files are replaced as a whole or not at all, in a temporary folder that also shows
 * whether anything is left lying about. Content, error messages and the number of entries are
 * compared after the writing is over.
 */
#include "corvane/platform/Files.h"

#include "corvane/TemporaryFolder.h"
#include <gmock/gmock.h>
#include <thread>

namespace Corvane {
namespace {

class Files : public testing::Test {
protected:
    TemporaryFolder folder;
    long Count() const { return std::distance(std::filesystem::directory_iterator(folder), {}); }
};

TEST_F(Files, AreReplacedWhole) {
    // Zeros and a line end of two characters show that the bytes are kept as they are.
    std::string bytes(100'000, '\0');
    bytes += "end\r\n";
    WriteFileAtomically(folder / "a", "much longer than nothing");
    WriteFileAtomically(folder / "a", bytes);
    EXPECT_EQ(ReadFile(folder / "a"), bytes);
    WriteFileAtomically(folder / "a", "");
    EXPECT_EQ(ReadFile(folder / "a"), "");
    EXPECT_EQ(Count(), 1);
}

TEST_F(Files, AreWholeWhoeverElseWritesThemOrWasKilledAtIt) {
    // What a killed writer may leave behind, longer than the new content, so that any rest of it
    // would show.
    WriteNewFile(folder / "a.new", std::string(200'000, 'x'));
    std::vector<std::jthread> writers;
    for (char letter : {'a', 'b', 'c', 'd'})
        writers.emplace_back([this, letter] {
            for (int i = 0; i < 10; ++i) WriteFileAtomically(folder / "a", std::string(100'000, letter));
        });
    // Destroying the threads waits for them, so the file is read after the last write.
    writers.clear();
    const std::string bytes = ReadFile(folder / "a");
    EXPECT_EQ(bytes, std::string(100'000, bytes[0]));
    EXPECT_EQ(Count(), 1);
}

TEST_F(Files, StayAsTheyWereWhenWritingFails) {
    // A folder that isn't empty can't be replaced by a file.
    std::filesystem::create_directories(folder / "taken" / "inside");
    for (auto file : {folder / "taken", folder / "missing" / "a"}) {
        auto named = testing::ThrowsMessage<std::runtime_error>(testing::HasSubstr(file.string()));
        EXPECT_THAT([&] { WriteFileAtomically(file, "new"); }, named);
        EXPECT_THAT([&] { ReadFile(file); }, named);
    }
    EXPECT_TRUE(std::filesystem::exists(folder / "taken" / "inside"));
    EXPECT_EQ(Count(), 1); // nothing half written lies about
}

} // namespace
} // namespace Corvane

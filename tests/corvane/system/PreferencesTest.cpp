/*
 * Sets values, lets a frame, a pause or the end of the world write them, and then reads the file
 * or opens the store again to see what survived. Preferences is one shared store, so each test
 * starts by opening it on a temporary folder of its own. Damage to the file as a whole puts it
 * aside, while a single odd value costs nothing but itself. Changes are gathered in memory and
 * reach the file at the end of a frame, on a pause, or when the store is opened anew or closed.
 */
#include "corvane/system/Preferences.h"

#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"
#include "corvane/core/Register.h"
#include "corvane/platform/Files.h"
#include "corvane/system/StoredFile.h"

#include <limits>

namespace Corvane {
namespace {

// Sets a value at two moments after which no further frame comes, so the store has to write it
// without one.
struct PreferenceSaver : Component {
    FIELDS(PreferenceSaver)
    void OnPause(bool) override { Preferences::Set("coins", 12); }
    void OnDestroy() override { Preferences::Set("coins", 13); }
};

class PreferencesTest : public EngineTest {
protected:
    TemporaryFolder folder;
    // Must be the name that Preferences uses within the folder, and must come after the folder it
    // is built from.
    std::filesystem::path file = folder / "preferences.json";

    PreferencesTest() {
        Register<PreferenceSaver>();
        Preferences::Open(folder);
    }
    ~PreferencesTest() override { EndWorld(); } // it still writes into the folder
    /// What a new run finds after the program was killed now.
    void Kill() {
        // The copy is taken before Open, so nothing that Open may still write to the first folder
        // can slip into it.
        std::filesystem::path copy = folder / "copy";
        std::filesystem::create_directories(copy);
        std::filesystem::copy(file, copy, std::filesystem::copy_options::overwrite_existing);
        Preferences::Open(copy);
    }
};

TEST_F(PreferencesTest, OutliveAKillAfterTheFrame) {
    Preferences::Set("coins", 5);
    Preferences::Set("volume", 1.0f);
    Preferences::Set("share", 0.1f);
    Preferences::Set("lang", "日本");
    Preferences::Set("gone", 1);
    Preferences::Delete("gone");
    Run(0.01f);
    Kill();
    EXPECT_EQ(Preferences::Get("coins", 0), 5);
    EXPECT_EQ(Preferences::Get("volume", 0.0f), 1.0f);
    EXPECT_EQ(Preferences::Get("share", 0.0f), 0.1f);
    EXPECT_EQ(Preferences::Get("lang", ""), "日本");
    EXPECT_FALSE(Preferences::Has("gone"));
    // The float is written with the fewest digits that give it back, not as 0.100000001.
    EXPECT_THAT(ReadFile(file), testing::HasSubstr("\"share\": 0.1,"));

    // Since Kill the open store is the one in the copy, so that is the file which gets emptied and
    // read again.
    Preferences::DeleteAll();
    Run(0.01f);
    Preferences::Open(folder / "copy");
    EXPECT_FALSE(Preferences::Has("coins"));
}

TEST_F(PreferencesTest, GiveTheDefaultForOtherTypes) {
    Preferences::Set("coins", 5);
    Preferences::Set("lang", "en");
    // A whole number isn't converted to a float: the caller gets its default of 2.5, not 5.
    EXPECT_EQ(Preferences::Get("coins", 2.5f), 2.5f);
    EXPECT_EQ(Preferences::Get("coins", "none"), "none");
    EXPECT_EQ(Preferences::Get("lang", 3), 3);
    EXPECT_EQ(Preferences::Get("absent", 4), 4);
}

TEST_F(PreferencesTest, AreWrittenOnlyWhenSomethingChanged) {
    Preferences::Set("coins", 5);
    Run(0.01f);
    // Lets the work on the first save finish, so that the file removed next can't be touched by it
    // any more.
    StoredFile::WaitForDisk();
    std::filesystem::remove(file);
    // Setting an equal value and deleting an absent key are no changes, so the removed file must
    // not come back.
    Preferences::Set("coins", 5);
    Preferences::Delete("absent");
    Run(0.01f);
    EXPECT_FALSE(std::filesystem::exists(file));
}

TEST_F(PreferencesTest, KeepWhatIsSetBetweenAndAfterTheFrames) {
    Make<PreferenceSaver>();
    Preferences::Set("coins", 11);
    Run(0.01f);
    world.SetPaused(true);
    EXPECT_THAT(ReadFile(file), testing::HasSubstr("12"));
    EXPECT_FALSE(std::filesystem::exists(folder / "preferences.json.former")) << "it has waited for the disk";
    EndWorld();
    EXPECT_THAT(ReadFile(file), testing::HasSubstr("13"));
    // The values in memory go with the world, even though the file keeps them.
    EXPECT_FALSE(Preferences::Has("coins"));
}

TEST_F(PreferencesTest, PutADamagedFileAside) {
    using namespace std::string_literals;
    // The texts are std::string literals because the last one holds NUL bytes, at which a plain C
    // string would end.
    for (std::string text :
         {""s, "{"s, R"({"coins": 5)"s, "[1]"s, R"({"coins": 5, "a": "})"s, R"({"coins": 5 "a": 1})"s,
          R"({"coins": 5, "a": {})"s, R"({"coins": 5}{})"s, "{\"coins\": 5\0\0\0}"s}) {
        WriteFileAtomically(file, text);
        Preferences::Open(folder);
        EXPECT_FALSE(Preferences::Has("coins")) << text;
        EXPECT_THAT(TakeErrors(), testing::ElementsAre(testing::StartsWith("a damaged file is put aside as ")));
        EXPECT_EQ(ReadFile(folder / "preferences.json.damaged"), text);
        EXPECT_FALSE(std::filesystem::exists(file));
        // Frees the name for the next round; otherwise its damaged file would be put aside under a
        // numbered one.
        std::filesystem::remove(folder / "preferences.json.damaged");
    }
}

TEST_F(PreferencesTest, KeepAnOddValueAsItIsAndUseTheOthers) {
    const std::string deep = std::string(100, '[') + std::string(100, ']');
    // Some of these are no JSON at all, such as 007, and others don't fit: 3000000000 exceeds an
    // int and 1e39 a float. The end of each value must still be found, or the coins behind it
    // would be lost.
    for (std::string odd :
         {"true", "null", "3000000000", "-3000000000", "123456789012345678901234567890", "1e39", "1e999", "False",
          "007", "1,5", "1,000,000", "", R"([1, "],\""])", R"({"a": 1, "b": {}})", "\"\xff\"", deep.c_str()}) {
        // The first key and its value contain a comma, a quote, a colon and a brace, which must
        // not be taken for structure.
        WriteFileAtomically(file, R"({"a,\":": "{\\", "odd": )" + odd + R"(, "coins": 5})");
        Preferences::Open(folder);
        EXPECT_EQ(Preferences::Get("odd", 1), 1) << odd;
        EXPECT_EQ(Preferences::Get("odd", 1.0f), 1.0f) << odd;
        EXPECT_EQ(Preferences::Get("odd", "none"), "none") << odd;
        EXPECT_THAT(TakeLines(), testing::SizeIs(1)) << odd;

        Preferences::Set("coins", Preferences::Get("coins", 0) + 1);
        Preferences::Open(folder);
        // The odd value is written back letter for letter, although coins has changed and the file
        // was written anew.
        EXPECT_THAT(ReadFile(file), testing::HasSubstr("\"odd\": " + odd + "\n"));
        EXPECT_EQ(Preferences::Get("coins", 0), 6) << odd;
        EXPECT_EQ(Preferences::Get("a,\":", ""), "{\\") << odd;
    }
}

TEST_F(PreferencesTest, OneValueThatJsonDoesntKnowCostsNoOther) {
    // This byte is not valid UTF-8, and JSON has no notation for the infinity below.
    Preferences::Set("broken", "\xff");
    Preferences::Set("endless", std::numeric_limits<float>::infinity());
    Preferences::Set("coins", 5);
    Preferences::Open(folder);
    EXPECT_EQ(Preferences::Get("coins", 0), 5);
    EXPECT_EQ(Preferences::Get("endless", 1.0f), 1.0f);
}

TEST_F(PreferencesTest, SurviveAFolderThatCannotBeWritten) {
    std::filesystem::remove_all(folder);
    Preferences::Set("coins", 5);
    // Three frames fail to write, but the error is reported once.
    Run(0.03f, 0.01f);
    EXPECT_EQ(TakeErrors().size(), 1u);
    std::filesystem::create_directories(folder);
    // No value is set after the folder is back, so the pause must retry what failed before.
    world.SetPaused(true);
    EXPECT_THAT(ReadFile(file), testing::HasSubstr("coins"));
}

} // namespace
} // namespace Corvane

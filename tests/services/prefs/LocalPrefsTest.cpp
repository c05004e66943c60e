/*
 * Checks which preferences stay in memory, which reach the disk and what the next launch reads.
 * Each LocalPrefs() is a fresh handle to one shared store, and Relaunch makes the next one read
 * the files again. A file is the Base64 form of a JSON record with two lists, where a key and its
 * value have the same index. Files under older names are read, too, and a damaged one must not
 * stop the store from working.
 */
#include "services/prefs/LocalPrefs.h"

#include "foundation/text/Base64.h"
#include "services/DataFolderFixture.h"

using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::Prefs;
using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

const std::string current = "vexolocalprefs.bytes";

class LocalPrefsTest : public DataFolderTest {
protected:
    // Keys and values are put into the JSON as they are, so the caller writes the quotes and can
    // give lists of unequal length.
    void WriteStore(const std::string& name, const std::string& keys, const std::string& values) {
        WriteData(name, ToBase64(R"({"_rawKey": [)" + keys + R"(], "_rawVal": [)" + values + "]}"));
    }
    /// Whether a save now writes the file.
    bool Saves() {
        // A write still under way could bring the file back after its removal and would look like
        // a new save.
        Corvane::StoredFile::WaitForDisk();
        std::filesystem::remove(folder / current);
        // Save returns true even when there is nothing to write, so only the file tells whether it
        // wrote.
        EXPECT_TRUE(LocalPrefs().Save());
        return HasData(current);
    }
};

TEST_F(LocalPrefsTest, WhatWasSavedIsThereAtTheNextLaunchAndNothingElse) {
    LocalPrefs().SetBy("name", "Zoë \"B\"");
    LocalPrefs().SetFloat("share", 0.1f);
    LocalPrefs().SetValue("seen", true);
    // None of these three keys is there after the relaunch; together they leave two errors.
    LocalPrefs().SetBy("", "no key");
    LocalPrefs().SetBy("half a letter: \xD1", "1");
    LocalPrefs().SetBy("half a letter: \xD0", "2");
    EXPECT_EQ(TakeErrors().size(), 2u);
    LocalPrefs().Save();
    LocalPrefs().SetInt("unsaved", 1);
    Relaunch();
    EXPECT_THAT(LocalPrefs().Keys(), ElementsAre("name", "share", "seen"));
    EXPECT_EQ(LocalPrefs().GetBy("name"), "Zoë \"B\"");
    EXPECT_EQ(LocalPrefs().GetFloat("share"), 0.1f);
    EXPECT_EQ(LocalPrefs().GetBy("seen"), "True");

    LocalPrefs().Reset();
    // No Save is called here: Reset writes the empty store itself.
    EXPECT_EQ(FromBase64(ReadData(current)), "{\n    \"_rawKey\": [],\n    \"_rawVal\": []\n}");
}

TEST_F(LocalPrefsTest, OnlyAChangeIsWritten) {
    WriteStore(current, R"("n")", R"("5")");
    // SetInt with the number already stored is no change, nor is deleting a key that isn't there.
    // SetValue below counts as a change even with the same number.
    LocalPrefs().SetInt("n", 5);
    LocalPrefs().DeleteKey("missing");
    EXPECT_FALSE(Saves());
    LocalPrefs().SetValue("n", 5);
    EXPECT_TRUE(Saves());
    EXPECT_FALSE(Saves());
    LocalPrefs().DeleteKey("n");
    EXPECT_TRUE(Saves());
}

TEST_F(LocalPrefsTest, OnlyGetValueComplainsOfATextThatIsNoNumber) {
    LocalPrefs().SetBy("n", "12abc");
    // The digits at the start of "12abc" are not used: GetInt silently gives the default. GetValue
    // is silent only about a missing key.
    EXPECT_EQ(LocalPrefs().GetInt("n", 7), 7);
    EXPECT_EQ(LocalPrefs().GetValue<int>("missing"), std::nullopt);
    EXPECT_THAT(TakeErrors(), IsEmpty());
    EXPECT_EQ(LocalPrefs().GetValue<int>("n"), std::nullopt);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Invalid cast GetValue 12abc")));
}

TEST_F(LocalPrefsTest, OlderFilesAddWhatIsMissingAndStayAsTheyAre) {
    const std::string legacy = "orvel.legacy.localprefs.localprefs.bytes",
                      toolKit = "orvel.toolkit.preferences.local.localprefs.bytes";
    // The files are read in the order written here, and the first that has a key wins: b is 1 from
    // the second file, not 2 from the third. The file with two keys and one value is passed over
    // as a whole, so x and y don't appear.
    WriteStore(current, R"("a")", R"("current")");
    WriteStore(current + " ", R"("a", "b")", R"("1", "1")");
    WriteStore(legacy, R"("b", "c")", R"("2", "2")");
    WriteStore(legacy + " ", R"("x", "y")", R"("a value is missing")");
    WriteStore(toolKit, R"("c", "d")", R"("4", "4")");
    WriteStore(toolKit + " ", R"("d", "e")", R"("5", "5")");

    std::string all;
    for (const std::string& key : LocalPrefs().Keys()) all += key + "=" + *LocalPrefs().GetBy(key) + " ";
    EXPECT_EQ(all, "a=current b=1 c=2 d=4 e=5 ");
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("is passed over")));
    // Taking over older values is no change by itself, so nothing is written for it.
    EXPECT_FALSE(Saves());
    EXPECT_TRUE(HasData(legacy + " "));
}

TEST_F(LocalPrefsTest, ADamagedFileIsPutAside) {
    // The four kinds of damage are a text that isn't Base64, an empty file, JSON that breaks off
    // and a key that occurs twice.
    for (const std::string& bytes : {std::string("not Base64!!"), std::string(), ToBase64("{\"_rawKey\": ["),
                                     ToBase64(R"({"_rawKey": ["a", "a"], "_rawVal": ["1", "2"]})")}) {
        WriteData(current, bytes);
        EXPECT_THAT(LocalPrefs().Keys(), IsEmpty());
        EXPECT_THAT(TakeErrors(), Contains(HasSubstr("put aside")));
        EXPECT_EQ(ReadData(current + ".damaged"), bytes);
        std::filesystem::remove(folder / (current + ".damaged"));
        // The store has been read by now; without this the next round would not look at its file.
        Relaunch();
    }
}

TEST_F(LocalPrefsTest, AFailedSaveKeepsTheChange) {
    LocalPrefs().SetInt("n", 1);
    // Only an empty folder can be removed this way, and it is empty because SetInt alone writes no
    // file. With a file in its place no store can be written inside.
    std::filesystem::remove(folder);
    Corvane::WriteFileAtomically(folder, "a file in the folder's place");
    EXPECT_FALSE(LocalPrefs().Save());
    EXPECT_THAT(TakeErrors(), Contains(HasSubstr("save: ")));
    std::filesystem::remove(folder);
    // The failed save has not marked the change as written, so this one writes it without another
    // SetInt.
    EXPECT_TRUE(LocalPrefs().Save());
    Relaunch();
    EXPECT_EQ(LocalPrefs().GetInt("n"), 1);
}

TEST_F(LocalPrefsTest, AStoreOfItsOwnMaySaveByItself) {
    LocalStorage("own", true).SetBy("key", "value");
    // This store doesn't save by itself, so the deletion is lost with it, and the next SettingsBy
    // finds the saved value again.
    LocalStorage::SettingsBy("own").DeleteKey("key");
    EXPECT_EQ(LocalStorage::SettingsBy("own").GetBy("key"), "value");
}

} // namespace

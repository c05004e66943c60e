/*
 * Tests a dictionary of strings that is kept as JSON with the parallel lists _rawKey and _rawVal,
 * in a string or a file, and a date kept as text. A load empties the dictionary first, so even a
 * failed one leaves none of the former entries. Failures come in two kinds: a text or file that
 * can't be read is logged and answered with false, while lists that don't fit together throw.
 * TakeErrors() hands over the lines logged since its last call, which is how the tests count
 * failures.
 */
#include "foundation/serialization/StringDictionaryData.h"

#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"
#include "foundation/FoundationTypes.h"
#include "foundation/serialization/SerializableDateTime.h"

namespace Orvel::ToolKit {
namespace {

using testing::ElementsAre;
using testing::MatchesRegex;
using testing::SizeIs;
using Texts = Corvane::OrderedMap<std::string, std::string>;

class StringDictionary : public EngineTest {
protected:
    TemporaryFolder folder;
    StringDictionaryData dictionary;

    StringDictionary() {
        RegisterFoundationTypes();
        dictionary.data["before"] = "1";
    }
};

TEST_F(StringDictionary, SurvivesAFile) {
    dictionary.data["Key"] = "\"quoted\" \\ and\nbroken";
    dictionary.data["key"] = "їжак 🦔";
    dictionary.data["a"] = "";
    EXPECT_TRUE(dictionary.SaveToFile(folder / "data"));
    EXPECT_EQ(StringDictionaryData::CreateFromFile(folder / "data")->data, dictionary.data);

    // 0xD1 begins a UTF-8 letter of two bytes, and here the second is missing. In a value that is
    // no failure: the byte is replaced by U+FFFD, so this text doesn't come back as it was.
    dictionary.data["a"] = "half a letter: \xD1";
    EXPECT_TRUE(dictionary.SaveToFile(folder / "data"));
    EXPECT_EQ(StringDictionaryData::CreateFromFile(folder / "data")->data.At("a"), "half a letter: \uFFFD");

    // The same byte in a key makes saving fail, with one report of four lines. Once the key is
    // erased the dictionary can be saved again.
    dictionary.data["\xD1"] = "";
    EXPECT_FALSE(dictionary.SaveToFile(folder / "data"));
    EXPECT_THAT(TakeErrors(), SizeIs(4));
    dictionary.data.Erase("\xD1");
    EXPECT_TRUE(dictionary.SaveToFile(folder / "data"));
    EXPECT_EQ(StringDictionaryData::CreateFromFile(folder / "data")->data.Size(), dictionary.data.Size());

    EXPECT_TRUE(StringDictionaryData().SaveToFile(folder / "data"));
    // Both lists are written even when there is nothing in them.
    EXPECT_EQ(Corvane::ReadFile(folder / "data"), "{\n    \"_rawKey\": [],\n    \"_rawVal\": []\n}");
    EXPECT_TRUE(dictionary.LoadFromFile(folder / "data"));
    EXPECT_EQ(dictionary.data, Texts());
}

TEST_F(StringDictionary, BeginsEachLoadEmpty) {
    // The value "2" has no key and is dropped, and the unknown field version is passed over.
    EXPECT_TRUE(dictionary.LoadFromString(R"({"_rawKey": ["a"], "_rawVal": ["1", "2"], "version": 3})"));
    EXPECT_EQ(dictionary.data, (Texts{{"a", "1"}}));
    // An empty text counts as an empty dictionary, not as a failure.
    for (auto json : {"", "{}"}) {
        dictionary.data["before"] = "1";
        EXPECT_TRUE(dictionary.LoadFromString(json));
        EXPECT_EQ(dictionary.data, Texts());
    }
}

TEST_F(StringDictionary, ThrowsForPairsThatDontFitAndKeepsThoseBefore) {
    for (auto json :
         {R"({"_rawKey": ["a", "a"], "_rawVal": ["1", "2"]})", R"({"_rawKey": ["a", "b"], "_rawVal": ["1"]})"}) {
        EXPECT_THROW(dictionary.LoadFromString(json), Corvane::Error);
        // Pairs are added one by one: a=1 is already in when the second pair fails, by a repeated
        // key in the first text and by a missing value in the second.
        EXPECT_EQ(dictionary.data, (Texts{{"a", "1"}}));
    }
}

TEST_F(StringDictionary, ReportsWhatCantBeRead) {
    for (auto json : {"{", "[]", R"({"_rawKey": 5})"}) {
        // Filled again in each round, as otherwise a failed load that forgot to empty the
        // dictionary would go unnoticed.
        dictionary.data["before"] = "1";
        EXPECT_FALSE(dictionary.LoadFromString(json)) << json;
        EXPECT_EQ(dictionary.data, Texts());
        // One failure makes four lines: a header, the message, the source and a closing row of 19
        // equals signs.
        EXPECT_THAT(TakeErrors(),
                    ElementsAre(MatchesRegex("[0-9.]+ [0-9:.]+<size=12><color=red><b> === ZTK EXCEPTION: "
                                             "===</b></color></size>"),
                                MatchesRegex("<size=12><color=yellow><b>message: </b></color></size>.+"),
                                MatchesRegex("<size=12><color=teal><b>source: </b></color></size>.+"),
                                MatchesRegex("[0-9.]+ [0-9:.]+<size=12><color=red><b>={19}</b></color></size>")));
    }
    // A broken text still gives an object, only an empty one, while a missing file gives a result
    // that tests as false.
    EXPECT_EQ(StringDictionaryData::CreateFromString("{").data, Texts());
    EXPECT_FALSE(StringDictionaryData::CreateFromFile(folder / "missing"));
    dictionary.data["before"] = "1";
    EXPECT_FALSE(dictionary.LoadFromFile(folder / "missing"));
    EXPECT_EQ(dictionary.data, Texts());
    EXPECT_FALSE(dictionary.SaveToFile(folder / "missing" / "file"));
    // Four failures since the loop, with four lines each: CreateFromString, CreateFromFile,
    // LoadFromFile and SaveToFile.
    EXPECT_THAT(TakeErrors(), SizeIs(16));
}

TEST(SerializableDateTime, KeepsSecondsAsText) {
    const auto time = Corvane::DateTime::From({2024, 3, 5, 17, 4, 9});
    // The month comes before the day, and hours count to 24. The time has no fraction of a second,
    // so it survives the way through text.
    EXPECT_EQ(SerializableDateTime(time).Value, "03/05/2024 17:04:09");
    EXPECT_EQ(Corvane::DateTime(SerializableDateTime(time)), time);
    // A text that is no date gives the default DateTime instead of an exception.
    EXPECT_EQ(Corvane::DateTime(SerializableDateTime("yesterday")), Corvane::DateTime());
}

} // namespace
} // namespace Orvel::ToolKit

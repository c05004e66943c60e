/*
 * Checks how a dictionary stored as two parallel lists, one of keys and one of values, is read,
 * written, compared and copied, and how a list makes a text of its own. The reading test starts
 * from a dictionary that already holds an entry, so each row shows whether the content was
 * replaced or left alone. The later tests follow a custom key comparer through reading and
 * copying, and a dictionary that is a field of a component.
 */
#include "foundation/serialization/SerializableDictionaryBase.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"
#include "foundation/enums/ZomaAppUILang.h"
#include "foundation/serialization/SerializableList.h"

namespace Orvel::ToolKit {
namespace {

using Numbers = SerializableDictionaryBase<std::string, int>;
using Map = Corvane::OrderedMap<std::string, int>;

struct Flag {
    FIELDS(Flag, country)
    std::string country;
};
class Shop : public Corvane::Component {
    FIELDS(Shop, flags)
public:
    SerializableDictionaryBase<ZomaAppUILang, Flag> flags;
};

class SerializableDictionary : public EngineTest {
protected:
    SerializableDictionary() { Corvane::Register<Numbers, Shop, SerializableList<int>::InternalList>(); }
};

TEST_F(SerializableDictionary, IsReadFromTwoLists) {
    struct {
        // Texts with _keys and _values are read too, but keys and values win when they are there,
        // even as empty lists. If values is missing, or both lists are, nothing is read.
        const char* json;
        // The keys decide the size: three keys with values [1] give a=1, b=0, c=0, and a surplus
        // value is dropped. A key that comes twice takes its last value, so a, b, a with 1, 2, 3
        // gives a=3, b=2.
        Map read;
    } cases[] = {{R"({"keys": ["a", "b"], "values": [1, 2]})", {{"a", 1}, {"b", 2}}},
                 {R"({"keys": ["a", "b", "c"], "values": [1]})", {{"a", 1}, {"b", 0}, {"c", 0}}},
                 {R"({"keys": ["a"], "values": [1, 2]})", {{"a", 1}}},
                 {R"({"keys": ["a", "b", "a"], "values": [1, 2, 3]})", {{"a", 3}, {"b", 2}}},
                 {R"({"_values": [1], "_keys": ["old"]})", {{"old", 1}}},
                 {R"({"keys": [], "values": [], "_values": [1], "_keys": ["old"]})", {}},
                 {R"({"keys": ["a"]})", {{"before", 9}}},
                 {R"({})", {{"before", 9}}}};
    for (const auto& [json, read] : cases) {
        Numbers numbers{{"before", 9}};
        Corvane::ToJson(numbers); // leaves nothing behind that reading could take for data
        Corvane::FromJson(json, numbers);
        EXPECT_EQ(numbers, read) << json;
    }
}

TEST_F(SerializableDictionary, IsWrittenUnderTheNewNames) {
    // Entries keep the order they were put in, so b stays before a. The lists with an underscore
    // are written empty, which does no harm in reading, as keys and values stand beside them.
    EXPECT_EQ(Corvane::ToJson(Numbers{{"b", 2}, {"a", 1}}),
              R"({"keys":["b","a"],"values":[2,1],"_values":[],"_keys":[]})");
    EXPECT_EQ(Corvane::ToJson(Numbers()), R"({"keys":[],"values":[],"_values":[],"_keys":[]})");
}

TEST_F(SerializableDictionary, KeepsItsOwnWayToCompareKeys) {
    // Both functions look at the first letter alone, since keys that are equal must also have
    // equal hashes.
    const Corvane::KeyComparer<std::string> byFirstLetter{
        .equal = [](const std::string& a, const std::string& b) { return a[0] == b[0]; },
        .hash = [](const std::string& key) { return std::size_t(key[0]); }};
    Numbers numbers(Map{{"ant", 1}, {"bee", 2}}, byFirstLetter);
    EXPECT_EQ(numbers.At("bear"), 2);
    numbers.Erase("ape");
    EXPECT_EQ(numbers, (Map{{"bee", 2}}));
    // Reading keeps the comparer: "cow" equals "cat", so its 3 replaces the 1 there.
    Corvane::FromJson(R"({"keys": ["cat", "dog", "cow"], "values": [1, 2, 3]})", numbers);
    EXPECT_EQ(numbers, (Map{{"cat", 3}, {"dog", 2}}));
    EXPECT_EQ(Numbers(numbers).At("doe"), 2);
    // The map holds two keys that are one under the comparer. The constructor throws here, whereas
    // reading lets the last value win.
    EXPECT_THROW(Numbers(Map{{"ant", 1}, {"ape", 2}}, byFirstLetter), Corvane::InvalidOperation);
}

TEST_F(SerializableDictionary, IsCopiedWithTheComponentThatHasIt) {
    Shop& shop = Make<Shop>();
    shop.flags[ZomaAppUILang::enGB].country = "GB";
    Shop& copy = *world.Copy(shop.Owner()).Get<Shop>();
    EXPECT_EQ(copy.flags.At(ZomaAppUILang::enGB).country, "GB");
    // The copy has entries of its own, so clearing it must leave the one of the original.
    copy.flags.Clear();
    EXPECT_EQ(shop.flags.Size(), 1u);
}

TEST_F(SerializableDictionary, AndAListHasATextOfItsOwn) {
    SerializableList<int> list{{{1, 2, 3}}};
    EXPECT_EQ(list.ToJson(), R"({"List":[1,2,3]})");
    SerializableList<int> read;
    read.FromJson(list.ToJson());
    // An empty text leaves the list as it is, and the broken one after it throws without touching
    // the three numbers either.
    read.FromJson("");
    EXPECT_ANY_THROW(read.FromJson("[1"));
    EXPECT_THAT(read.content.List, testing::ElementsAre(1, 2, 3));
}

} // namespace
} // namespace Orvel::ToolKit

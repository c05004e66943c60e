/*
 * Checks the lookup of described fields and methods by name at run time, on an object or, for
 * static members, on its TypeInfo alone. DoorBell mixes plain, static and constant members with an
 * inherited description.
 */
#include "corvane/core/Members.h"

#include "corvane/EngineFixture.h"
#include "corvane/core/JsonText.h"
#include "corvane/core/Register.h"

using namespace Corvane;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

struct Loud {
    virtual ~Loud() = default;
    int loudness = 11;
};

class Gong : public Component {
    FIELDS(Gong, heard, Ring)
    std::string heard;
    void Ring(const std::string& tune) { heard += tune; }
};

/// Its described base isn't its first, so the way there moves the pointer.
class DoorBell : public Loud, public Gong {
    FIELDS(DoorBell, rings, made, Most, Ring, Left, Twice)
    static constexpr StoredName storedNames[] = {{"rings", "Count"}};
    static constexpr int Most = 9;
    static inline int made = 0;
    int rings = 0;
    int Ring(int times) { return rings += times; }
    void Left(int& count) const { count = Most - rings; }
    static float Twice(float number) { return 2 * number; }
};

struct Tally {
    FIELDS(Tally, count, all)
    int count = 1;
    static inline int all = 7;
};

class MembersTest : public EngineTest {
protected:
    MembersTest() { Register<DoorBell, Tally>(); }
};

TEST_F(MembersTest, FieldsAreFoundByNameAndType) {
    DoorBell& bell = Make<DoorBell>();
    *FindField<int>(bell, "rings") = 3;
    EXPECT_EQ(*FindField<const int>(bell, "RINGS", TextComparison::IgnoreCase), 3);
    EXPECT_FALSE(FindField<int>(bell, "RINGS"));
    EXPECT_FALSE(FindField<float>(bell, "rings"));
    EXPECT_FALSE(FindField<int>(bell, "loudness")); // isn't described
    // The owner is the scene object; fields of its components aren't looked up through it.
    EXPECT_FALSE(FindField<int>(bell.Owner(), "rings"));

    const TypeInfo& type = TypeOf<DoorBell>();
    EXPECT_FALSE(FindField<int>(type, "rings")); // only an object has it
    EXPECT_TRUE(FindField<int>(type, "made"));
    EXPECT_EQ(*FindField<const int>(type, "Most"), 9);
    // A constant is found only when asked for as const int.
    EXPECT_FALSE(FindField<int>(type, "Most"));
}

TEST_F(MembersTest, StaticMembersAreNoData) {
    // The text's 0 for all is ignored, so the value shared by the class stays 7.
    auto tally = FromJson<Tally>(R"({"count": 2, "all": 0})");
    EXPECT_EQ(*FindField<int>(tally, "all"), 7);
    EXPECT_EQ(ToJson(tally), R"({"count":2})");
}

TEST_F(MembersTest, MethodsAreFoundByNameAndArguments) {
    DoorBell& bell = Make<DoorBell>("door");
    // Both classes describe a Ring, and the argument types choose between them. The int calls
    // bring rings to 2 and then 3, which Left relies on below: 9 - 3 = 6.
    EXPECT_EQ(Method<int(int)>::Find(bell, "Ring")(2), 2);
    CallMethod(bell, "Ring", 1);                   // its result is dropped
    CallMethod(bell, "Ring", std::string("ding")); // that of the base
    EXPECT_EQ(*FindField<std::string>(bell, "heard"), "ding");

    int left = 0;
    Method<void(int&)>::Find(bell, "Left")(left);
    EXPECT_EQ(left, 6);
    EXPECT_EQ(Method<float(float)>::Find(TypeOf<DoorBell>(), "Twice")(1.5f), 3);

    // The signature has to fit exactly: int in place of int&, or a float result in place of int,
    // finds nothing.
    EXPECT_FALSE(Method<void(int)>::Find(bell, "Left"));
    EXPECT_FALSE(Method<float(int)>::Find(bell, "Ring"));
    EXPECT_FALSE(Method<int(int)>::Find(TypeOf<DoorBell>(), "Ring"));
    // rings is a field, so Find returns an empty Method, and it is the call that throws.
    EXPECT_THROW(Method<void()>::Find(bell, "rings")(), NullReference);
    EXPECT_THAT([&] { CallMethod(bell, "Ring"); }, ThrowsMessage<Error>(HasSubstr("Ring that takes these arguments")));
}

} // namespace

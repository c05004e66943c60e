/*
 * Looks up classes and members by name at run time, and reads, writes and calls them. Jar and the
 * two classes derived from it supply the awkward cases: private members, names that hide those of
 * the base, and class names that differ by case alone. GetDelegate wants the exact signature and
 * mostly answers a mismatch with an empty delegate. Exposed converts values where it can and
 * throws MissingMember otherwise.
 */
#include "corvane/EngineFixture.h"
#include "corvane/core/Register.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Material.h"
#include "foundation/reflection/Exposed.h"
#include "foundation/reflection/ReflectionUtils.h"

using namespace Corvane;
using namespace Orvel::ToolKit;
using namespace Orvel::ToolKit::ReflectionUtils;
using testing::ElementsAre;
using testing::Pair;

namespace Pantry {

class Jar {
    // The list names private members as well, which makes them reachable from outside by name.
    FIELDS(Jar, beans, label, made, most, Twice, Add, Pour, Weight, SetWeight, Label)
public:
    static inline int made = 3;
    static constexpr int most = 99;
    int beans = 1;

private:
    static int Twice(int number) { return 2 * number; }
    int Add(int more) { return beans += more; }
    // Gives the beans away and leaves the jar empty, so the cup shows how many there were.
    void Pour(int& cup) { cup = std::exchange(beans, 0); }
    float Weight() const { return float(beans) / 2; }
    // The reverse of Weight: 2 becomes 4 beans. Together the two let "Weight" be read and set like
    // a field.
    void SetWeight(float weight) { beans = int(weight * 2); }
    const std::string& Label() const { return label; }
    std::string label = "beans";
};
struct BigJar : Jar {
    FIELDS(BigJar, label, Pour)
    void Pour() { beans = 0; } // that of the base takes other arguments
    double label = 2.5;
};
// Has no members of its own and differs from its base by case alone, so a search without regard to
// case has two candidates.
struct BIGJAR : BigJar {
    FIELDS(BIGJAR)
};

enum class Size : std::uint64_t { Huge = ~0ull, A = 2, B = 1 };
ENUM_NAMES(Size, Huge, A, B)

} // namespace Pantry

namespace {

using namespace Pantry;
struct Hidden {};

class ReflectionTest : public EngineTest {
protected:
    // BIGJAR is named first here, yet searches and the list of subclasses put BigJar before it.
    ReflectionTest() { Register<BIGJAR, BigJar>(); }
    BigJar jar;
};

TEST_F(ReflectionTest, FindsClassesInTheOrderOfTheirLists) {
    EXPECT_EQ(ReflectionUtils::FindType("Corvane::Camera"), &TypeOf<Camera>());
    EXPECT_EQ(ReflectionUtils::FindType("Camera"), nullptr);
    EXPECT_EQ(ReflectionUtils::FindType("pantry::bigjar"), nullptr);
    EXPECT_EQ(ReflectionUtils::FindType("pantry::bigjar", true), &TypeOf<BigJar>());
    auto isEmpty = [](const TypeInfo& type) { return type.members.empty(); };
    // The condition is part of the search: BigJar is passed over because it has members, and the
    // search goes on to BIGJAR.
    EXPECT_EQ(ReflectionUtils::FindType("pantry::bigjar", isEmpty, true), &TypeOf<BIGJAR>());
    EXPECT_EQ(ReflectionUtils::FindType("Pantry::BigJar", isEmpty), nullptr);
    // The plus turns the lambda into a plain function pointer, which would also convert to bool.
    // Taken for the flag that ignores case, it would let the search find BigJar.
    EXPECT_EQ(ReflectionUtils::FindType("Pantry::BigJar", +isEmpty), nullptr);
    EXPECT_THAT(GetSubclasses<Jar>().ToVector(), ElementsAre(&TypeOf<BigJar>(), &TypeOf<BIGJAR>()));
}

TEST_F(ReflectionTest, NamesTypesAndEnumerations) {
    // The items are sorted as unsigned values, which puts Huge last, but its value is told as a
    // signed number and so reads -1.
    EXPECT_THAT(GetEnumItems<Size>(), ElementsAre(Pair("B", 1), Pair("A", 2), Pair("Huge", -1)));
    EXPECT_EQ(GetReadableName(TypeOf<Jar>()), "Jar");
    EXPECT_EQ((GetReadableName<OrderedMap<std::string, std::vector<int>>>()), "OrderedMap<string, vector<int>>");
    EXPECT_EQ(GetReadableName<std::vector<Hidden>>(), "vector<Hidden>");
}

TEST_F(ReflectionTest, BindsMethods) {
    using enum MemberSearch;
    EXPECT_EQ(GetDelegate<int(int)>(TypeOf<BigJar>(), "Twice")(4), 8);
    EXPECT_EQ(GetDelegate<int(int)>(jar, "twice", true)(4), 8);
    // The delegate works on the jar itself, not on a copy: 1 + 4 = 5 here, and one more bean
    // further down gives 6.
    EXPECT_EQ(GetDelegate<int(int)>(jar, "Add")(4), 5);
    EXPECT_FALSE(GetDelegate<int(int)>(jar, "add"));
    EXPECT_FALSE(GetDelegate<int(float)>(jar, "Add"));
    EXPECT_FALSE(GetDelegate<int()>(jar, "beans"));
    // An instance method needs an object, and a type alone doesn't supply one.
    EXPECT_FALSE(GetDelegate<int(int)>(TypeOf<Jar>(), "Add"));
    EXPECT_FALSE(GetDelegate<int(int)>(jar, "Add", Static | Public | NonPublic));
    EXPECT_FALSE(GetDelegate<int(int)>(jar, "Twice", Instance | Public | NonPublic));
    // Add exists but is private, and a search that doesn't ask for private members throws for it.
    // A name that doesn't exist gives an empty delegate under the same flags.
    EXPECT_THROW(GetDelegate<int(int)>(jar, "Add", Instance | Public), NotSupported);
    EXPECT_FALSE(GetDelegate<int(int)>(jar, "Steal", Instance | Public));
    EXPECT_EQ(GetDelegate<const std::string&()>(jar, "LABEL", true)(), "beans"); // past two fields of that name

    const Member *add = FindMember(jar, "Add").member, *twice = FindMember(jar, "Twice").member;
    EXPECT_EQ(GetDelegate<int(int)>(add, jar)(1), 6);
    EXPECT_EQ(GetDelegate<int(int)>(twice)(1), 2);
    EXPECT_FALSE(GetDelegate<int(int)>(add));
    // An object of an unrelated class is refused before anything is called on it.
    EXPECT_FALSE(GetDelegate<int(int)>(add, Make<Camera>()));
    EXPECT_FALSE(GetDelegate<int(int)>(nullptr));
}

TEST_F(ReflectionTest, ReadsAndWritesTheNearestMember) {
    Exposed exposed = Exposed::From(&jar);
    // The double is converted to the field's type, and the value that was stored is returned.
    EXPECT_EQ(exposed.Set("beans", 7.0), 7);
    EXPECT_EQ(exposed.Get<long>("beans"), 7);
    EXPECT_EQ(exposed.Get<double>("Weight"), 3.5);
    exposed.Set("Weight", 2);
    EXPECT_EQ(jar.beans, 4);
    EXPECT_EQ(exposed.Get<float>("label"), 2.5f);
    EXPECT_THROW(exposed.Get<std::string>("label"), MissingMember); // that of the base is hidden
    // Static members aren't reached through an object. The type itself, further down, reaches
    // those and no others.
    EXPECT_THROW(exposed.Get<int>("made"), MissingMember);

    Exposed plain = Exposed::New(TypeOf<Jar>());
    plain.Set("label", "peas");
    EXPECT_EQ(plain.Get<std::string>("Label"), "peas");

    Exposed statics = Exposed::From(TypeOf<BigJar>());
    EXPECT_EQ(statics.Get<int>("made"), 3);
    EXPECT_EQ(statics.Get<int>("most"), 99);
    // A constant can be read but counts as missing when it is to be set.
    EXPECT_THROW(statics.Set("most", 1), MissingMember);
    EXPECT_THAT([&] { statics.Get<int>("beans"); },
                testing::ThrowsMessage<MissingMember>("Pantry::BigJar has no such member: beans"));
}

TEST_F(ReflectionTest, CallsWhatTakesTheArguments) {
    Exposed exposed = Exposed::From(&jar);
    EXPECT_EQ(exposed.Call<double>("Add", 2), 3);
    exposed.Call("Add", 2);
    // Arguments aren't converted as values are in Set: a double doesn't fit an int parameter.
    // Results are, from int to double above, but not to a string.
    EXPECT_THROW(exposed.Call("Add", 2.0), MissingMember);
    EXPECT_THROW(exposed.Call<std::string>("Add", 2), MissingMember);
    int cup = 0;
    EXPECT_THROW(exposed.Call("Pour", cup), MissingMember);
    // A parameter taken by reference needs std::ref. The call passes over the Pour of BigJar,
    // which takes no argument, and a method without a result gives 0. The 5 beans also show that
    // the refused calls to Add changed nothing.
    EXPECT_EQ(exposed.Call<int>("Pour", std::ref(cup)), 0);
    EXPECT_EQ(cup, 5);
    EXPECT_EQ(Exposed::From(TypeOf<Jar>()).Call<int>("Twice", 2), 4);
}

TEST_F(ReflectionTest, RefusesWhatIsNotThere) {
    EXPECT_THROW(Exposed::From(static_cast<Jar*>(nullptr)), NullReference);
    EXPECT_THROW(Exposed::New(TypeOf<Camera>()), OutOfRange);
    EXPECT_EQ(Exposed::New(TypeOf<Material>()).Get<MaterialValues>("values").color, Color::White);

    Component& camera = Make<Camera>();
    Exposed exposed = Exposed::From(&camera);
    // The class is that of the object itself, not of the Component reference it was reached
    // through.
    EXPECT_EQ(&exposed.SubjectType(), &TypeOf<Camera>());
    EXPECT_EQ(exposed.Get<int>("farClip"), 1000);
    world.Destroy(&camera);
    // The object is gone after the next frame. Exposed notices this and throws instead of reading
    // from it.
    world.Frame(0.1f);
    EXPECT_THROW(exposed.Get<int>("farClip"), NullReference);
}

} // namespace

/*
 * Calls the small free helpers for numbers, strings, collections, transforms and component
 * references directly, and checks the returned value or the changed object. Where scene objects
 * are needed they are made in the fixture's world, which the tests also change in the middle of a
 * walk or destroy an object in.
 */
#include "corvane/EngineFixture.h"
#include "framework/extensions/CollectionsExtensions.h"
#include "framework/extensions/ComponentExtensions.h"
#include "framework/extensions/FloatExtensions.h"
#include "framework/extensions/ObjectExtensions.h"
#include "framework/extensions/StringExtensions.h"
#include "framework/extensions/TransformExtension.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::ElementsAre;

namespace {

class ExtensionsTest : public EngineTest {};

TEST_F(ExtensionsTest, NumbersWithinATolerance) {
    EXPECT_TRUE(Equal(0.5f, -0.5f, 0.01f));
    // The tolerance itself lies outside the range: 2 and 3 differ by exactly 1 and are not equal
    // within 1.
    EXPECT_FALSE(Equal(2, 3, 1));
    EXPECT_FALSE(EqualToZero(-1, 1));
    EXPECT_TRUE(EqualToZero(-0.9f, 1));
}

TEST_F(ExtensionsTest, TextsAreCutBetweenCharacters) {
    EXPECT_EQ(Truncate("salads", 3), "sal");
    EXPECT_EQ(Truncate("salads", 6), "salads");
    // Each of these letters takes two bytes in UTF-8, so a cut after three bytes would split the
    // second one.
    EXPECT_EQ(Truncate("пирог", 3), "пир");
    EXPECT_EQ(Truncate("", 0), "");
    // Every copy of the suffix goes, also the ones before other text.
    EXPECT_EQ(ReplaceCloneSuffix("Plate(Clone)(Clone) 2(Clone)"), "Plate 2");
}

TEST_F(ExtensionsTest, ShufflingGivesEveryOrder) {
    std::map<std::string, int> orders;
    for (int i = 0; i < 600; ++i) {
        std::string letters = "abc";
        Shuffle(letters);
        ++orders[letters];
    }
    EXPECT_EQ(orders.size(), 6u);
    // Three letters have six orders, so 600 shuffles give about 100 of each. The standard
    // deviation is about 9, which makes a chance miss of 40 very unlikely.
    for (auto [letters, times] : orders) EXPECT_NEAR(times, 100, 40) << letters;
}

TEST_F(ExtensionsTest, SettersRunOnTheirCondition) {
    std::string dish = "soup";
    auto salt = [](std::string& text) { text += "+"; };
    // The innermost call has no condition and adds a plus, the middle one is refused, and the
    // outer one asks its function and adds the second.
    With(With(With(dish, salt), salt, false), salt, [] { return true; });
    EXPECT_EQ(dish, "soup++");
}

TEST_F(ExtensionsTest, OnePartOfAPositionChanges) {
    Transform& parent = world.Create("parent").GetTransform();
    parent.SetLocalPosition({10, 20, 30});
    Transform& child = world.Create("child", &parent).GetTransform();
    SetWorldX(child, 1);
    SetWorldY(child, 2);
    SetLocalZ(child, 3);
    // Only z was set locally, so the parent's 30 is added to 3.
    EXPECT_EQ(child.Position(), Vector3(1, 2, 33));
    SetWorldXY(child, {5, 6});
    SetWorldZ(child, 7);
    EXPECT_EQ(child.Position(), Vector3(5, 6, 7));
    SetLocalXY(child, {1, 1});
    SetLocalX(child, 8);
    SetLocalY(child, 9);
    // World z 7 under a parent at 30 is local -23, and setting local x and y leaves it alone.
    EXPECT_EQ(child.LocalPosition(), Vector3(8, 9, -23));
}

TEST_F(ExtensionsTest, AWalkOverChildrenFollowsTheirNumber) {
    Transform& parent = world.Create("parent").GetTransform();
    for (const char* name : {"a", "b"}) world.Create(name, &parent);
    std::vector<std::string> names;
    for (const Ref<Transform>& child : GetChildren(parent)) {
        names.push_back(child->Owner().name);
        if (names.size() == 1) world.Create("c", &parent);
        // Index 2 is the "c" added one step earlier. It is gone again before the walk could reach
        // it, so neither change may upset the loop.
        if (names.size() == 2) parent.Children()[2]->SetParent(nullptr);
    }
    EXPECT_THAT(names, ElementsAre("a", "b"));
}

TEST_F(ExtensionsTest, ADestroyedComponentIsNone) {
    Ref<Transform> transform = &world.Create("object").GetTransform();
    EXPECT_EQ(ToNullableComponent(transform), transform.Get());
    world.Destroy(&transform->Owner());
    Run(0.1f);
    EXPECT_EQ(ToNullableComponent(transform), nullptr);
}

} // namespace

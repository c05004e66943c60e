/*
 * Checks that a command registered from outside runs in scripts like the built-in ones, and which
 * objects a group passes on. A small tree is built, a script names objects of it, and their
 * positions afterwards tell which were shifted and how often. The group's filters are tried on the
 * same tree without a script.
 */
#include "scenario/ScenarioFixture.h"
#include "scenario/stages/ScenarioStages.h"
#include "scenario/tree/GameObjectGroup.h"

namespace Orvel::ToolKit::Scenario {
namespace {

/// "move X Y frames=N alone": in each of its frames it shifts the objects of its line and of those under it.
class StageMove : public Stage {
    void Init(std::string_view, Arguments args) override {
        step = {FloatArgAt(args, 0, 0), FloatArgAt(args, 1, 0), FindFloatArg(args, "z", 0)};
        frames = FindIntArg(args, "frames", 1);
        // With "alone" a group stands only for its own object; without it the members of the group
        // are shifted instead.
        for (Transform* each : GatherObjects<Transform>(true, true, !ArgsContain(args, "alone", 2)))
            moved.push_back(each);
    }
    void Update() override {
        for (const Ref<Transform>& each : moved) each->SetLocalPosition(each->LocalPosition() + step);
        // The count comes after the shift, so frames=0 still moves once.
        IsFinished = --frames <= 0;
    }
    void OnGUI() override { Substitutes->SetBoolVar("[drawn]", MainObject<SceneObject>() && !MainObject<Transform>()); }

    std::vector<Ref<Transform>> moved;
    Vector3 step;
    int frames = 0;
};

class CommandsTest : public ScenarioTest {
protected:
    // The members below are complete when this body runs. Tag and layer tell these two from the
    // rest of the tree in the filter test.
    CommandsTest() {
        holder.tag = "Branch";
        deep.layer = 3;
    }
    ScenarioPlayer& StartMoving(Lines lines) {
        ScenarioStages::Register({"move", Stage::Create<StageMove>});
        ScenarioPlayer& player = PlayerOf(std::move(lines));
        // The script's tags 0 and 1 point to these two entries, so they must be set before
        // TryStart, which already plays the first frame.
        player.SourceCode->Objects = {{"♥0", "♥1"}, {&tree, &holder.GetTransform()}};
        player.TryStart();
        return player;
    }
    Lines Members() {
        Lines names;
        group.WalkFiltered([&](Transform& member) { names.push_back(member.Owner().name); });
        return names;
    }

    // The order of these members matters: each object needs its parent to exist, and the walk
    // gives them as LeafHolder, Deep, Leaf.
    GameObjectGroup& group = Make<GameObjectGroup>("Tree");
    SceneObject &tree = group.Owner(), &holder = Child(tree, "LeafHolder"), &deep = Child(holder, "Deep"),
                &leaf = Child(tree, "Leaf");
};

TEST_F(CommandsTest, ThereAreThreeAndEachNameIsTakenOnce) {
    EXPECT_EQ(ScenarioStages::StageInfoDictionary().Size(), 3u);
    EXPECT_THROW(ScenarioStages::Register({"if", Stage::Create<StageMove>}), InvalidOperation);
    ScenarioStages::Register({"move", Stage::Create<StageMove>});
    EXPECT_THAT(ScenarioStages::FoldoutStages(), ElementsAre("macro", "if", "nested"));
    EXPECT_TRUE(ScenarioStages::IsStageFoldout("nested 3"));
    EXPECT_FALSE(ScenarioStages::IsStageFoldout("nestedx"));
    EXPECT_FALSE(ScenarioStages::IsStageFoldout("move"));
}

TEST_F(CommandsTest, ANewOneMovesAllMembersOfAGroup) {
    ScenarioPlayer& player = StartMoving({ObjectTag(0) + "{tree} :=", "move 1 2 frames=3 {tree}", "move 0 0 z=5 alone",
                                          "\t{tree}", "\t" + ObjectTag(1)});
    EXPECT_EQ(leaf.GetTransform().LocalPosition(), (Vector3{1, 2, 0}));
    Stage& root = *player.Threads()[0]->RootStage;
    root.OnGUI();
    EXPECT_TRUE(root.Substitutes->GetBoolVar("[drawn]"));

    // The first of three shifts came with the start, so two frames are left. The second "move"
    // runs in the last of them, without a frame of its own.
    EXPECT_EQ(PlayToEnd(player), 2);
    EXPECT_EQ(leaf.GetTransform().LocalPosition(), (Vector3{3, 6, 0}));
    EXPECT_EQ(holder.GetTransform().LocalPosition(), (Vector3{3, 6, 5}));
    EXPECT_EQ(tree.GetTransform().LocalPosition(), (Vector3{0, 0, 5}));
    EXPECT_EQ(deep.GetTransform().LocalPosition(), Vector3());
}

TEST_F(CommandsTest, OneThatFailsFramesLaterEndsTheScriptAtItsLine) {
    ScenarioPlayer& player = StartMoving({"// first", ObjectTag(0) + "move 1 0 frames=9"});
    world.Destroy(&leaf);
    EXPECT_EQ(PlayToEnd(player), 2);
    EXPECT_THAT(TakeErrors(), ElementsAre(testing::StartsWith("script: Line: 1, ")));
}

// The settings add up from step to step. A plain name must match whole, so "Leaf" leaves out
// LeafHolder; with the path, Deep passes by its parent's name.
TEST_F(CommandsTest, AGroupFiltersThoseBelowIt) {
    EXPECT_THAT(Members(), ElementsAre("LeafHolder", "Leaf"));
    group.FilterChildren = true;
    group.FilterName = "Leaf";
    EXPECT_THAT(Members(), ElementsAre("Leaf"));
    group.FilterPath = true;
    EXPECT_THAT(Members(), ElementsAre("LeafHolder", "Deep", "Leaf"));
    group.FilterRegex = true;
    group.FilterName = "f$";
    EXPECT_THAT(Members(), ElementsAre("Leaf"));
    group.FilterName = "r/D|f$";
    EXPECT_THAT(Members(), ElementsAre("Deep", "Leaf"));
    // Deep is on layer 3 and now fails, which leaves only Leaf as a match; the inverse gives the
    // other two.
    group.FilterLayers = 1;
    group.FilterInverse = true;
    EXPECT_THAT(Members(), ElementsAre("LeafHolder", "Deep"));
    group.FilterName = "";
    group.FilterTag = "Branch";
    EXPECT_THAT(Members(), ElementsAre("Deep", "Leaf"));
    group.FilterName = "(";
    EXPECT_ANY_THROW(Members());
}

} // namespace
} // namespace Orvel::ToolKit::Scenario

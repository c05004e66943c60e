/*
 * Drives the help hand service with scripted steps and checks how many hands exist, how each run
 * ends and what a hand carries. A run is started with a list of commands, gets a hand of its own
 * and passes it to one command after another. The fixture writes the hand's template and clips as
 * content and then moves time by hand, so the lengths of steps and clips decide what is expected
 * at each check.
 */
#include "framework/help_hand/HelpHandService.h"

#include "corvane/ContentFixture.h"
#include "corvane/animation/Animation.h"
#include "corvane/core/Container.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/ui/Picture.h"
#include "framework/FrameworkTypes.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

/// Runs a function, and then waits until it is asked to end, or for a time.
struct Step : IHelpHandCommand {
    double seconds;
    std::function<void(HelpHand&)> begin;
    explicit Step(
        double seconds, std::function<void(HelpHand&)> begin = [](HelpHand&) {})
        : seconds(seconds),
          begin(std::move(begin)) {}
    Task<> Execute(HelpHand& hand, Cancellation cancellation) override {
        // This comes before the first wait, so its effects can be checked as soon as a run has
        // started, with no frame in between.
        begin(hand);
        co_await Delay(seconds, cancellation);
    }
};

class HelpHandServiceTest : public ContentTest {
protected:
    HelpHandServiceTest() {
        RegisterFrameworkTypes();
        // "clips/Long" comes first and is the default clip, whose length decides how long playing
        // lasts.
        WriteContent("HelpHand.json", R"({"name": "HelpHand", "components": [{"type": "HelpHand"},
            {"type": "Animation", "clips": ["clips/Long", "clips/Show"]}]})");
        WriteContent("clips/Long.json", R"({"length": 1, "tracks": []})");
        WriteContent("clips/Show.json", R"({"length": 0.2, "tracks": []})");
    }
    using Commands = std::vector<std::shared_ptr<IHelpHandCommand>>;
    Task<> Begin(Commands commands) { return service.ExecuteCommands(parent, std::move(commands)); }
    // The binding has to come before the resolving. This is called from a member initializer, so
    // both happen before the constructor's body registers types and writes content.
    HelpHandService& BoundService() {
        world.container->Bind<HelpHandService>();
        return world.container->Resolve<HelpHandService>();
    }
    // The name is qualified because a plain "world" would find the fixture's member, which a
    // static function can't use.
    static auto Hands() { return Corvane::world->FindAll<HelpHand>(); }

    HelpHandService& service = BoundService();
    Transform& parent = world.Create("plate").GetTransform();
};

TEST_F(HelpHandServiceTest, OverlappingRunsEndOnlyTheirOwnHands) {
    Task<> first = Begin({std::make_shared<Step>(0.2)});
    Task<> second = Begin({std::make_shared<Step>(0.6)});
    EXPECT_THAT(Hands(), SizeIs(2));
    // At 0.4 seconds the step of 0.2 is over and the one of 0.6 is not, so exactly one hand must
    // be left.
    Run(0.4f);
    EXPECT_EQ(first.Status(), TaskStatus::Done);
    EXPECT_EQ(second.Status(), TaskStatus::Running);
    EXPECT_THAT(Hands(), SizeIs(1));
    Run(0.4f);
    EXPECT_EQ(second.Status(), TaskStatus::Done);
    EXPECT_THAT(Hands(), IsEmpty());
}

TEST_F(HelpHandServiceTest, StopEndsTheLatestRunAtOnce) {
    Task<> first = Begin({std::make_shared<Step>(9)});
    Task<> second = Begin({std::make_shared<Step>(9)});
    service.Stop();
    // No frame has run since the stop, so the task must already be cancelled when Stop returns.
    // The hands are counted only after a short run.
    EXPECT_EQ(second.Status(), TaskStatus::Cancelled);
    Run(0.1f);
    EXPECT_EQ(first.Status(), TaskStatus::Running);
    EXPECT_THAT(Hands(), SizeIs(1));
}

TEST_F(HelpHandServiceTest, ARunWithoutItsHandLeavesTheRestOut) {
    int steps = 0;
    auto count = [&](HelpHand&) { ++steps; };
    // The first step hides the hand it was given, and the second would count itself if it were
    // still reached. The run ends as done, not as cancelled.
    Task<> run =
        Begin({std::make_shared<Step>(0.2, [](HelpHand& hand) { hand.Hide(); }), std::make_shared<Step>(0, count)});
    Run(0.4f);
    EXPECT_EQ(run.Status(), TaskStatus::Done);
    EXPECT_EQ(steps, 0);
}

TEST_F(HelpHandServiceTest, PlayingLastsAsLongAsTheDefaultClip) {
    std::optional<Task<>> shown;
    Task<> run = Begin({std::make_shared<Step>(9, [&](HelpHand& hand) { shown = hand.PlayAnimation("Show"); })});
    EXPECT_TRUE(Hands()[0]->Owner().Get<Animation>()->IsPlaying("Show"));
    // "Show" is only 0.2 long, yet playing it goes on until the second of "Long" has passed:
    // running at 0.9, done at 1.1.
    Run(0.9f);
    EXPECT_EQ(shown->Status(), TaskStatus::Running);
    Run(0.2f);
    EXPECT_EQ(shown->Status(), TaskStatus::Done);

    shown = Hands()[0]->PlayAnimation("Show");
    // Hiding the hand while the clip plays ends the task as cancelled, unlike reaching the end.
    Hands()[0]->Hide();
    Run(0.1f);
    EXPECT_EQ(shown->Status(), TaskStatus::Cancelled);
}

TEST_F(HelpHandServiceTest, AHandCarriesWhatAStepGivesIt) {
    parent.SetLocalScale({2, 2, 1});
    // Held by a reference that turns false once the object is destroyed, which the check after the
    // first step needs.
    Ref<SceneObject> dish = &world.Create("dish");
    dish->GetTransform().SetLocalScale({3, 3, 1});
    dish->Add<SpriteRenderer>();
    dish->Add<Picture>();
    dish->Add<Animation>();
    Task<> run = Begin({std::make_shared<Step>(0.2,
                                               [&](HelpHand& hand) {
                                                   // The listed type is kept along with the sprite
                                                   // renderer, while the animation, which is not
                                                   // listed, is removed from the dish.
                                                   hand.SetObject(*dish, {1, 0}, {&TypeOf<Picture>()});
                                                   hand.GetTransform().SetPosition({5, 0});
                                               }),
                        std::make_shared<Step>(0.2)});
    Run(0.1f);
    EXPECT_TRUE(dish->Get<SpriteRenderer>() && dish->Get<Picture>());
    EXPECT_FALSE(dish->Get<Animation>());
    // The offset of 1 is doubled by the parent's scale and added to the hand's 5, which gives 7.
    // The dish's own world scale stays 3 all the same.
    EXPECT_EQ(dish->GetTransform().Position(), Vector3(7, 0));
    EXPECT_EQ(dish->GetTransform().LossyScale(), Vector3(3, 3, 1));
    Run(0.2f);
    EXPECT_FALSE(dish) << "the next step begins with an empty hand";
    Run(0.2f);
    EXPECT_EQ(run.Status(), TaskStatus::Done);
}

} // namespace

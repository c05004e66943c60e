/*
 * Runs the tutorial hand's commands through the service and checks how long they take, where they
 * leave the hand, how they are stopped, what one step leaves to the next and what happens to a
 * carried object. Begin starts a list of commands, keeps the returned task and then looks up the
 * hand, so it has to come before Place or any look at shown. After that the tests let game time
 * pass and compare the task's status with the hand's transform.
 */
#include "game/tutorial/HandCommands.h"

#include "corvane/animation/Animation.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/ui/Button.h"
#include "corvane/ui/Picture.h"
#include "game/GameFixture.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using namespace Orvel::Yumbalo;
using std::make_shared;
using Command = std::shared_ptr<IHelpHandCommand>;

namespace {

class HandCommandsTest : public GameTest {
protected:
    // The members are destroyed right after this body and before the base class, so the world has
    // to end here, while the service and the task still exist.
    ~HandCommandsTest() override { EndWorld(); }

    void Begin(std::vector<Command> commands) {
        shown = service.ExecuteCommands(parent, std::move(commands));
        hand = world.Find<HelpHand>();
    }
    static float TapSeconds() { return Assets::Get<SceneObject>("HelpHand").Get<Animation>()->DefaultClip()->length; }
    Transform& Place() { return hand->GetTransform(); }

    HelpHandService service;
    Transform& parent = world.Create("parent").GetTransform();
    Ref<HelpHand> hand;
    Task<> shown;
};

TEST_F(HandCommandsTest, EachTakesItsTimeEndsAtItsPlaceAndCanBeStopped) {
    const Vector3 from{1, 2}, to{5, 2};
    struct Case {
        Command command;
        float seconds;
        Vector3 end;
    } cases[] = {{make_shared<ClickCommand>(to, 2), TapSeconds() + 2, to},
                 {make_shared<ClickWithBounceCommand>(to), TapSeconds() + 0.6f, to},
                 {make_shared<ClickWithFadeCommand>(to), TapSeconds() + 1.3f, to},
                 {make_shared<SwipeCommand>(from, to, 2), 2, to},
                 {make_shared<SwipeWithObjectCommand>(from, to, Vector3(), 2, &world.Create("thing")), 2, to},
                 {make_shared<TimeoutCommand>(2), 2, {}}};
    for (const Case& c : cases) {
        SCOPED_TRACE(&c - cases);
        Begin({c.command});
        Run(c.seconds - 0.1f);
        EXPECT_TRUE(shown.IsRunning());
        // A tenth of a second before its end a command must already have the hand at its goal. A
        // swipe of 4 units in 2 s at even speed would still be 0.2 away and fail.
        EXPECT_NEAR(Distance(Place().Position(), c.end), 0, 0.05f);
        Run(0.2f);
        EXPECT_EQ(shown.Status(), TaskStatus::Done);

        Begin({c.command});
        // Stops with 0.3 s left and looks 0.05 s later, so the command cannot have ended by
        // itself.
        Run(c.seconds - 0.3f);
        service.Stop();
        Run(0.05f);
        EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
    }
}

TEST_F(HandCommandsTest, ScaleAndPalenessStayForTheNextStep) {
    Begin({make_shared<ClickWithFadeCommand>(Vector3()), make_shared<ClickCommand>(Vector3(3, 0), 1)});
    Place().SetLocalScale(Vector3::One * 2);
    Run(TapSeconds() + 0.15f);
    EXPECT_NEAR(Place().LocalScale().x, 1.5f, 0.25f);
    Run(0.16f);
    EXPECT_NEAR(Place().LocalScale().x, 0.95f, 0.02f);
    // This makes TapSeconds() + 1.51 s in all. The fading click lasts 1.3 s beyond its tap, so the
    // second click has been running for about 0.2 s.
    Run(1.2f);
    EXPECT_EQ(Place().Position().x, 3);
    EXPECT_EQ(Place().LocalScale().x, 1);
    EXPECT_EQ(hand->Owner().GetInChildren<SpriteRenderer>()->material.color.a, 0);
}

TEST_F(HandCommandsTest, TheHandCarriesOneCopyAtATimeAsLargeAsItsOriginal) {
    Read(R"({"name": "shelf", "scale": [2, 2, 1], "children": [{"name": "dish", "scale": [3, 3, 1], "rect": {},
        "components": [{"type": "Picture"}, {"type": "Button"}]}]})");
    auto carry = [this](auto... behaviours) {
        return make_shared<SwipeWithObjectCommand>(Vector3(-4, 0), Vector3(4, 0), Vector3(0, 1), 1,
                                                   world.FindByPath("dish"), behaviours...);
    };
    Begin({carry(), carry(SwipeWithObjectCommand::Behaviours())});
    Run(0.5f);
    Ref<SceneObject> copy = world.FindByPath("dish(Clone)");
    EXPECT_NEAR(Distance(copy->GetTransform().Position(), Vector3(0, 1)), 0, 0.3f);
    // The shelf's 2 times the dish's 3.
    EXPECT_FLOAT_EQ(copy->GetTransform().LossyScale().x, 6);
    EXPECT_TRUE(copy->Get<Picture>());
    EXPECT_FALSE(copy->Get<Button>());

    // After 1.5 s the second swipe is halfway: the first copy is gone, and the one made with
    // Behaviours() lacks even the Picture.
    Run(1);
    EXPECT_FALSE(copy);
    EXPECT_FALSE(Ref(world.FindByPath("dish(Clone)"))->Get<Picture>());
}

TEST_F(HandCommandsTest, WithoutAnOriginalTheRunFails) {
    Begin({make_shared<SwipeWithObjectCommand>(Vector3(), Vector3(), Vector3(), 1, nullptr)});
    // Begin itself must not throw; the task keeps the failure until it is asked.
    EXPECT_THROW(shown.State()->ThrowUnlessDone(), NullReference);
}

} // namespace

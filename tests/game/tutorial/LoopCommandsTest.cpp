/*
 * Checks the hand commands that repeat until they are stopped: a click that pulses while its
 * parent moves, and a swipe that starts over. Begin runs one command and returns the hand's
 * transform, and both tests finish by stopping the service, which must turn the running task into
 * a cancelled one within a frame.
 */
#include "game/tutorial/LoopCommands.h"

#include "game/GameFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;
using Orvel::Template::Vizu::HelpHand;
using Orvel::Template::Vizu::HelpHandService;

namespace {

class LoopCommandsTest : public GameTest {
protected:
    ~LoopCommandsTest() override { EndWorld(); }

    Transform& Begin(std::shared_ptr<Orvel::Template::Vizu::IHelpHandCommand> command) {
        shown = service.ExecuteCommands(plate, {std::move(command)});
        return world.Find<HelpHand>()->GetTransform();
    }
    void ExpectToEndWhenCancelled() {
        EXPECT_EQ(shown.Status(), TaskStatus::Running);
        service.Stop();
        world.Frame(1 / 60.0f);
        EXPECT_EQ(shown.Status(), TaskStatus::Cancelled);
    }

    HelpHandService service;
    Transform& plate = world.Create("plate").GetTransform();
    Task<> shown;
};

TEST_F(LoopCommandsTest, AClickingHandPulsesAndRidesAlong) {
    Transform& hand = Begin(std::make_shared<ClickWithBounceLoopCommand>(Vector3(1, 2)));
    float smallest = 1, largest = 0;
    for (int frame = 0; frame < 120; ++frame) {
        // The plate ends at 119 and the hand is 1 beside it, hence the 120 below. A hand that kept
        // its first place would stay near 1.
        plate.SetPosition({float(frame), 0});
        world.Frame(1 / 60.0f);
        smallest = std::min(smallest, hand.LocalScale().x);
        largest = std::max(largest, hand.LocalScale().x);
    }
    EXPECT_NEAR(smallest, 0.015f, 0.0001f);
    EXPECT_NEAR(largest, 0.018f, 0.0001f);
    EXPECT_NEAR(hand.Position().x, 120, 0.01f);
    ExpectToEndWhenCancelled();
}

TEST_F(LoopCommandsTest, ASwipingHandBeginsAnewEachTime) {
    Transform& hand = Begin(std::make_shared<SwipeLoopCommand>(Vector3(-4, 0), Vector3(4, 2), 1));
    for (int round = 0; round < 3; ++round) {
        // The three runs add up to the swipe's one second, so each round meets the same phase; a
        // pause between swipes would add up and show.
        Run(0.5f);
        EXPECT_NEAR(hand.Position().x, 0, 0.5f);
        Run(0.45f);
        EXPECT_NEAR(hand.Position().x, 4, 0.5f);
        Run(0.05f);
    }
    ExpectToEndWhenCancelled();
}

} // namespace

/*
 * Checks how a task made from a tween ends: done when the tween finishes, cancelled when a
 * cancellation is requested or the target is destroyed. The fixture's clock is run by hand between
 * the checks, so each status is read at a known moment.
 */
#include "framework/extensions/TweenExtensions.h"

#include "corvane/EngineFixture.h"
#include "corvane/scene/Transform.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

using TweenExtensionsTest = EngineTest;

TEST_F(TweenExtensionsTest, ACancelledTweenStopsWhereItIs) {
    Transform& target = world.Create("target").GetTransform();
    Cancellation cancellation;
    // With -1 loops the tween has no end of its own, so only the cancellation can finish the task.
    Tween endless = Tweens::MoveLocal(target, {10, 0}, 1).SetEase(Ease::Linear).SetLoops(-1);
    Task<> task = AsTaskWithCancellationToken(endless, cancellation);
    Run(0.5f);
    EXPECT_EQ(task.Status(), TaskStatus::Running);

    cancellation.Request();
    Run(0.5f);
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
    // Ten units a second for half a second gives 5. The second half second must not move the
    // target further.
    EXPECT_NEAR(target.LocalPosition().x, 5, 0.3f);
}

TEST_F(TweenExtensionsTest, EndsWithTheTweenOrItsTarget) {
    SceneObject& target = world.Create("target");
    Task<> done = AsTaskWithCancellationToken(Tweens::MoveLocal(target.GetTransform(), {1, 0}, 0.1f), {});
    Task<> plain = AsTask(Tweens::Value(&target.GetTransform(), 0, 1, 0.1f, [](float) {}));
    // Five seconds outlast both runs, so this tween is still under way when its target is
    // destroyed.
    Task<> cut = AsTaskWithCancellationToken(Tweens::Scale(target.GetTransform(), 2, 5), {});
    EXPECT_EQ(plain.Status(), TaskStatus::Running);
    Run(0.2f);
    EXPECT_EQ(done.Status(), TaskStatus::Done);
    EXPECT_EQ(plain.Status(), TaskStatus::Done);
    world.Destroy(&target);
    Run(0.1f);
    EXPECT_EQ(cut.Status(), TaskStatus::Cancelled);
}

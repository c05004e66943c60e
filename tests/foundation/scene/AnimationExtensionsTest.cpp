/*
 * Poses an animated object at the first or last frame of a clip and checks that it stays so while
 * time goes on. The clips are written as content files, loaded through Assets and added to an
 * Animation, and the position or a counter on a child shows what was applied. The development
 * flag, which decides whether a missing clip is reported, is put back after each test.
 */
#include "foundation/scene/AnimationExtensions.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Register.h"
#include "corvane/system/Device.h"

using namespace Corvane;
using namespace Orvel::ToolKit;

namespace {

// Counts how often it is enabled, which reveals even a short activation that is undone at once.
struct Spark : Component {
    FIELDS(Spark)
    void OnEnable() override { ++times; }
    int times = 0;
};

class AnimationExtensionsTest : public ContentTest {
protected:
    AnimationExtensionsTest() {
        Register<Spark>();
        // The clip runs from x = 1 at time 0 to x = 5 at time 2. Neither end is 0, where the
        // object starts, so an untouched object can be told from a posed one.
        WriteContent("Walk.json", R"({"tracks": [{"position": [[0, 1, 0], [2, 5, 0]]}]})");
        animation.clips.push_back(&Assets::Get<AnimationClip>("Walk"));
    }
    ~AnimationExtensionsTest() override { ThisDevice().isDevelopmentBuild = wasDevelopmentBuild; }
    float X() { return animation.GetTransform().LocalPosition().x; }
    Animation& animation = Make<Animation>();
    const bool wasDevelopmentBuild = ThisDevice().isDevelopmentBuild;
};

TEST_F(AnimationExtensionsTest, ThePoseStays) {
    for (WrapMode mode : {WrapMode::Once, WrapMode::Loop, WrapMode::PingPong})
        for (float speed : {1.f, -1.f}) {
            // Looping or running backwards, the end of a clip can easily turn into its start, so
            // each combination has to give 5 for the last frame and 1 for the first.
            animation.Find("Walk")->wrapMode = mode;
            animation.Find("Walk")->speed = speed;
            SetLastFrameOfAnimation(&animation, "Walk");
            Run(0.2f);
            EXPECT_EQ(X(), 5);
            // The clip is set playing so that the first frame has to stop it. If it ran on at
            // speed 1, x would be 1.4 after 0.2 seconds.
            animation.Play("Walk").Forget();
            SetFirstFrameOfAnimation(&animation, "Walk");
            Run(0.2f);
            EXPECT_EQ(X(), 1);
        }
}

TEST_F(AnimationExtensionsTest, TheLastFrameWakesNothingThatOnlyTheFirstShows) {
    // The child is active at time 0 and inactive at time 1. Going to the last frame by way of the
    // first would switch it on for a moment.
    WriteContent("Fade.json", R"({"tracks": [{"path": "spark", "active": [[0, 1], [1, 0]]}]})");
    animation.clips.push_back(&Assets::Get<AnimationClip>("Fade"));
    SceneObject& spark = world.Create("spark");
    spark.GetTransform().SetParent(&animation.GetTransform());
    // Has to come before the component is added, or Spark would be enabled right away and the
    // count would start at one.
    spark.SetActive(false);
    const Spark& shown = spark.Add<Spark>();

    SetLastFrameOfAnimation(&animation, "Fade");
    EXPECT_EQ(shown.times, 0);
    SetFirstFrameOfAnimation(&animation, "Fade");
    EXPECT_EQ(shown.times, 1);
}

TEST_F(AnimationExtensionsTest, AMissingClipChangesNothing) {
    ThisDevice().isDevelopmentBuild = false;
    // Outside a development build a missing clip is ignored silently, and so is a missing
    // animation.
    SetFirstFrameOfAnimation(&animation, "Fly");
    SetFirstFrameOfAnimation(nullptr, "Walk");
    EXPECT_THAT(TakeLines(), testing::IsEmpty());
    ThisDevice().isDevelopmentBuild = true;
    SetFirstFrameOfAnimation(&animation, "Fly");
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("SampleAnimation() failed! object has no animation \"Fly\" At 0"));
    // The last frame is stricter than the first: without the clip it throws instead of logging.
    EXPECT_THROW(SetLastFrameOfAnimation(&animation, "Fly"), NullReference);
    EXPECT_EQ(X(), 0);
}

} // namespace

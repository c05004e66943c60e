/*
 * Plays an animation together with the sound of the same name and checks the object's position
 * against the loudness. Tests with a parameter run once on an Animation and once on an Animator,
 * since the same calls must work on both. Slide lasts two seconds and its sound one, so x is the
 * animation's time divided by two while loudness is the sound's time, and the two show separately
 * whether they run in step. The remaining tests cover clips loaded on demand, transitions between
 * states and the messages for missing things.
 */
#include "media/effects/Anim.h"

#include "corvane/animation/Animator.h"
#include "corvane/system/Device.h"
#include "media/audio/AudioFixture.h"

namespace {

using namespace Corvane;
using namespace Orvel::ToolKit::Utilities::Animation;
using Orvel::ToolKit::Audio::SoundPtr;
using testing::ElementsAre;

/// "Slide" takes its object from 0 to 1 in two seconds; its sound swells for one.
class AnimTest : public AudioTest {
protected:
    // In a key the time comes first: at 2 seconds x is 1.
    static constexpr char slide[] = R"({"tracks": [{"position": [[0, 0, 0], [2, 1, 0]], "straight": true}]})";
    AnimTest() {
        WriteContent("clips/Slide.json", slide);
        WriteSound("Sounds/Slide", 1, 0, 1);
    }
    static float X(SceneObject& object) { return object.GetTransform().LocalPosition().x; }
};

constexpr char withAnimation[] = R"({"name": "it", "components": [{"type": "Animation", "clips": ["clips/Slide"]}]})";
constexpr char withAnimator[] = R"({"name": "cook", "components": [{"type": "Animator",
    "states": [{"name": "Idle"}, {"name": "Slide", "clip": "clips/Slide"}]}]})";

class EitherAnimTest : public AnimTest, public testing::WithParamInterface<const char*> {
protected:
    // Built after the base class, whose constructor writes the clip that this object loads.
    SceneObject& object = Read(GetParam());
};
INSTANTIATE_TEST_SUITE_P(Players, EitherAnimTest, testing::Values(withAnimation, withAnimator),
                         [](const auto& each) { return each.index == 0 ? "Animation" : "Animator"; });

TEST_P(EitherAnimTest, PlaysWithItsSound) {
    // Aligned, the sound is stretched to the animation: in half a second both reach 0.2 / 0.5 =
    // 0.4, otherwise the sound is at its own 0.2. Speed 4 covers 0.8 of 2 seconds, again 0.4. The
    // start is in seconds, so 1 gives (1 + 0.2) / 2 = 0.6 and leaves the unaligned sound at its
    // beginning. A time of 0 puts the object at the end at once, and the sound keeps its normal
    // speed.
    const struct {
        float speed;
        bool isTime, aligns;
        std::optional<float> start;
        float x, heard; // after 0.2 seconds
    } cases[] = {{0.5f, true, true, {}, 0.4f, 0.4f}, {0.5f, true, false, {}, 0.4f, 0.2f},
                 {4, false, true, {}, 0.4f, 0.4f},   {-1, true, true, {}, 0.8f, 0.8f},
                 {1, false, false, 1, 0.6f, 0.2f},   {0, true, true, 1, 1, 0.2f}};
    for (const auto& [speed, isTime, aligns, start, x, heard] : cases) {
        SCOPED_TRACE(testing::Message() << speed << ' ' << isTime << aligns);
        SoundPtr sound;
        auto anim = Anim::PlayWithSound(sound, &object, "Slide", speed, isTime, WrapMode::Once, 1, start, aligns);
        EXPECT_THAT(Hear(0.2f), Loud(heard));
        EXPECT_NEAR(X(object), x, 0.001f);
        EXPECT_EQ(anim->IsPlaying(), speed != 0);
        Hear(1);
        EXPECT_FALSE(anim->IsPlaying());
        EXPECT_TRUE(sound->Stopped());
    }
}

TEST_P(EitherAnimTest, LoopsWhenAskedToAlsoWhileItPlays) {
    // Volume 0 keeps this first sound out of the loudness measured below.
    Anim::PlayWithSound(&object, "Slide", 1, false, WrapMode::Once, 0);
    auto anim = Anim::PlayWithSound(&object, "Slide", 1, false, WrapMode::Loop, 0.5f);
    // After 2.6 seconds the animation is 0.6 into its second round, so x is 0.3. The sound is also
    // at 0.6, and its volume of 0.5 makes that 0.3.
    EXPECT_THAT(Hear(2.6f), Loud(0.3f));
    EXPECT_NEAR(X(object), 0.3f, 0.001f);
    // Without a name, the animation that is playing is taken.
    EXPECT_EQ(AnimBasic::Create(&object)->AnimName, "Slide");
    anim->SetWrapMode(WrapMode::PingPong);
    anim->Stop();
    // An update after Stop must not move the object or start the animation again.
    anim->Update();
    Run(0.5f);
    EXPECT_NEAR(X(object), 0.3f, 0.001f) << "the pose stays";
}

TEST_P(EitherAnimTest, ShowsATimeAndFoldsIt) {
    // The last argument makes the time a fraction of the length: 0.25 is half a second.
    Anim::SetAnimTime(&object, "Slide", 0.25f, true);
    EXPECT_FLOAT_EQ(X(object), 0.25f);
    // For a length of 2, Loop takes 5 to 5 - 4 = 1 and PingPong takes 3 to 1 on the way back. The
    // other modes limit the time to 0 and 2.
    const struct {
        WrapMode mode;
        float time, folded;
    } cases[] = {{WrapMode::Loop, 5, 1},  {WrapMode::PingPong, 3, 1},     {WrapMode::Once, 5, 2},
                 {WrapMode::Once, -1, 0}, {WrapMode::ClampForever, 5, 2}, {WrapMode::Default, 5, 2}};
    auto anim = AnimBasic::Create(&object, "Slide");
    for (const auto& [mode, time, folded] : cases) {
        anim->SetWrapMode(mode);
        Anim::SetAnimTime(&object, "Slide", time);
        EXPECT_EQ(anim->WrapAnimTime(), folded) << EnumText(mode);
        EXPECT_EQ(X(object), folded / 2);
    }
}

TEST_F(AnimTest, LoadsAClipThatTheObjectLacks) {
    WriteContent("Animations/Late.json", slide);
    SceneObject& object = Read(withAnimation);
    EXPECT_EQ(AnimBasic::Create(&object), nullptr) << "nothing plays";
    EXPECT_EQ(AnimBasic::Create(&object, "Never"), nullptr);
    SoundPtr sound;
    // The object lists just Slide; Late is found in the Animations folder by its name.
    EXPECT_TRUE(Anim::PlayWithSound(sound, &object, "Late"));
    EXPECT_THAT(Hear(0.5f), Loud(0));
    EXPECT_NEAR(X(object), 0.25f, 0.001f);
    // No sound is called Late, so the animation plays alone and the pointer stays null.
    EXPECT_EQ(sound, nullptr);
}

TEST_F(AnimTest, FollowsAStateThatIsStillComing) {
    SceneObject& object = Read(R"({"name": "it", "components": [{"type": "Animator", "states": [
        {"name": "Idle", "next": "Slide", "transition": 1}, {"name": "Slide", "clip": "clips/Slide"}]}]})");
    world.Frame(0);
    world.Frame(0.5f);
    // The transition lasts one second, so Slide is still the next state and not yet the current
    // one.
    ASSERT_TRUE(object.Get<Animator>()->Next());
    auto anim = AnimBasic::Create(&object, "Slide");
    EXPECT_TRUE(anim->IsPlaying());
    // Slide has run for the half second of the transition: 0.5 / 2 = 0.25.
    EXPECT_EQ(anim->NormalizedTime(), 0.25f);
}

TEST_F(AnimTest, SaysWhatIsMissing) {
    for (bool isDevelopmentBuild : {false, true}) {
        ThisDevice().isDevelopmentBuild = isDevelopmentBuild;
        EXPECT_FALSE(Anim::PlayWithSound(&world.Create("bare"), "Slide"));
        // An unknown state on an Animator still returns an animation, while an object without a
        // player returns none.
        EXPECT_TRUE(Anim::PlayWithSound(&Read(withAnimator), "Hop", 1, false, WrapMode::Once, 1, 0.5f));
    }
    Anim::SetAnimTime(nullptr, "Slide", 0);
    // The two calls ran in both kinds of build, yet each message came once.
    EXPECT_THAT(TakeErrors(), ElementsAre("anim Slide: object bare has no Animation or Animator component!",
                                          "Animation state 'Hop' not found (object: 'cook(Clone)')",
                                          "Attempt to get \"Slide\" animation state of null object"));
}

} // namespace

/*
 * Follows single guests, without the counter around them, from walking in to leaving. Invite makes
 * a guest and writes its dish events into one story, while the tests order dishes for it, hand it
 * plates, touch it or pause it, and compare the story, the counted results, the animation and the
 * bubble. Two tests need no guest: they read poses straight from the skeleton data, to check that
 * animations fit together where they are played without blending.
 */
#include "game/customers/GuestFixture.h"

using namespace Corvane;
using namespace Orvel::Yumbalo;

namespace {

class CustomerTest : public GuestTest {
protected:
    /// One who has walked in.
    Customer& Invite(int wantedDishes, float patience) {
        auto& guest = *Services().Copy(Assets::Get<SceneObject>("templates/customers/Panda")).Get<Customer>();
        // Both events go into the same string, so a comparison also covers their order.
        guest.OnReceivedDish.Add(&guest, [this](DishStatus status) { story += EnumText(status) + ", "; });
        guest.OnAllDishesReceived.Add(&guest, [this](int correct, bool last) {
            story += std::to_string(correct) + (last ? " and the last" : " but not the last");
        });
        bool hasArrived = false;
        // Added before Initialize, so that the arrival cannot be missed.
        guest.OnArrived.Add(&guest, [&] { hasArrived = true; });
        guest.Initialize(wantedDishes, patience, {}, false);
        RunUntil([&] { return hasArrived; });
        return guest;
    }
    static bool Plays(Customer& guest, const char* animation) {
        Skeleton& art = guest.Animator().CustomerArt();
        // Compares addresses and not names: the clip being played has to be the very one that the
        // skeleton data holds.
        return &art.Current()->clip == art.data->animations.Find(animation);
    }

    std::string story;
};

TEST_F(CustomerTest, EatsWhatItGetsAndLeavesAfterTheLastDish) {
    struct {
        std::vector<const char*> plates; // "" for none
        // The ending goes with the final dish: it says "and the last" where that one was right,
        // even after a wrong or missed one, and "but not the last" where it was missed.
        const char* story;
        int correct, inCorrect, timeout;
    } cases[] = {
        {{"burger", "burger"}, "Correct, 2 and the last", 2, 0, 0},
        {{"taco", "burger"}, "Incorrect, 1 and the last", 1, 1, 0},
        {{"burger", "taco", ""}, "Correct, Incorrect, 1 but not the last", 1, 1, 1},
        {{"", "burger"}, "NotReceivedInTime, 1 and the last", 1, 0, 1},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.story);
        story = "";
        // The results belong to the fixture and not to the guest, so they would add up over the
        // cases.
        results.correct = results.inCorrect = results.timeout = 0;
        Customer& guest = Invite(int(each.plates.size()), 2);
        float leftAfter = 0;
        // The two handlers together measure a span: the time of the last verdict is subtracted and
        // the time of leaving added. A verdict at 10 and a leaving at 11.5 give 1.5.
        guest.OnLeft.Add(&guest, [&] { leftAfter += Time().RealTime(); });
        guest.OnAllDishesReceived.Add(&guest, [&](int, bool) { leftAfter -= Time().RealTime(); });
        for (std::string plate : each.plates) {
            guest.SetNextDish(Art("burger"));
            std::string before = story;
            if (!plate.empty()) {
                // A wrong plate is taken as well; only the verdict tells the difference.
                EXPECT_TRUE(guest.TryTakeItem(Plate(plate)));
            }
            // Each verdict lengthens the story. For an empty plate this waits until the patience
            // of 2 has run out.
            RunUntil([&] { return story != before; });
            EXPECT_FALSE(guest.TryTakeItem(Plate("burger"))) << "it has ordered nothing";
        }
        Run(2);
        EXPECT_EQ(story, each.story);
        EXPECT_NEAR(leftAfter, 1.5f, 0.05f);
        EXPECT_EQ(guest.IsSatisfied(), each.correct == int(each.plates.size()));
        EXPECT_EQ(results.correct, each.correct);
        EXPECT_EQ(results.inCorrect, each.inCorrect);
        EXPECT_EQ(results.timeout, each.timeout);
    }
}

TEST_F(CustomerTest, GetsAngryBeforeItsPatienceIsOver) {
    Customer& guest = Invite(1, 10);
    float left = 10;
    guest.OnPatienceChange.Add(&guest, [&](float patience, float) { left = patience; });
    guest.SetNextDish(Art("burger"));
    while (guest.IsWaiting()) {
        world.Frame(1 / 60.0f);
        // Checked at each frame, so the anger has to begin exactly when the patience falls below
        // 3.5, and the waiting has to end when it falls below 0.
        ASSERT_EQ(guest.Animator().IsAngry(), left < 3.5f) << left;
        ASSERT_EQ(guest.IsWaiting(), left >= 0) << left;
        // Near the middle the guest is paused, once for each frame that falls between 5 and 4.9.
        // Each pause lasts 6 seconds, more than what is left, so patience that ran on would be
        // used up.
        if (left > 5 || left < 4.9f) continue;
        guest.SetPause(true);
        float held = left;
        Run(6);
        EXPECT_EQ(left, held);
        guest.SetPause(false);
    }
    EXPECT_FALSE(guest.TryTakeItem(Plate("burger"))) << "it came too late";
    EXPECT_EQ(results.timeout, 1);
}

TEST_F(CustomerTest, AnswersATouchUnlessItEats) {
    // Three dishes, so that the guest stays after the two it gets here, and enough patience that
    // it never gets angry by itself.
    Customer& guest = Invite(3, 60);
    guest.SetNextDish(Art("burger"));
    guest.TryClickCustomer(false);
    EXPECT_TRUE(Plays(guest, "idle_action"));
    Run(0.5f);
    guest.TryTakeItem(Plate("burger"));
    while (story.empty()) {
        // Touched at every frame until the verdict comes, so there is no moment of eating in which
        // the answer could slip in.
        guest.TryClickCustomer(false);
        ASSERT_FALSE(Plays(guest, "idle_action"));
        world.Frame(1 / 60.0f);
    }
    EXPECT_TRUE(Plays(guest, "idle"));

    guest.Animator().BecomeAngry().Forget();
    Run(0.3f);
    guest.TryClickCustomer(false);
    EXPECT_TRUE(Plays(guest, "angry_action2"));
    Run(1.5f);
    EXPECT_TRUE(Plays(guest, "angry_loop")) << "a touch calms nobody";
    guest.SetNextDish(Art("burger"));
    guest.TryTakeItem(Plate("burger"));
    EXPECT_TRUE(Plays(guest, "angry_to_chewing"));
    // Time enough to finish the burger, which does what a touch could not: the guest is calm
    // again.
    Run(4);
    EXPECT_TRUE(Plays(guest, "idle"));
}

/// When this part of an animation is over.
static SkeletonPose PoseOf(const SkeletonData& figure, const char* animation, float part) {
    const SkeletonClip& clip = *figure.animations.Find(animation);
    // Numbers that have no curve in this clip keep their base value. A part of 0 gives the first
    // pose and 1 the last.
    SkeletonPose pose = clip.base;
    for (const auto& [number, curve] : clip.curves) pose[number] = curve.Evaluate(part * clip.length);
    return pose;
}

static std::vector<float> LimbsIn(const SkeletonData& figure, const SkeletonPose& pose) {
    std::vector<float> numbers;
    // Goes by bones first, so that two poses give their numbers in the same order. None of the
    // names begins with another one, so no bone is copied twice.
    for (std::size_t bone = 0; bone < figure.bones.size(); ++bone)
        for (const char* limb : {"body", "neck", "head", "arm", "forearm", "hand"})
            if (figure.bones[bone].name.starts_with(limb))
                std::copy_n(&pose[figure.BonePlace(bone)], figure.BoneNumbers, std::back_inserter(numbers));
    return numbers;
}

/// They don't blend, so anything else would be seen as a jerk.
TEST_F(CustomerTest, EachAnimationEndsInThePoseInWhichTheNextBegins) {
    const SkeletonData& figure = Assets::Get<SkeletonData>("skeletons/customer");
    auto poseOf = [&](const char* animation, float part) {
        const SkeletonPose pose = PoseOf(figure, animation, part);
        std::vector<float> seen = LimbsIn(figure, pose);
        // The face is compared too, since a jump of the brow or the mouth would be seen as much as
        // one of a limb.
        for (const char* name : {"head_picture", "head_frown", "brow", "cheek", "mark", "mouth"})
            for (std::size_t slot : figure.FindSlots(name))
                std::copy_n(&pose[figure.SlotPlace(slot)], figure.SlotNumbers, std::back_inserter(seen));
        return seen;
    };
    // Each list is an order of play, and each name is compared with the one before it, so a list
    // of five gives four transitions.
    const std::vector<const char*> stories[] = {
        {"walk_start", "walk", "walk_to_idle", "idle", "idle_action", "idle", "idle_to_chewing", "chewing_loop"},
        {"idle", "idle_to_angry", "angry_loop", "angry_action1", "angry_loop", "angry_to_chewing", "chewing_loop"},
        {"chewing_loop", "chewing_to_idle", "happy", "idle", "walk"},
        {"chewing_loop", "spitting", "angry_action2", "angry_loop", "walk_angry"},
        {"chewing_loop", "spitting_rainbow", "angry_action2"},
    };
    for (const auto& each : stories)
        for (std::size_t i = 1; i < each.size(); ++i)
            EXPECT_THAT(poseOf(each[i], 0), testing::Pointwise(testing::FloatNear(0.001f), poseOf(each[i - 1], 1)))
                << each[i - 1] << " to " << each[i];
}

/// A boss goes from the one to the other with nothing in between, at each component that it is given.
TEST_F(CustomerTest, CalmAndAngryDifferOnlyInTheFace) {
    const SkeletonData& figure = Assets::Get<SkeletonData>("skeletons/customer");
    EXPECT_THAT(LimbsIn(figure, PoseOf(figure, "angry_loop", 0)),
                testing::Pointwise(testing::FloatNear(0.001f), LimbsIn(figure, PoseOf(figure, "idle", 0))));
    // A skin with a calm head needs a frowning one too, or it would keep its smile when the guest
    // is angry.
    for (const auto& [name, skin] : figure.skins)
        if (skin.pictures.Find("head_picture")) EXPECT_TRUE(skin.pictures.Find("head_frown")) << name << " smiles on";
}

TEST_F(CustomerTest, ShowsItsBubbleAgainWhenAnAnswerIsCutShort) {
    Customer& guest = Invite(1, 60);
    guest.SetNextDish(Art("burger"));
    Run(0.3f);
    // The bubble's height tells whether it can be seen: 0.1 when it is open and 0 when it is
    // hidden.
    auto height = [&] { return world.FindByPath("Bubble")->GetTransform().LocalScale().y; };
    EXPECT_NEAR(height(), 0.1f, 0.001f);
    guest.TryClickCustomer(false);
    Run(1);
    EXPECT_NEAR(height(), 0.1f, 0.001f) << "the wish stays away for long";
    guest.TryClickCustomer(false);
    Run(0.3f);
    EXPECT_NEAR(height(), 0, 0.001f);
    // Comes while the touch's answer still hides the bubble. The answer cut off here no longer
    // brings it back, so the anger has to leave it open.
    guest.ProvokeAngryEmotion();
    Run(0.3f);
    EXPECT_TRUE(Plays(guest, "angry_action2"));
    EXPECT_NEAR(height(), 0.1f, 0.001f);
    guest.TryClickCustomer(false);
    Run(0.3f);
    EXPECT_NEAR(height(), 0, 0.001f) << "the new answer hides it";
    // Together with the 0.3 seconds before, this is one second after the touch, the same as for
    // the calm guest above.
    Run(0.7f);
    EXPECT_NEAR(height(), 0.1f, 0.001f) << "an angry one shows it as soon";
}

} // namespace

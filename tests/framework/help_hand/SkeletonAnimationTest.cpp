#include "framework/help_hand/SkeletonAnimation.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;
using enum SkeletonAnimationPlayMode;

namespace {

class SkeletonAnimationTest : public ContentTest {
protected:
    SkeletonAnimationTest() {
        WriteContent("skeletons/figure.json", R"({"bones": [{"name": "body"}], "slots": [],
            "animations": {"eat": {"length": 1}, "idle": {"length": 0.5}, "angry": {"length": 0.5}}})");
        skeleton.data = &Assets::Get<SkeletonData>("skeletons/figure");
    }
    Task<> EatAndRest() {
        co_await PlayAnimation(skeleton, "eat", Once);
        ++meals;
        PlayAnimation(skeleton, "idle", Loop).Forget();
    }
    std::string Playing() const {
        for (const auto& [name, clip] : skeleton.data->animations)
            if (skeleton.Current() && &clip == &skeleton.Current()->clip) return name;
        return "nothing";
    }
    Skeleton& skeleton = Make<Skeleton>();
    int meals = 0;
};

TEST_F(SkeletonAnimationTest, WhoWaitsGoesOnAtTheEnd) {
    EatAndRest().Forget();
    Run(0.9f);
    EXPECT_EQ(meals, 0);
    Run(0.2f);
    EXPECT_EQ(meals, 1);
    EXPECT_EQ(Playing(), "idle");
}

TEST_F(SkeletonAnimationTest, WhoWaitedDoesNotReplaceWhatInterruptedThem) {
    EatAndRest().Forget();
    Task<> angry = PlayAnimation(skeleton, "angry", Loop);
    EXPECT_EQ(meals, 1);
    EXPECT_EQ(Playing(), "angry");
    Run(2);
    EXPECT_EQ(angry.Status(), TaskStatus::Running) << "a loop has no end of its own";
    world.Destroy(&skeleton);
    Run(0.1f);
    EXPECT_EQ(angry.Status(), TaskStatus::Cancelled);
}

Task<> Eat(Skeleton& figure) { co_await PlayAnimation(figure, "eat", Once); }

TEST_F(SkeletonAnimationTest, EndsWithTheFigureThoughTheCallerHoldsIt) {
    Task<> eating = Eat(skeleton);
    world.Destroy(&skeleton.Owner());
    world.Frame(0.1f);
    EXPECT_EQ(eating.Status(), TaskStatus::Cancelled);
}

} // namespace

/*
 * Checks the sample data itself: the lists, the values announced with them, and the bundles with
 * animated objects and sounds. Each test begins with a launched app, but takes its bundles
 * straight from the sample server and not through the loader of the promos. The animation test
 * puts clips at chosen times with Pose instead of letting them play, and compares the places of
 * all parts with those at rest.
 */
#include "corvane/animation/Animation.h"
#include "corvane/assets/Content.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/bundles/AssetBundle.h"
#include "cross_promo/PromoFixture.h"
#include "cross_promo/config/CrossPromoConfigProvider.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/views/CrossUtils.h"
#include "services/cloud/ServerFile.h"

namespace Orvel::ToolKit::CrossPromotion {
namespace {

using namespace Corvane;
using testing::ElementsAre;

// The order matters, as the valid tags are compared with it one by one.
constexpr const char* games[] = {"splish", "moonpaws", "peepahoo", "tumtum"};

class SamplesTest : public PromoTest {
protected:
    SamplesTest() { Launch(); }

    template<class T> AssetHandle<T> LoadFrom(const std::string& path, const std::string& address) {
        // The bundle's bytes come directly from the server object. Here value() throws for an
        // unknown path, as the one at the end does for a failed load, so a missing sample fails
        // the test at once.
        const Task<AssetHandle<T>> load =
            AssetBundle::Make(BundleFile::Open(server->Get(path).value()), path).Load<T>(address);
        RunUntil([&] { return !load.IsRunning(); });
        return load.State()->value.value();
    }
    SceneObject& Copy(const std::string& game, const std::string& kind) {
        // For splish and ico this gives
        // "app-communication/release/splish/google-prefab-splish-ico-1-1-en.bundle"; the object in
        // it has the name of the game as its address.
        const auto path = Format("app-communication/release/{0}/google-prefab-{0}-{1}-1-1-en.bundle", game, kind);
        return world.Copy(*LoadFrom<SceneObject>(path, game));
    }
    /// Where each object is, and which way it points.
    static std::vector<Vector3> PoseOf(const SceneObject& root) {
        std::vector<Vector3> pose;
        root.Visit(Search::InactiveToo, [&](SceneObject& part) {
            pose.push_back(part.GetTransform().Position());
            // A second point, 141 units from the part's origin, shows turning and scaling too.
            // Unscaled, a turn of one degree moves it by about 2.5, far more than the 0.1 that
            // AreAlike lets pass.
            pose.push_back(part.GetTransform().ToWorld().Point({100, 100}));
        });
        return pose;
    }
    static bool AreAlike(const std::vector<Vector3>& a, const std::vector<Vector3>& b) {
        // This is also false when the numbers of points differ, so a lost or added part is
        // noticed.
        return std::ranges::equal(a, b, [](Vector3 x, Vector3 y) { return Distance(x, y) < 0.1f; });
    }
};

TEST_F(SamplesTest, TheFirstStartKnowsTheGamesAndFetchesEachListOnce) {
    auto& configs = Get<CrossPromoConfigProvider>();
    auto& registry = Get<AppsIdentifiersController>();
    const auto versions = [&] {
        return std::vector{registry.State().CodeVersion(), configs.PromoConfig().codeVersion,
                           configs.BundlesConfig().codeVersion, configs.AppTransferConfig().codeVersion,
                           configs.AppTransferBundlesConfig().codeVersion};
    };
    // No frame has run yet, so version 1 is what the app has without an answer from the server.
    // Half a second later each of the five has been replaced by version 2.
    EXPECT_THAT(versions(), testing::Each(1));
    EXPECT_THAT(configs.PromoConfig().GetValidTags(ZomaAppUILang::en), testing::ElementsAreArray(games));
    Run(0.5f);
    EXPECT_THAT(versions(), testing::Each(2));
    // A list that was fetched twice would raise this count.
    EXPECT_EQ(server->TakeRequests().size(), 6u);
}

TEST_F(SamplesTest, TheyLieOnTopOfListsAndServerFileUntilTheWorldEnds) {
    using testing::Pair;
    WriteData("cloud/server.json", R"({"values": {"ztk_cp_positionScroll": 9, "own": 1}})");
    // The announced 2 covers the 9 of the file, while "own", which is only in the file, comes
    // through. Numbers are read as text.
    EXPECT_THAT(Cloud::ServerFile::Read().values,
                testing::IsSupersetOf({Pair("ztk_cp_positionScroll", "2"), Pair("own", "1")}));
    const std::string registry = "svc-dynamic-links/appsidentifiersstate-2.json";
    EXPECT_THAT(ReadFile(Content::Find(registry)), testing::HasSubstr("splish"));
    // Starts anew without serving the samples, so the 9 of the file shows again and the registry
    // that is found no longer has splish.
    Relaunch();
    EXPECT_THAT(Cloud::ServerFile::Read().values, ElementsAre(Pair("own", "1"), Pair("ztk_cp_positionScroll", "9")));
    EXPECT_THAT(ReadFile(Content::Find(registry)), testing::Not(testing::HasSubstr("splish")));
}

TEST_F(SamplesTest, EachBeginsHiddenInItsPlaceAndDancesBackToItsRest) {
    for (const std::string game : games) {
        for (const std::string kind : {"ico", "banner"}) {
            SCOPED_TRACE(game + " " + kind);
            SceneObject& root = Copy(game, kind);
            Animation& animation = *root.GetInChildren<Animation>();
            // Must be read before the first Pose, which moves the parts.
            const std::vector<Vector3> rest = PoseOf(root);
            const Vector3 half = kind == "ico" ? Vector3(400, 400) : Vector3(460, 300);
            EXPECT_EQ(animation.realTime, kind == "banner");

            // At these times nothing is drawn, so the bounds have no width. The hidden parts must
            // still lie within the frame given by half.
            animation.Pose("intro", kind == "ico" ? 1.49f : 0);
            EXPECT_EQ(CrossUtils::GetBoundsOfFilteredObjectGroup(&root).Size().x, 0);
            root.Visit(Search::InactiveToo, [&](SceneObject& part) {
                const Vector3 place = part.GetTransform().Position();
                EXPECT_TRUE(std::abs(place.x) <= half.x && std::abs(place.y) <= half.y) << part.Title();
            });

            for (const char* name : {"intro", "background"}) {
                const Animation::State& clip = *animation.Find(name);
                EXPECT_EQ(clip.Mode(), WrapMode::Once);
                // For a banner the condition is false from the start, so only icons are checked
                // step by step.
                for (float time = 0; kind == "ico" && time < clip.Length(); time += 0.05f) {
                    animation.Pose(name, time);
                    const Bounds drawn = CrossUtils::GetBoundsOfFilteredObjectGroup(&root);
                    // The std::string makes this compare the text and not two pointers. Only the
                    // beginning of the intro is held to the entrance's rect; from IcoEntranceTime
                    // on, and in the whole background clip, the icon must keep to its room.
                    const bool enters = name == std::string("intro") && time < CrossConstants::IcoEntranceTime;
                    const Rect room = enters ? CrossConstants::IcoEntrance : CrossConstants::IcoRoom;
                    EXPECT_TRUE(room.Contains(drawn.Min()) && room.Contains(drawn.Max())) << name << " at " << time;
                }
                // The loop stops short of the end, and banners skip it, so the last pose is set on
                // its own. It must be the rest pose, so that nothing is left displaced when a clip
                // has played.
                animation.Pose(name, clip.Length());
                EXPECT_TRUE(AreAlike(PoseOf(root), rest)) << name;
                for (const ClipTrack& track : clip.clip->tracks) {
                    // Each track must find the object that it moves. Only an icon may lack one,
                    // and only under Card/Friends/.
                    const bool isForBanner = kind == "ico" && track.path.starts_with("Card/Friends/");
                    EXPECT_TRUE(isForBanner || world.FindByPath(animation.Owner().Title() + "/" + track.path))
                        << track.path;
                }
            }
            // The background begins at rest, just where the intro ends, so it can follow without a
            // jump.
            animation.Pose("background", 0);
            EXPECT_TRUE(AreAlike(PoseOf(root), rest));
        }
    }
}

TEST_F(SamplesTest, TheSoundBundleHasItsSounds) {
    // Both sounds lie in one bundle, and LoadFrom throws if either can't be loaded.
    for (const char* sound : {"peep", "blub"})
        EXPECT_TRUE(LoadFrom<AudioClip>("app-files/release/yumbalo/google/audio/greetings_1", sound)) << sound;
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion

/*
 * Checks how requests for a bundle name become prefab copies: callers share one download, and each
 * gets its own instance or hears that there will be none. Ask passes one handler for both
 * callbacks and writes every answer into a list, which Heard hands over and empties. The usual
 * order is therefore Settle, Ask, Run, Heard, and each Heard covers only the answers since the one
 * before it. Copies are kept as references for checks on their names, positions and markers.
 */
#include "cross_promo/loading/CrossBundleProvider.h"

#include "corvane/TestBundle.h"
#include "corvane/graphics/Renderer.h"
#include "cross_promo/loading/LoadingFixture.h"
#include "cross_promo/service/CrossConstants.h"
#include "cross_promo/views/ReApplyShadersBehaviour.h"

using namespace Corvane;
using namespace testing;

namespace Orvel::ToolKit::CrossPromotion {
namespace {

class CrossBundleProviderTest : public LoadingTest {
protected:
    void Ask(const std::string& who, const std::string& bundleName = Icon("splish")) {
        // Who and the name are captured by value, since the handler may run frames after the
        // arguments of Ask are gone. One handler serves both callbacks, so the text tells the
        // cases apart: a prefab is "got", completion without one is "never", and a failed attempt
        // with more to come is "later".
        const PrefabHandler handler = [=, this](const PromoPrefabLoadEventArgs& answer) {
            EXPECT_EQ(answer.bundleName, bundleName);
            heard.push_back(who + (answer.prefab ? " got" : answer.completed ? " never" : " later"));
            if (!answer.prefab) return;
            EXPECT_TRUE(answer.prefab->Get<ReApplyShadersBehaviour>());
            got.push_back(answer.prefab);
        };
        The<CrossBundleProvider>().GetPrefabAsync(bundleName, handler, handler);
    }
    std::vector<std::string> Heard() { return std::exchange(heard, {}); }
    // Looks only at the last child, so the instance needs at least one. A last child of another
    // name means that there is no marker.
    static Renderer* MarkerOf(const SceneObject& instance) {
        const SceneObject& last = instance.GetTransform().Children().back()->Owner();
        return last.name == CrossBundleProvider::MarkerObjName ? last.Get<Renderer>() : nullptr;
    }

    const std::string path = PathOf(Icon("splish"));
    std::vector<std::string> heard;
    std::vector<Corvane::Ref<SceneObject>> got;
};

TEST_F(CrossBundleProviderTest, AllWhoAskShareOneDownloadAndGetACopyEachInTheirOrder) {
    Settle();
    Ask("a"), Ask("b");
    // A request without handlers joins the same download but gets no copy, which is why three
    // children are expected below and not four.
    The<CrossBundleProvider>().GetPrefabAsync(Icon("splish"), {}, {});
    Run(0.5f);
    // The bundle is already there, yet the answer comes only with a later frame: the first Heard
    // has no "c".
    Ask("c");
    EXPECT_THAT(Heard(), ElementsAre("a got", "b got"));
    Run(0.5f);
    EXPECT_THAT(Heard(), ElementsAre("c got"));
    EXPECT_EQ(Fetched(), "splish-ico");
    EXPECT_THAT(The<CrossBundleProvider>().GetTransform().Children(), SizeIs(3));
    for (const auto& instance : got) {
        EXPECT_EQ(instance->GetTransform().Position(), CrossConstants::OutOfView);
        EXPECT_FALSE(MarkerOf(*instance));
    }
}

TEST_F(CrossBundleProviderTest, ACopyThatNobodyWaitsForDoesNotStay) {
    Settle();
    The<CrossBundleProvider>().GetPrefabAsync(Icon("splish"), {}, {});
    Run(0.5f);
    EXPECT_EQ(Fetched(), "splish-ico");
    EXPECT_THAT(The<CrossBundleProvider>().GetTransform().Children(), IsEmpty());
}

TEST_F(CrossBundleProviderTest, ADamagedMarkerCostsNoBundle) {
    WriteData("UI/bundleServerMark.json", "{");
    // The first launch fills the cache from the server and the second one reads from it, so the
    // wish for cached bundles takes effect only then. The bundle is delivered both times.
    for (int launch = 0; launch < 2; ++launch) {
        Settle(R"({"ztk_cp_showBundleStorage": "cache=red"})");
        Ask("a");
        Run(0.5f);
        EXPECT_THAT(Heard(), ElementsAre("a got"));
    }
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("bundleServerMark")));
}

TEST_F(CrossBundleProviderTest, AHandlerThatFailsOrAsksAgainKeepsNobodyWaiting) {
    Settle();
    The<CrossBundleProvider>().GetPrefabAsync(Icon("splish"), [](auto&) { throw Error("spilt"); }, {});
    // This handler asks again in the middle of the delivery. The new request lines up behind those
    // already waiting, so "a" is served before "again".
    The<CrossBundleProvider>().GetPrefabAsync(Icon("splish"), [&](auto&) { Ask("again"); }, {});
    Ask("a");
    Run(0.5f);
    EXPECT_THAT(Heard(), ElementsAre("a got", "again got"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("spilt")));
}

TEST_F(CrossBundleProviderTest, WhoHasHeardOfAFailedAttemptStillGetsTheCopy) {
    Settle();
    // Only the first download breaks off, so the next attempt succeeds.
    server->BreakOff(path, 1);
    Ask("a");
    Run(0.5f);
    // Asked between two attempts, "b" is told "later" at once, without a frame, and still gets its
    // copy when the retry succeeds.
    Ask("b");
    EXPECT_THAT(Heard(), ElementsAre("a later", "b later"));
    WaitForTheNextAttempt();
    EXPECT_THAT(Heard(), ElementsAre("a got", "b got"));
    EXPECT_THAT(TakeErrors(), SizeIs(1));
}

TEST_F(CrossBundleProviderTest, ABundleThatIsMissingOrOfNoUseIsGivenUp) {
    Settle();
    // Three ways to be useless: no file on the server, a bundle without the asset named by its
    // tag, and an asset that has the right name but cannot be made into a prefab.
    server->Delete(path);
    server->Put(PathOf(Icon("tumtum")), TestBundle::Pack({{"other.json", "{}"}}));
    server->Put(PathOf(Icon("peepahoo")),
                TestBundle::Pack({{"peepahoo.json", R"({"components": [{"type": "Camera"}]})"}}));
    for (const std::string tag : {"splish", "tumtum", "peepahoo"}) {
        Ask("a", Icon(tag)), Ask("b", Icon(tag));
        Run(0.5f);
        // Asked after the bundle was given up, "c" is answered without another frame.
        Ask("c", Icon(tag));
        EXPECT_THAT(Heard(), ElementsAre("a never", "b never", "c never")) << tag;
        EXPECT_THAT(TakeErrors(), Contains(HasSubstr(tag == "splish" ? "404NotFound" : "contain asset named " + tag)));
    }
    WaitForTheNextAttempt();
    // One request for each bundle, even after the time for a retry has passed.
    EXPECT_EQ(Fetched(), "splish-ico tumtum-ico peepahoo-ico");
}

TEST_F(CrossBundleProviderTest, TheTemplateOfABundleFromAnAliasIsNamedByTheAlias) {
    StoreAliasesOfSplish(R"("drip")");
    // The asset is called drip and not splish, so looking it up by the requested tag would find
    // nothing.
    BundleCache::Store({Icon("drip"), {1, 1, 1, 1}}, TestBundle::Pack({{"drip.json", R"({"name": "of old"})"}}));
    Settle();
    Ask("a");
    Run(0.5f);
    ASSERT_THAT(Heard(), ElementsAre("a got"));
    EXPECT_THAT(got[0]->name, StartsWith("of old"));
}

TEST_F(CrossBundleProviderTest, AMarkerHasTheFirstGoodColourOfTheStorage) {
    // The first cache entry is no valid colour, the second is green with spaces around the sign,
    // and the third comes too late. The entry for another storage must not matter.
    const std::string wish = R"({"ztk_cp_showBundleStorage": "cache=#0F, cache = #00FF00, cache=red, Unknown=blue"})";
    for (int launch = 0; launch < 2; ++launch) {
        Settle(wish);
        Ask("a");
        Run(0.5f);
        // In the first launch the bundle comes from the server, for which the wish names no
        // colour; in the second it comes from the cache.
        EXPECT_EQ(MarkerOf(*got.back()) != nullptr, launch == 1);
    }
    const Renderer* marker = MarkerOf(*got.back());
    ASSERT_TRUE(marker);
    EXPECT_EQ(marker->material.color, (Color{0, 1, 0, 1}));
    EXPECT_FALSE(marker->Owner().IsSwitchedOn());
}

} // namespace
} // namespace Orvel::ToolKit::CrossPromotion

/*
 * Checks how opening an app changes the promotion list, under each of the algorithms that remote
 * configuration can choose: shifting the app back, drawing by weight, and plain shuffling. A test
 * stores lists, announces an algorithm, opens an app, and then compares either the saved file or
 * the orders that come up in many draws. Settings are announced before the provider is first used.
 */
#include "corvane/system/Random.h"
#include "cross_promo/config/ListsFixture.h"

namespace Orvel::ToolKit::CrossPromotion {

using namespace testing;

class PickUpAlgorithmTest : public ListsTest {
protected:
    // Fixes the shared generator, so that the measured shares are the same in each run.
    PickUpAlgorithmTest() { Corvane::Random::Seed(1); }

    void Use(AlgorithmType type) { Announce({{"ztk_cp_changeListAlgorithm", std::to_string(int(type))}}); }
    static void Open(const std::string& tag) { Provider().OnStoreOpened(AppIdentifierInfo{.tag = tag}, en); }
    /// As the next launch finds them.
    static std::vector<double> SavedWeights() {
        // Reads the file again instead of asking the provider, so a change that was not saved does
        // not show.
        std::vector<double> weights;
        for (const TagInfo& info : CrossPromoConfig::CreateFromSavedData()->GetCurrentTags(en))
            weights.push_back(info.weight);
        return weights;
    }
    /// How often each order comes up, as a share.
    static std::map<std::string, double> Orders() {
        constexpr int draws = 3000;
        std::map<std::string, double> shares;
        for (int i = 0; i < draws; ++i) {
            shares[Letters(Promos().GetBundles(en))] += 1.0 / draws;
            // The cache may hold the order just drawn; without clearing it, the following draws
            // could repeat that order.
            Services().Resolve<CrossPromoConfigCache>().Clear(en);
        }
        return shares;
    }
    // With 3000 draws a share of 1/3 has a standard deviation of about 0.009, so 0.025 leaves
    // nearly three of them.
    static auto Share(const char* order, double share) { return Pair(order, DoubleNear(share, 0.025)); }
};

TEST_F(PickUpAlgorithmTest, AnOpenedAppMovesPastSoManyValidOnes) {
    // The opened app passes as many apps as the shift says, and installed ones are passed without
    // being counted. With shift 2 and b, c installed, a passes b, c, d and e: bcdeafg. When too
    // few are left it goes to the end, as f does with shift 4. An app that is not listed, such as
    // x, changes nothing.
    const struct {
        int shift;
        const char *installed, *opened, *listed;
    } cases[] = {
        {4, "", "a", "bcdeafg"},  {4, "", "f", "abcdegf"},  {4, "", "g", "abcdefg"}, {2, "bc", "a", "bcdeafg"},
        {1, "c", "a", "bacdefg"}, {2, "g", "e", "abcdfge"}, {4, "", "x", "abcdefg"}, {0, "", "a", "abcdefg"},
    };
    for (const auto& each : cases) {
        Promote("abcdefg");
        Install(each.installed);
        Announce({{"ztk_cp_shiftingValue", std::to_string(each.shift)}});
        // Each case has rewritten the files and the shift, so the settings and the provider must
        // be built anew to see them.
        Corvane::Container launch(&Services());
        launch.Bind<Configuration::OptionsFactory>();
        launch.Bind<CPRemoteSettings>();
        launch.Make<CrossPromoConfigProvider>()->OnStoreOpened({.tag = each.opened}, en);
        EXPECT_EQ(Letters(CrossPromoConfig::CreateFromSavedData()->GetCurrentTags(en), &TagInfo::tag), each.listed);
    }
}

TEST_F(PickUpAlgorithmTest, AnAppCountsByTheTagUnderWhichItWasOpened) {
    Promote("abc");
    // Replaces the registry that Promote stored. The list still says a, which is now an alias of
    // x. Opened as x the app matches no entry and stays; opened as a it moves behind b and c.
    StoreRegistry(R"({"_identifiers": [{"_tag": "x", "_aliases": ["a"], "_googlePackageName": "com.x"},
        {"_tag": "b", "_googlePackageName": "com.b"}, {"_tag": "c", "_googlePackageName": "com.c"}]})");
    Provider().OnStoreOpened(*Registry().TryGetAppInfoByTag("x"), en);
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "abc");
    Provider().OnStoreOpened(*Registry().TryGetAppInfoByTag("a"), en);
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "bca");
}

TEST_F(PickUpAlgorithmTest, HeavyAppsComeFirstMoreOften) {
    Promote("abcad", {1, 2, 1, 2, 1e-46});
    Use(AlgorithmType::Weights);
    // The two entries of a count together as 3, against 2 for b and 1 for c. So a comes first in
    // 3/6 of the draws, and b follows in 2/3 of those, which gives abc 1/3. Likewise cab is 1/6 *
    // 3/5 = 1/10. At 1e-46, d appears in none of the expected orders.
    EXPECT_THAT(Orders(), ElementsAre(Share("abc", 1 / 3.0), Share("acb", 1 / 6.0), Share("bac", 1 / 4.0),
                                      Share("bca", 1 / 12.0), Share("cab", 1 / 10.0), Share("cba", 1 / 15.0)));
}

TEST_F(PickUpAlgorithmTest, WeightsBeyondAllMeasureStillGiveAnOrder) {
    // Two of these weights already add up to more than a double can hold, so the total is
    // infinite. Both apps must still come out.
    Promote("aabb", {1e308, 1e308, 1e308, 1e308});
    Use(AlgorithmType::Weights);
    EXPECT_THAT(Promos().GetBundles(en), SizeIs(2));
}

TEST_F(PickUpAlgorithmTest, AnOpenedAppLosesHalfItsWeightAndWhatIsNotShownAll) {
    Promote("abcade", {2, 1, 5, 4, -3, 4});
    Install("c");
    Use(AlgorithmType::Weights);
    Open("a");
    // Both entries of a are halved, to 1 and 2. The installed c and the negative d become 0, while
    // b keeps 1 and e keeps 4. Divided by their sum of 8, this gives the values here.
    EXPECT_THAT(SavedWeights(), ElementsAre(0.125, 0.125, 0, 0.25, 0, 0.5));
}

TEST_F(PickUpAlgorithmTest, AppsThatAreNewInAStateKeepTheirWeight) {
    Promote("ab");
    Store<CrossPromoConfig>(PromosOf("a"));
    server.Put(PathOf<CrossPromoConfig>(2), PromosOf("ab", {2, 3}));
    Announce({{"ztk_cp_changeListAlgorithm", "1"}, {"ztk_cp_configVersion", "2"}});
    // Asked before the answer arrives, so that the list without b is the one in use when the new
    // one comes.
    EXPECT_EQ(Letters(Promos().GetBundles(en)), "a");
    Settle();
    Open("a");
    // Opening a halves its 2 to 1, and b keeps 3 although it was not shown before: 1/4 and 3/4.
    // Treated as an app that is not shown, b would have got 0.
    EXPECT_THAT(SavedWeights(), ElementsAre(0.25, 0.75));
}

TEST_F(PickUpAlgorithmTest, ANewAppKeepsItsWeightWhicheverOfItsListsComesLast) {
    const std::map<std::string, std::string> files = {{PathOf<CrossPromoConfig>(2), PromosOf("ab", {2, 3})},
                                                      {PathOf<BundlesConfig>(2), BundlesOf("ab")},
                                                      {AppsIdentifiersState::RemotePath(), RegistryOf("ab", 2)}};
    for (const auto& [path, text] : files) server.Put(path, text);
    Use(AlgorithmType::Weights);
    for (const char* key : {"ztk_cp_configVersion", "ztk_cp_bundleConfigVersion", "ztk_ai_configVersion"})
        Announce({{key, "2"}});

    // Each file in turn fails at first and so arrives after the other two. Until all three are
    // there, b is not promoted, not bundled or not known.
    for (const auto& [late, text] : files) {
        SCOPED_TRACE(late);
        Promote("a");
        server.Fail(late, 503, 1);
        Corvane::Container launch(&Services());
        launch.Bind<AppsIdentifiersController>();
        auto provider = launch.Make<CrossPromoConfigProvider>();
        // Long enough for the failed request to be made again.
        Run(400, 10);
        provider->OnStoreOpened({.tag = "a"}, en);
        EXPECT_THAT(SavedWeights(), ElementsAre(0.25, 0.75));
        EXPECT_THAT(TakeErrors(), Contains(HasSubstr("ServiceUnavailable")));
    }
}

TEST_F(PickUpAlgorithmTest, AWeightOutOfBoundsOrAnUnknownAlgorithmReachesTheCallerAndNothingIsSaved) {
    Promote("abc", {201, -1});
    const std::string stored = Stored<CrossPromoConfig>();
    Use(AlgorithmType::Weights);
    // The weight is checked for the app that is opened: a has 201 and b has -1. In an app that is
    // not opened, a negative weight becomes 0 instead, as in the test of halved weights.
    for (const char* tag : {"a", "b"})
        EXPECT_THAT([&] { Open(tag); }, ThrowsMessage<Corvane::OutOfRange>(HasSubstr("Weight must be in scope")));
    EXPECT_EQ(Stored<CrossPromoConfig>(), stored);

    EXPECT_THAT([] { PickUpAlgorithmFactory::Create(AlgorithmType(3), Promos(), 4); },
                ThrowsMessage<Corvane::OutOfRange>(HasSubstr("Unsupported algorithm for switching lists")));
}

TEST_F(PickUpAlgorithmTest, AShuffleFavoursNobodyAndLearnsNothing) {
    Promote("abcd", {9, 1, 1, 0});
    Use(AlgorithmType::UniformDistribution);
    Open("a");
    EXPECT_THAT(SavedWeights(), ElementsAre(9, 1, 1, 0));
    // With weight 0, d stays out, and the other three apps have 3! = 6 orders, each expected in
    // 1/6 of the draws. The 9 of a gives it no advantage.
    EXPECT_THAT(Orders(), AllOf(SizeIs(6), Each(Pair(SizeIs(3), DoubleNear(1 / 6.0, 0.025)))));
    EXPECT_THAT(Promos().GetBundles(ZomaAppUILang::ja), IsEmpty());
}

} // namespace Orvel::ToolKit::CrossPromotion

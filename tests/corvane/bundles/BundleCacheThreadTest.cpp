/*
 * Checks the cache that keeps bundles on disk, as one file per version within a folder per name.
 * Store puts a packed bundle there, Read and Has look for it, and Files lists what truly lies on
 * the disk. Time stands still until LetDaysPass moves it. Some of the work is left to worker
 * threads, so WorkerThreads::Finish has to come before a look at its results.
 */
#include "corvane/ContentFixture.h"
#include "corvane/TestBundle.h"
#include "corvane/bundles/BundleCache.h"
#include "corvane/platform/Files.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Device.h"
#include "corvane/web/WebRequest.h"

#include <thread>

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
namespace fs = std::filesystem;

namespace {

class BundleCacheThreadTest : public ContentTest {
protected:
    BundleCacheThreadTest() {
        ThisDevice().dataFolder = folder / "data";
        SetToFixedTime(world.clock);
    }

    // The text has to be JSON, as Store refuses one such as "{".
    static std::string Bundle(const std::string& text) { return TestBundle::Pack({{"a.json", text}}); }
    // The word none isn't JSON, so it can't be mistaken for a stored text. Reading also counts as
    // a use and puts off the expiry.
    static std::string TextOf(const CachedAssetBundle& entry) {
        const BundleFilePtr file = BundleCache::Read(entry);
        return file ? file->Read("a.json") : "none";
    }
    // Widened first, so that the whole product is reckoned in 64 bits.
    void LetDaysPass(int days) { world.clock.utcNow += std::int64_t(days) * 24 * 3600 * Clock::TicksPerSecond; }
    /// All that lies in the test's folder, but for the cache's own folders.
    std::vector<std::string> Files() const {
        std::vector<std::string> files;
        // Walks the whole test folder, so a file that got out of the cache would show with "../"
        // in front.
        for (const auto& entry : fs::recursive_directory_iterator(folder))
            if (!entry.is_directory()) files.push_back(entry.path().lexically_relative(BundleCache::Folder()));
        std::ranges::sort(files);
        return files;
    }

    const CachedAssetBundle otter{"otter-1", {1, 1, 1, 1}}, beaver{"beaver", {1, 1, 1, 1}};
    const std::string ones = "00000001000000010000000100000001";
};

TEST_F(BundleCacheThreadTest, AnAddressAndANameMeanTheSameEntry) {
    const Hash128 other{0xFEDCBA98, 0, 0, 7};
    // The name is the last piece of the path, without the ending .bundle and without the query,
    // even though that has a slash of its own. Scheme and host don't count.
    BundleCache::Store(CachedAssetBundle::At("https://a.example/x/otter-1.bundle?from=a/b", otter.hash), Bundle("1"));
    BundleCache::Store(CachedAssetBundle::At("http://b.example/otter-1", other), Bundle("2"));
    EXPECT_THAT(BundleCache::Versions("otter-1"), ElementsAre(otter.hash, other));
    EXPECT_EQ(TextOf(otter), "1");
    EXPECT_EQ(TextOf({"otter-1", other}), "2");
    EXPECT_FALSE(BundleCache::Has({"otter-1", Hash128::OfVersion(1)}));
    EXPECT_THAT(Files(), ElementsAre("otter-1/" + ones, "otter-1/fedcba98000000000000000000000007"));
}

TEST_F(BundleCacheThreadTest, NoNameLeadsOutOfIt) {
    for (const std::string& name : {std::string("../../x"), std::string("/x"), std::string("a\0%", 3)}) {
        BundleCache::Store({name, otter.hash}, Bundle("1"));
        EXPECT_TRUE(BundleCache::Has({name, otter.hash}));
    }
    // None of these can name a new folder: three lead to one that exists, and 300 letters are more
    // than common file systems take.
    for (const std::string& name : {std::string(), std::string("."), std::string(".."), std::string(300, 'a')}) {
        EXPECT_TRUE(BundleCache::Store({name, otter.hash}, Bundle("1"))) << "it can be used all the same";
        EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("isn't cached")));
        EXPECT_THAT(BundleCache::Versions(name), IsEmpty());
        EXPECT_EQ(TextOf({name, otter.hash}), "none");
    }
    // A slash becomes %2F and the zero %00. The percent sign itself is written as %25, so that a
    // name which already holds such a code stays apart.
    EXPECT_THAT(Files(), ElementsAre("%2Fx/" + ones, "..%2F..%2Fx/" + ones, "a%00%25/" + ones));
}

TEST_F(BundleCacheThreadTest, OnlyABundleIsKeptAndWhatWasStoredStays) {
    BundleCache::Store(otter, Bundle("1"));
    // A refusal throws and changes nothing: the old otter is still readable, and no file is left
    // of the beaver.
    EXPECT_THROW(BundleCache::Store(otter, "<html>"), Error);
    EXPECT_THROW(BundleCache::Store(otter, Bundle("2"), 12345), Error);
    EXPECT_THROW(BundleCache::Store(beaver, Bundle("{")), Error);
    EXPECT_EQ(TextOf(otter), "1");
    EXPECT_THAT(Files(), ElementsAre("otter-1/" + ones));
}

TEST_F(BundleCacheThreadTest, WhatCanNoLongerBeReadIsDeleted) {
    BundleCache::Store(otter, Bundle("1"));
    fs::resize_file(BundleCache::Folder() / otter.ToText(), 50);
    EXPECT_EQ(TextOf(otter), "none");
    EXPECT_FALSE(fs::exists(BundleCache::Folder() / otter.name));
    EXPECT_THAT(TakeLines(), ElementsAre(HasSubstr("otter-1 is deleted")));
}

TEST_F(BundleCacheThreadTest, WhatALoadFindsDamagedIsFetchedAnew) {
    const TestBundle::Parts good =
        TestBundle::WithPicture({{"a.json", R"({"name": "a", "components": [{"type": "SpriteRenderer"}]})"}}, "body");
    std::string page = good.at("art/body.png");
    // The first byte of the compressed pixels, so the file still begins like a PNG and fails only
    // when decoded.
    page[page.find("IDAT") + 4] = 0;
    const auto isKeptAfterLoading = [&](TestBundle::Parts changed, const std::string& address) {
        // insert leaves keys that are there alone, so the good parts only fill in what the case
        // hasn't changed.
        changed.insert(good.begin(), good.end());
        BundleCache::Store(otter, TestBundle::Pack(changed));
        // Name and hash match what was just stored, so the request is answered from the cache and
        // needs no server.
        const auto request = WebRequest::ForBundle("http://127.0.0.1:1/otter-1.bundle", {otter.hash});
        request->Send().Forget();
        world.Frame(0);
        request->TakeBundle()->Load<SceneObject>(address).Forget();
        world.Frame(0);
        WorkerThreads::Finish();
        return BundleCache::Has(otter);
    };
    EXPECT_TRUE(isKeptAfterLoading({}, "a"));
    // Asking for what isn't there is no damage. The four cases below are, each with a single error
    // line, even the last one, which has two faults.
    EXPECT_TRUE(isKeptAfterLoading({}, "missing"));
    EXPECT_FALSE(isKeptAfterLoading({{"a.json", R"({"name": 1})"}}, "a"));
    EXPECT_FALSE(isKeptAfterLoading({{"art/atlas.json", "{}"}}, "a"));
    EXPECT_FALSE(isKeptAfterLoading({{"art/body.png", page}}, "a"));
    EXPECT_FALSE(isKeptAfterLoading({{"art/body.png", page}, {"a.json", "[]"}}, "a"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a: name"), HasSubstr("art/atlas.json"), HasSubstr("art/body.png"),
                                          HasSubstr("holds no object")));
}

TEST_F(BundleCacheThreadTest, TheDelayCountsFromTheLastUse) {
    BundleCache::SetExpiryDelay(7 * 24 * 3600);
    WorkerThreads::Finish();
    BundleCache::Store(otter, Bundle("1"));
    BundleCache::Store(beaver, Bundle("2"));
    WriteNewFile(BundleCache::Folder() / (otter.ToText() + ".x7Hq2a"), "what a crash has left");
    LetDaysPass(6);
    // Reading on day 6 renews the otter, but Has doesn't renew the beaver. On day 8 they were last
    // used 2 and 8 days ago, so only the beaver is past 7.
    EXPECT_EQ(TextOf(otter), "1");
    EXPECT_TRUE(BundleCache::Has(beaver));
    LetDaysPass(2);
    EXPECT_THAT(BundleCache::Versions("beaver"), IsEmpty());
    EXPECT_EQ(TextOf(beaver), "none");

    BundleCache::SetExpiryDelay(7 * 24 * 3600); // as at the next launch
    WorkerThreads::Finish();
    EXPECT_THAT(Files(), ElementsAre("otter-1/" + ones));
}

TEST_F(BundleCacheThreadTest, WithoutADataFolderNothingIsKept) {
    ThisDevice().dataFolder.clear();
    // The bundle can still be used, and unlike with an impossible name no line tells that it isn't
    // kept.
    EXPECT_TRUE(BundleCache::Store(otter, Bundle("1")));
    EXPECT_FALSE(BundleCache::Has(otter));
    EXPECT_THAT(TakeLines(), IsEmpty());
}

TEST_F(BundleCacheThreadTest, SeveralThreadsShareAnEntry) {
    const std::string bytes = Bundle("1");
    std::vector<std::jthread> threads;
    for (int i = 0; i < 3; ++i)
        threads.emplace_back([&] {
            for (int round = 0; round < 5; ++round) {
                BundleCache::Store(otter, bytes);
                EXPECT_EQ(TextOf(otter), "1");
            }
        });
    for (int round = 0; round < 20; ++round) BundleCache::SetExpiryDelay(1000);
    // A jthread joins when it is destroyed, so none is still storing when the lines are checked.
    threads.clear();
    WorkerThreads::Finish();
    EXPECT_THAT(TakeLines(), IsEmpty());
}

TEST(Hash128Test, OnlyThirtyTwoDigitsAreAHash) {
    // Capital and small digits both count. Among the refused, one has 32 characters but starts
    // with a minus, one ends in g, and one is a digit too long.
    EXPECT_EQ(Hash128::Parse("FEDCBA98000000010000000a00000000"), Hash128(0xFEDCBA98, 1, 10, 0));
    for (const char* text : {"", "1", "-0000001000000010000000100000001", "0000000100000001000000010000000g",
                             "000000010000000100000001000000011"})
        EXPECT_FALSE(Hash128::Parse(text)) << text;
}

} // namespace

/*
 * Checks when the pages of an atlas are read, by which thread and how often. The fixture writes
 * three pages of 300 by 200 pixels and a list of two sprites. Worker threads read pages ahead, and
 * drawing reads on the main thread what is not there yet. MemorySource counts both kinds of reads,
 * and the workers have to finish before their count is compared.
 */
#include "corvane/ContentFixture.h"
#include "corvane/MemorySource.h"
#include "corvane/assets/Assets.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/DrawList.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/SoftwarePainter.h"

using namespace Corvane;

namespace {

class AtlasThreadTest : public ContentTest {
protected:
    AtlasThreadTest() {
        for (const char* page : {"one", "two", "three"}) {
            std::filesystem::create_directories(folder / "art");
            // The blue of 30 lets a drawn sprite be told from a black background later on.
            SaveImage(folder / "art" / (std::string(page) + ".png"), Image(300, 200, {10, 20, 30}));
        }
        WriteContent("art/small.json", R"({"pages": ["one.png", "two.png", "three.png"], "sprites": {
            "apple": {"page": 0, "rect": [10, 20, 100, 50], "pixelsPerUnit": 50},
            "pear": {"page": 2, "rect": [10, 20, 100, 50], "pixelsPerUnit": 50}}})");
    }
    SoftwarePainter painter;
};

TEST_F(AtlasThreadTest, PagesAreReadAheadAndWaitedFor) {
    for (int round = 0; round < 20; ++round) {
        Atlas atlas("art/small.json");
        atlas.ReadAhead("three");
        auto& pear = Assets::Get<Sprite>("pear");
        // 100 by 50 pixels at 50 to a unit are 2 by 1 units.
        EXPECT_EQ(pear.Size(), Vector2(2, 1));
        if (round % 2) EXPECT_EQ(pear.source->GetTexture(painter)->Width(), 300); // else it goes while they are read
        Assets::UnloadAll();
    }
    EXPECT_THROW(Assets::Get<Sprite>("pear"), Error) << "its atlas has gone";
}

TEST_F(AtlasThreadTest, ALatePageIsReadOnlyWhenItIsExpected) {
    const std::string page = ReadFile(folder / "art/one.png");
    auto source = std::make_shared<MemorySource>(
        MemorySource::Files{{"small.json", R"({"pages": ["one.png", "two.png"], "late": ["two.png"], "sprites": {}})"},
                            {"one.png", page},
                            {"two.png", page}});
    auto pagesRead = [&] {
        // Without this the count could be taken while a worker is still reading.
        WorkerThreads::Finish();
        return source->readByWorkers.load();
    };
    Atlas atlas("small.json", source);
    Atlas::Expect("two");
    EXPECT_EQ(pagesRead(), 0) << "this one reads nothing ahead";
    atlas.ReadAhead();
    // Two pages are listed, but the late one is left out until Expect() names it.
    EXPECT_EQ(pagesRead(), 1);
    Atlas::Expect("two");
    EXPECT_EQ(pagesRead(), 2);
}

TEST_F(AtlasThreadTest, ADismissedPageIsReadAgainWhenItIsNeeded) {
    Atlas atlas("art/small.json");
    auto width = [&](const char* name) { return Assets::Get<Sprite>(name).source->GetTexture(painter)->Width(); };
    EXPECT_EQ(width("apple") + width("pear"), 600);
    // The files change so that the width tells whether a page was read again: 200 if it was, 300
    // if the old texture is still in use.
    for (const char* page : {"art/one.png", "art/three.png"}) SaveImage(folder / page, Image(200, 200));
    Atlas::Dismiss("one");
    EXPECT_EQ(width("apple"), 200);
    EXPECT_EQ(width("pear"), 300);
    Assets::UnloadAll();
}

TEST_F(AtlasThreadTest, AnObjectOfABundleCanDoWithoutItsPicturesUntilTheyAreExpected) {
    struct Bundle : MemorySource {
        using MemorySource::MemorySource;
        bool IsForeign() const override { return true; }
    };
    const auto bundle = std::make_shared<Bundle>(MemorySource::Files{
        {"small.json", R"({"pages": ["one.png"], "sprites": {"apple": {"page": 0, "rect": [0, 0, 9, 9]}}})"},
        {"one.png", ReadFile(folder / "art/one.png")},
        {"tree.json", R"({"name": "tree", "components": [{"type": "SpriteRenderer", "sprite": "apple"}]})"}});
    Atlas atlas("small.json", bundle);
    const auto tree = Assets::Load<SceneObject>("tree", bundle);
    // Gives the loading time to finish, since the next line dereferences its result unchecked.
    Run(0.03f);
    SceneObject& copy = world.Copy(**tree.State()->value);
    auto readsToExpectAndDraw = [&] {
        // Remembers the counts so far, so that the pair returned holds only the reads this call
        // has added.
        const int byWorkers = bundle->readByWorkers, byMain = bundle->readByMain;
        Atlas::Expect(copy);
        WorkerThreads::Finish();
        EXPECT_TRUE(copy.Get<SpriteRenderer>()->sprite->source->GetTexture(painter));
        return std::pair(bundle->readByWorkers - byWorkers, bundle->readByMain - byMain);
    };
    // One read by a worker and none by the main thread: Expect() had the page ready before it was
    // needed. The second call finds it loaded, and after Dismiss() a worker reads it anew.
    EXPECT_EQ(readsToExpectAndDraw(), std::pair(1, 0));
    EXPECT_EQ(readsToExpectAndDraw(), std::pair(0, 0));
    Atlas::Dismiss(copy);
    EXPECT_EQ(readsToExpectAndDraw(), std::pair(1, 0));
}

TEST_F(AtlasThreadTest, ADamagedPageIsOneErrorAndDrawsNothing) {
    std::string page = ReadFile(folder / "art/one.png");
    // The pear lies on the third page, which is cut to 60 bytes; the apple's page is whole.
    auto source =
        std::make_shared<MemorySource>(MemorySource::Files{{"small.json", ReadFile(folder / "art/small.json")},
                                                           {"one.png", page},
                                                           {"two.png", page},
                                                           {"three.png", page.substr(0, 60)}});
    std::optional<Atlas> atlas(std::in_place, "small.json", source);
    auto apple = Assets::Load<Sprite>("apple", source), pear = Assets::Load<Sprite>("pear", source);
    Run(0.03f);
    auto shows = [&](const Task<AssetHandle<Sprite>>& sprite) {
        DrawList list(painter);
        list.Begin(4, 4, Color::Black);
        list.SetView({}, {0, 0, 4, 4});
        list.AddSprite(**sprite.State()->value, {}, {0, 0, 4, 4}, Color::White);
        list.Flush();
        // The list starts out black, so a blue other than 0 in the middle means that the sprite
        // was painted.
        return painter.Picture().At(2, 2).b != 0;
    };
    EXPECT_TRUE(shows(apple));
    int read = source->readByMain;
    for (int frame = 0; frame < 3; ++frame) EXPECT_FALSE(shows(pear));
    // The damaged page is tried once, not in each of the three frames, which also keeps the errors
    // at one.
    EXPECT_EQ(source->readByMain, read + 1);
    EXPECT_THAT(TakeErrors(), testing::ElementsAre("three.png: the picture is cut off"));
    // The handle on the apple outlives the atlas; drawing with it is still allowed but shows
    // nothing.
    atlas.reset();
    EXPECT_FALSE(shows(apple));
}

} // namespace

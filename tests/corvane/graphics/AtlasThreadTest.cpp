#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Sprite.h"
#include "corvane/platform/SoftwarePainter.h"

using namespace Corvane;

/// The library that reads images guards its lists with locks of its own, which the thread sanitizer can't see.
extern "C" const char* __tsan_default_suppressions() { return "called_from_lib:libSDL2-2.0\n"; }

namespace {

class AtlasThreadTest : public ContentTest {
protected:
    AtlasThreadTest() {
        for (const char* page : {"one", "two", "three"}) {
            std::filesystem::create_directories(folder / "art");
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
        EXPECT_EQ(pear.Size(), Vector2(2, 1));
        if (round % 2) EXPECT_EQ(pear.source->GetTexture(painter).Width(), 300); // else it goes while they are read
        Assets::UnloadAll();
    }
    EXPECT_THROW(Assets::Get<Sprite>("pear"), Error) << "its atlas has gone";
}

} // namespace

/*
 * Measures how a full scene becomes a picture: gathering it alone with a painter that draws
 * nothing, painting it in software, and reading the first page of the atlas. The first two share
 * FullScene, turn its sprites before each timed frame and draw at least one frame ahead, so that
 * first loading stays out of the figures.
 */
#include "Allocations.h"
#include "corvane/platform/Texels.h"
#include "corvane/assets/Assets.h"
#include "corvane/assets/Content.h"
#include "corvane/core/MainThread.h"
#include "corvane/graphics/Atlas.h"
#include "corvane/graphics/Camera.h"
#include "corvane/graphics/Drawing.h"
#include "corvane/graphics/SpriteRenderer.h"
#include "corvane/platform/Files.h"
#include "corvane/platform/SoftwarePainter.h"
#include "corvane/scene/World.h"
#include "corvane/ui/Canvas.h"

#include <benchmark/benchmark.h>

namespace Corvane {
namespace {

// Accepts what a frame sends and paints nothing, so the time left is that of collecting. Textures
// keep just their size.
struct NoPainter final : Painter {
    struct NoTexture final : Texture {
        NoTexture(int width, int height) : Texture(width, height) {}
        void Update(int, int, const Image&) override {}
    };
    std::unique_ptr<Texture> AdoptTexture(TexelLevels&& levels) override {
        return std::make_unique<NoTexture>(levels.Width(), levels.Height());
    }
    // Starts the count anew, so calls holds those of the last frame.
    void Begin(int, int, Color32) override { calls = 0; }
    void SetClip(std::optional<PixelRect>) override {}
    void Draw(std::span<const Vertex>, std::span<const int>, const Texture*) override { ++calls; }
    Image Picture() override { return {}; }
    int calls = 0;
};

/// 300 sprites that move in every frame, and an interface with 40 pictures.
struct FullScene {
    FullScene() {
        Content::AddFolder(ORVEL_CONTENT);
        atlas.emplace();
        world.Create("camera").Add<Camera>().orthographicSize = 6.8f;
        Add("wall", {0, 2.5f});
        const char* names[] = {"burger", "pizza", "donut", "plate", "head_fox"};
        for (int i = 0; i < 300; ++i) {
            // Spreads the sprites without chance, the same in each run: x lies between -11.5 and
            // 11.4 and y between -6.5 and 6.4. Sprite 7, for example, gets -8.6 and -2.8.
            Vector2 place{float(i * 37 % 230) / 10 - 11.5f, float(i * 61 % 130) / 10 - 6.5f};
            moving.push_back(&Add(names[i / 60], place).GetTransform());
        }
        std::string element = R"({"name": "panel", "rect": {"sizeDelta": [120, 100]},
            "components": [{"type": "Picture", "sprite": "panel", "drawMode": "Sliced"}]})";
        std::string elements = element;
        for (int i = 1; i < 40; ++i) elements += "," + element;
        std::filesystem::path folder = ORVEL_CONTENT "/../figures";
        std::filesystem::create_directories(folder);
        // The canvas goes through a file, because its template is taken from Assets, which find it
        // in a content folder.
        WriteFileAtomically(folder / "canvas.json",
                            R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [)" +
                                elements + "]}");
        Content::AddFolder(folder);
        world.Copy(Assets::Get<SceneObject>("canvas"));
    }
    SpriteRenderer& Add(const char* sprite, Vector2 place) {
        auto& renderer = world.Create(sprite).Add<SpriteRenderer>();
        renderer.sprite = &Assets::Get<Sprite>(sprite);
        // Evaluated before the sprite joins the list, so 0 to 99 get order 0, the next hundred 1,
        // the last 2. As the picture changes after 60 sprites, an order mixes pictures.
        renderer.sortingOrder = int(moving.size()) / 100;
        renderer.GetTransform().SetPosition(place);
        return renderer;
    }
    void Move() {
        angle += 0.5f;
        for (Transform* each : moving) each->SetLocalEulerAngles({0, 0, angle});
    }

    World world;
    // Made in the constructor's body, once the content folder is added, and destroyed before the
    // world.
    std::optional<Atlas> atlas;
    std::vector<Transform*> moving;
    float angle = 0;
};

void CollectFullScene(benchmark::State& state) {
    NoPainter painter;
    FullScene scene;
    for (int i = 0; i < 3; ++i) DrawFrame(painter);
    std::size_t before = allocations;
    for (auto _ : state) {
        scene.Move();
        DrawFrame(painter);
    }
    state.counters["allocations"] = double(allocations - before) / double(state.iterations());
    state.counters["calls"] = painter.calls;
}
BENCHMARK(CollectFullScene)->Unit(benchmark::kMicrosecond);

void DrawFullScene(benchmark::State& state) {
    SoftwarePainter painter;
    FullScene scene;
    auto draw = [&] {
        scene.Move();
        DrawFrame(painter);
        benchmark::DoNotOptimize(painter.Pixels().data());
    };
    draw(); // reads the pages
    for (auto _ : state) draw();
}
BENCHMARK(DrawFullScene)->UseRealTime()->Unit(benchmark::kMillisecond);

/// What the start of the program waits for, while the other pages are read on other threads.
void FirstPage(benchmark::State& state) {
    Content::AddFolder(ORVEL_CONTENT);
    SoftwarePainter painter;
    for (auto _ : state) {
        World world;
        Atlas atlas;
        atlas.ReadAhead();
        benchmark::DoNotOptimize(Assets::Get<Sprite>("logo").source->GetTexture(painter));
        state.PauseTiming();
        // Lets the other pages finish while the clock stands, so they neither slow the next round
        // nor outlive this round's atlas.
        WorkerThreads::Finish();
        state.ResumeTiming();
    }
}
BENCHMARK(FirstPage)->UseRealTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Corvane

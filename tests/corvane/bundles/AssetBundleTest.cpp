/*
 * Checks what a bundle may give to the world and what it may not. Parts, which map addresses to
 * file contents, are made into a bundle, loaded and copied into the world, where Seen tells the
 * colour that is drawn. The first tests are about whose names count and how long loaded things
 * live; the later ones feed in descriptions that break a rule and compare the error lines. A Ref
 * only watches an object, while an AssetHandle keeps it unless the bundle is unloaded with
 * Destroy.
 */
#include "corvane/animation/Animation.h"
#include "corvane/audio/AudioClip.h"
#include "corvane/bundles/BundleFixture.h"
#include "corvane/graphics/Atlas.h"

using namespace Corvane;
using namespace TestBundle;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr Color32 red{255, 0, 0, 255}, green{0, 255, 0, 255}, black{0, 0, 0, 255};

/// Like one for a later version, it has a name that this one doesn't know.
Parts Icon(Color32 color, int introSeconds = 1) {
    return WithPicture({{"otter.json", R"({"name": "otter", "mood": "jolly",
                                           "components": [{"type": "SpriteRenderer", "sprite": "body"},
                                                                  {"type": "Animation", "clips": ["clips/intro"]}]})"},
                        {"clips/intro.json", R"({"length": )" + std::to_string(introSeconds) + "}"}},
                       "body", color, 4);
}

std::string Repeated(const std::string& item, int times) {
    // The first item stands before the loop, so times below 1 still give one.
    std::string list = item;
    while (--times > 0) list += "," + item;
    return list;
}

// The innermost object counts as a level: Nested(1) is it alone, and Nested(3) puts it within two
// more.
std::string Nested(int levels, std::string innermost = R"({"name": "x"})") {
    while (--levels > 0) innermost = R"({"name": "x", "children": [)" + innermost + "]}";
    return innermost;
}

TEST_F(BundleTest, EachBundleHasNamesOfItsOwn) {
    // The program's own content has the same address and is loaded first, so a mix-up would show
    // as a length of 9.
    WriteContent("clips/intro.json", R"({"length": 9})");
    EXPECT_EQ(Assets::Get<AnimationClip>("clips/intro").length, 9);
    SceneObject& first = world.Copy(*Load(TestBundle::Make(Icon(red, 1)), "otter"));
    EXPECT_EQ(Seen(), red);
    first.SetActive(false);
    SceneObject& second = world.Copy(*Load(TestBundle::Make(Icon(green, 2)), "otter"));
    EXPECT_EQ(Seen(), green);
    EXPECT_EQ(first.Get<Animation>()->Find("intro")->Length(), 1);
    EXPECT_EQ(second.Get<Animation>()->Find("intro")->Length(), 2);
}

TEST_F(BundleTest, WhatWasLoadedStaysWithTheBundle) {
    AssetBundle& bundle = TestBundle::Make(WithSound(Icon(red), "hello", 4000));
    const Ref<SceneObject> otter = &*Load(bundle, "otter");
    const Ref<AudioClip> hello = &*Load<AudioClip>(bundle, "hello");
    // The handles were gone at the end of their lines, so only the bundle still holds the two.
    Run(0.1f);
    EXPECT_EQ(hello->Seconds(), 0.5);
    EXPECT_EQ(&*Load(bundle, "otter"), otter.Get());

    bundle.Unload(AssetBundle::Loaded::Keep);
    Run(0.1f);
    EXPECT_FALSE(otter || hello) << "nobody holds them any more";
}

TEST_F(BundleTest, WhatIsMissingIsNoError) {
    AssetBundle& bundle = TestBundle::Make(Icon(red));
    // In turn: an address that isn't there, one that leads out, an object asked for as a sound,
    // and a sprite that isn't there.
    EXPECT_FALSE(Load(bundle, "beaver"));
    EXPECT_FALSE(Load(bundle, "../otter"));
    EXPECT_FALSE(Load<AudioClip>(bundle, "otter"));
    EXPECT_FALSE(Load<Sprite>(bundle, "tail"));
}

TEST_F(BundleTest, AHeldTemplateOutlivesItsBundle) {
    const Ref<AssetBundle> bundle = &TestBundle::Make(Icon(red));
    AssetHandle<SceneObject> otter = Load(*bundle, "otter");
    bundle->Unload(AssetBundle::Loaded::Keep);
    EXPECT_FALSE(bundle);
    Run(0.1f);
    // The copy is made with only the handle left to hold the template. Once that is released, the
    // copy must keep the picture itself.
    world.Copy(*otter);
    otter.Release();
    Run(0.1f);
    EXPECT_EQ(Seen(), red) << "and its picture is drawn for the first time only now";
}

TEST_F(BundleTest, APictureThatIsGoneDrawsNothing) {
    // The same picture is drawn by a sprite renderer, on a canvas and on a mesh, as each of them
    // has to notice that it is gone.
    Parts parts = Icon(red);
    parts["canvas.json"] = R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}], "children": [
        {"name": "all", "rect": {"sizeDelta": [500, 500]}, "components": [{"type": "Picture", "sprite": "body"}]}]})";
    parts["mesh.json"] = R"({"name": "mesh", "components": [{"type": "MeshFilter", "sharedMesh": "triangle"},
                                                            {"type": "MeshRenderer", "sprite": "body"}]})";
    parts["triangle.json"] = R"({"vertices": [[-3, -3, 0], [0, 3, 0], [3, -3, 0]], "triangles": [0, 1, 2]})";
    for (const char* address : {"otter", "canvas", "mesh"}) {
        SCOPED_TRACE(address);
        // Each round needs a new bundle, since the one before was unloaded. Copies from earlier
        // rounds stay in the world, but draw nothing by then.
        AssetBundle& bundle = TestBundle::Make(parts);
        const AssetHandle<SceneObject> original = Load(bundle, address);
        const Ref<SceneObject> copy = &world.Copy(*original);
        EXPECT_EQ(Seen(), red);
        bundle.Unload(AssetBundle::Loaded::Destroy);
        world.Frame(0);
        EXPECT_FALSE(original);
        EXPECT_EQ(Seen(), black);
        world.Copy(*copy);
        EXPECT_EQ(Seen(), black) << "nor does a copy of the copy";
    }
}

TEST_F(BundleTest, UnloadingEndsALoadWithNothingAndLeavesNothing) {
    world.Frame(0);
    const std::size_t before = Object::Count().living;
    for (const auto loaded : {AssetBundle::Loaded::Keep, AssetBundle::Loaded::Destroy}) {
        AssetBundle& bundle = TestBundle::Make(Icon(red));
        const auto loading = bundle.Load<SceneObject>("otter");
        // No frame lies between the start of the load and the unloading. The load must still end
        // with a value, an empty handle: value() would throw if there were none.
        bundle.Unload(loaded);
        Run(0.1f);
        EXPECT_FALSE(loading.State()->value.value());
        EXPECT_EQ(Object::Count().living, before);
    }
}

TEST_F(BundleTest, TheWorldMayEndDuringALoad) {
    const auto loading = TestBundle::Make(Icon(red)).Load<SceneObject>("otter");
    EndWorld();
    // Unlike unloading, which gives an empty result, the end of the world cancels the task.
    EXPECT_EQ(loading.Status(), TaskStatus::Cancelled);
}

TEST_F(BundleTest, ABundleCanNeitherRunNorReachAnything) {
    const Atlas ofTheProgram;
    // This lies in the program's content and not in the bundle, so a template in the bundle must
    // not find it.
    WriteContent("plate.json", R"({"name": "plate"})");
    const auto with = [](const std::string& components) {
        return R"({"name": "x", "components": [)" + components + "]}";
    };
    // Each description comes with a part of the error it must cause. The rules also hold for what
    // comes in through a template or a clip, as with inner, sparks and calling. Costs add up to a
    // limit of 16, so 17 small ones break it, and so does a single component that is large enough,
    // such as the line with 2000 positions. Nested(25) around stairs gives 24 + 25 = 49 levels,
    // past 40, though neither file gets there alone.
    const std::pair<std::string, std::string> cases[] = {
        {with(R"({"type": "Camera"})"), "may not make the component Camera"},
        {R"({"name": "x", "children": [{"template": "inner"}]})", "may not make the component AudioListener"},
        {with(R"({"type": "Button", "id": "b", "calls": [{"target": "#b", "method": "Click"}]})"), "methods by name"},
        {with(R"({"type": "Animation", "clips": ["calling"]})"), "methods by name"},
        {with(R"({"type": "Animator", "states": [{"name": "a", "clip": "calling"}]})"), "methods by name"},
        {R"({"template": "plate"})", "has no plate.json"},
        {with(R"({"type": "SpriteRenderer", "sprite": "logo"})"), R"(no Sprite "logo")"},
        {with(R"({"type": "AudioSource", "clip": "chew"})"), R"(no AudioClip "chew")"},
        {R"({"name": "x", "tag": "PopupCamera"})", "may not give the tag"},
        {with(R"({"type": "Canvas", "sortingOrder": 10})"), "may not rise above"},
        {with(R"({"type": "Canvas", "overrideSorting": true})"), "may not rise above"},
        {with(R"({"type": "Picture", "color": [0, 0, 0, 0]})"), "has no rectangle"},
        {with(R"({"type": "LineRenderer", "stroke": {"cornerVertices": 100}, "positions": [)" +
              Repeated("[0, 0, 0]", 2000) + "]}"),
         "more than 16 costly"},
        {with(Repeated(R"({"type": "CanvasGroup"})", 32)), "more than 32 components on one object"},
        {R"({"name": "x", "children": [)" + Repeated(with(Repeated(R"({"type": "CanvasGroup"})", 9)), 500) + "]}",
         "more than 5000 components"},
        {R"({"name": "x", "children": [)" + Repeated(R"({"template": "sparks"})", 17) + "]}", "more than 16 costly"},
        {with(R"({"type": "ParticleSystem", "limit": 10000})"), "more than 16 costly"},
        {with(Repeated(R"({"type": "SpriteRenderer", "drawMode": "Tiled"})", 17)), "more than 16 costly"},
        {with(Repeated(R"({"type": "BoxCollider2D"})", 17)), "more than 16 costly"},
        {Nested(25, R"({"template": "stairs"})"), "more than 40 objects within each other"},
    };
    for (const auto& [data, reason] : cases) {
        SCOPED_TRACE(data);
        AssetBundle& bundle = TestBundle::Make({{"x.json", data},
                                                {"inner.json", with(R"({"type": "AudioListener"})")},
                                                {"sparks.json", with(R"({"type": "ParticleSystem"})")},
                                                {"stairs.json", Nested(25)},
                                                {"calling.json", R"({"events": [{"time": 0, "method": "Quit"}]})"}},
                                               "hostile");
        // Refused as a whole, with exactly one line that names the bundle, the address and the
        // reason.
        EXPECT_FALSE(Load(bundle, "x"));
        EXPECT_THAT(TakeErrors(), ElementsAre(AllOf(HasSubstr("The bundle hostile: x: "), HasSubstr(reason))));
    }
}

TEST_F(BundleTest, WhatWouldFailInEveryFrameDoesSoOnce) {
    // These get through the load and fail only when drawn: a tiled width of 1e6, a triangle that
    // asks for vertex 7 where there are two, and a canvas without a rectangle.
    const std::pair<std::string, const char*> cases[] = {
        {R"({"type": "SpriteRenderer", "sprite": "body", "drawMode": "Tiled", "size": [1e6, 9]})", "10000 tiles"},
        {R"({"type": "MeshFilter", "sharedMesh": "torn"}, {"type": "MeshRenderer"})", "has no vertex 7"},
        {R"({"type": "Canvas"})", "no rectangle"}};
    for (const auto& [components, reason] : cases) {
        Parts parts = Icon(red);
        parts["x.json"] =
            R"({"name": "x", "children": [{"template": "otter"}, {"name": "y", "components": [)" + components + "]}]}";
        parts["torn.json"] = R"({"vertices": [[-3, -3, 0], [3, 3, 0]], "triangles": [0, 1, 7]})";
        SceneObject& copy = world.Copy(*Load(TestBundle::Make(parts), "x"));
        // This first picture brings the errors; the second must be drawn without new ones.
        Seen();
        EXPECT_THAT(TakeErrors(), testing::Contains(HasSubstr(reason)));
        EXPECT_EQ(Seen(), red) << "the rest of it goes on";
        EXPECT_THAT(TakeErrors(), testing::IsEmpty()) << reason;
        // Otherwise its otter would still give the red that the next case looks for.
        world.Destroy(&copy);
    }
}

TEST_F(BundleTest, ADamagedAtlasRefusesEachLoadAloud) {
    Parts parts = Icon(red);
    parts["art/atlas.json"] = R"({"pages": ["body.png", "body.png"], "sprites": {}})"; // each would be decoded
    AssetBundle& bundle = TestBundle::Make(parts);
    // Nothing has changed in the otter's own description; the list of pages alone makes the load
    // fail, with one line.
    EXPECT_FALSE(Load(bundle, "otter"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("a page is listed twice")));
}

} // namespace

/*
 * Loads scenes, templates and assets from JSON that the tests write themselves, and checks the
 * objects, the order of events and the messages that result. The fixture writes a small template
 * and settings, and its Load starts a scene, runs the engine briefly and keeps the text of a
 * failure. Installer binds Service, which Guest asks for, so a scene with a Guest also needs an
 * Installer. These types note their steps in the shared trace, from which the tests read the
 * order.
 */
#include "corvane/scene/SceneLoader.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "corvane/scene/ElementRect.h"

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

// Shared by all tests here, so the fixture empties it before each one.
std::vector<std::string> trace;

struct Levels : Asset {
    FIELDS(Levels, count)
    int count = 0;
};
struct Service : IInitializable {
    Service() { trace.push_back("eager service"); }
    void Initialize() override { trace.push_back("initialize"); }
};
// Binds what the scene's other components ask for. It reads its asset while doing so, which shows
// that references are already filled in by then.
struct Installer : Component, ISceneInstaller {
    FIELDS(Installer, levels)
    Ref<Levels> levels;
    void InstallBindings(Container& container) override {
        trace.push_back("install " + std::to_string(levels->count));
        // Both bindings lead to the same object, as the trace has one creation and one Initialize.
        // NonLazy makes it at once and not when a Guest first asks for it.
        container.Bind<Service>().ToSelf().To<IInitializable>().NonLazy();
    }
};
struct Guest : Component {
    FIELDS(Guest, friendly, dish, wishes)
    Ref<Guest> friendly;
    Ref<SceneObject> dish;
    std::vector<std::string> wishes;
    // Called by the container with the Service, before Wake, and also for a Guest whose object is
    // inactive.
    void Construct(Service&) { trace.push_back("inject " + Owner().name); }
    void Wake() override { trace.push_back("wake " + Owner().name); }
    void Start() override { trace.push_back("start " + Owner().name); }
    void OnDestroy() override { trace.push_back("destroy " + Owner().name); }
};

class SceneLoaderTest : public ContentTest {
protected:
    SceneLoaderTest() {
        Register<Levels, Installer, Guest>();
        trace.clear();
        WriteContent("settings/Levels.json", R"({"count": 20})");
        // The id #me stands for the Guest within the same template, so each copy must refer to
        // itself. The scale of 2 also doubles the positions of Hand and Hat when they are seen
        // from the world.
        WriteContent("templates/Guest.json", R"({"name": "Guest", "scale": [2, 2, 1],
            "components": [{"type": "Guest", "id": "me", "friendly": "#me", "wishes": ["soup"]}],
            "children": [{"name": "Hand", "position": [1, 0]}, {"name": "Hat", "active": false}]})");
    }
    // The time that is run has to be enough for the whole load. A load that succeeds leaves
    // failure as it was, so after several loads it may still tell of an earlier one.
    void Load(const std::string& name) {
        auto task = SceneLoader::Load(name);
        Run(0.05f);
        if (task.Status() == TaskStatus::Failed) failure = Describe(task.State()->error);
        // The test has looked at the outcome itself, so the task is marked as one whose error was
        // noticed.
        task.State()->observed = true;
    }
    std::string failure;
};

// The installer comes last in the file and still goes first. The inactive b is given its Service
// but doesn't wake, and as it never woke, it isn't told of its destruction either.
TEST_F(SceneLoaderTest, OrderOfAScenesBeginning) {
    WriteContent("scenes/First.json", R"([
        {"name": "a", "components": [{"type": "Guest"}], "children": [
            {"name": "b", "active": false, "components": [{"type": "Guest"}]}]},
        {"name": "installer", "components": [{"type": "Installer", "levels": "settings/Levels"}]}])");
    WriteContent("scenes/Second.json", R"([{"name": "empty"}])");
    Load("First");
    // The exchange also empties the trace, so that the check after the second scene sees just what
    // that one caused.
    EXPECT_THAT(std::exchange(trace, {}),
                ElementsAre("install 20", "eager service", "inject a", "inject b", "wake a", "initialize", "start a"));
    // An object kept across scenes must outlive the change that destroys a.
    SceneObject& kept = world.Create("kept");
    world.KeepAcrossScenes(kept);
    Load("Second");
    EXPECT_THAT(trace, ElementsAre("destroy a"));
    EXPECT_TRUE(kept.IsAlive());
    EXPECT_EQ(world.ActiveScene().name, "Second");
}

TEST_F(SceneLoaderTest, OfSeveralLoadsInPlaceOfOthersTheLastOneWins) {
    using enum SceneLoader::Mode;
    // One object in each scene, so that every open scene shows up exactly once in the search
    // below.
    for (std::string name : {"A", "B", "C", "D"}) WriteContent("scenes/" + name + ".json", R"([{"name": "o"}])");
    // C takes the place of all scenes and so cancels both A and B, which are still loading, while
    // D joins C.
    auto a = SceneLoader::Load("A"), b = SceneLoader::Load("B", BesideOthers);
    auto c = SceneLoader::Load("C"), d = SceneLoader::Load("D", BesideOthers);
    // This one would replace the others as well, but it fails, so C and D must stay open.
    Load("Missing");
    EXPECT_EQ(a.Status(), TaskStatus::Cancelled);
    EXPECT_EQ(b.Status(), TaskStatus::Cancelled);
    std::vector<std::string> open;
    for (Transform* each : world.FindAll<Transform>()) open.push_back(each->Owner().scene->name);
    EXPECT_THAT(open, ElementsAre("C", "D"));
}

// Loading First again closes the old First before the new one installs anything. OnOpened comes
// after Initialize and before the first Start, so a listener sees a scene that is woken but not
// yet started.
TEST_F(SceneLoaderTest, TellsWhenASceneHasOpenedOrClosed) {
    WriteContent("scenes/First.json", R"([{"name": "a", "components": [{"type": "Guest"},
                                           {"type": "Installer", "levels": "settings/Levels"}]}])");
    WriteContent("scenes/Beside.json", "[]");
    Load("First");
    SceneObject& listener = world.Create("listener");
    // Otherwise the listener would go with the first scene that is replaced and hear nothing of
    // the rest.
    world.KeepAcrossScenes(listener);
    SceneLoader::OnOpened.Add(&listener, [](Scene& scene, SceneLoader::Mode mode) {
        trace.push_back(scene.name + (mode == SceneLoader::Mode::BesideOthers ? " joins" : " takes over"));
    });
    SceneLoader::OnClosed.Add(&listener, [&](Scene& scene) {
        trace.push_back(scene.name + " has closed");
        // Called from within a closing, this closes Beside at once, whose own OnClosed then gets
        // here again. Each scene must still be told of exactly once.
        world.CloseScenes(); // even that is allowed here
    });
    // Drops what the first load noted, which is not the matter here.
    trace.clear();
    SceneLoader::Load("Beside", SceneLoader::Mode::BesideOthers).Forget();
    Run(0.05f);
    Load("First");
    EXPECT_THAT(trace, ElementsAre("Beside joins", "destroy a", "First has closed", "Beside has closed", "install 20",
                                   "eager service", "inject a", "wake a", "initialize", "First takes over", "start a"));
}

// What a scene says is laid over its template: children are matched by name and components by
// type. Hand is moved, Bag is added and Hat stays, which makes three children, and Ann still has a
// single Guest.
TEST_F(SceneLoaderTest, TemplatesWithChanges) {
    WriteContent("scenes/Main.json", R"([
        {"name": "installer", "components": [{"type": "Installer", "levels": "settings/Levels"}]},
        {"template": "templates/Guest", "name": "Ann", "position": [5, 0],
         "components": [{"type": "Guest", "dish": "#hand"}],
         "children": [{"name": "Hand", "id": "hand", "position": [3, 0]}, {"name": "Bag"}]}])");
    Load("Main");
    EXPECT_EQ(failure, "");
    SceneObject* ann = world.FindByPath("Ann");
    ASSERT_TRUE(ann);
    auto& guest = *ann->Get<Guest>();
    EXPECT_EQ(ann->GetAll<Guest>().size(), 1u);
    EXPECT_THAT(guest.wishes, ElementsAre("soup"));
    EXPECT_EQ(guest.friendly, &guest);
    // Hand's new position of 3 is doubled by the template's scale and added to Ann's 5: 5 + 2 * 3
    // = 11.
    EXPECT_EQ(guest.dish->GetTransform().Position(), Vector3(11, 0, 0));
    EXPECT_EQ(ann->GetTransform().Children().size(), 3u);
}

// A null counts as if nothing had been written, for a field, an entry of a list and a single
// number of a position, so the template's or the default value stays.
TEST_F(SceneLoaderTest, NullIsNotGiven) {
    WriteContent("scenes/Main.json", R"([null,
        {"name": "a", "id": null, "template": null, "rect": null, "components": null, "children": null},
        {"template": "templates/Guest", "name": null, "scale": null,
         "components": [null, {"type": "Guest", "id": null, "wishes": null},
                        {"type": "Installer", "levels": "settings/Levels"}],
         "children": [null, {"name": "Hand", "template": null, "position": [null, 2]}]}])");
    Load("Main");
    ASSERT_EQ(failure, "");
    // A rect of null must not turn the object into an element with a rectangle.
    EXPECT_FALSE(world.FindByPath("a")->Get<ElementRect>());
    EXPECT_THAT(world.FindByPath("Guest")->Get<Guest>()->wishes, ElementsAre("soup"));
    // The x is null and keeps the template's 1, and the y becomes 2. The scale of 2, also kept,
    // gives (2, 4).
    EXPECT_EQ(world.FindByPath("Guest/Hand")->GetTransform().Position(), Vector3(2, 4, 0));
}

TEST_F(SceneLoaderTest, WrongDataSaysWhere) {
    WriteContent("settings/Many.json", R"({"count": "many"})");
    // A template that uses itself, which would be unfolded without end if the loader didn't
    // notice.
    WriteContent("templates/Endless.json", R"({"name": "x", "children": [{"template": "templates/Endless"}]})");
    // The errors are parts of the messages. Several begin with the scene's file and the object's
    // name, so that whoever wrote the data finds the place. The number 1e39 is valid JSON but
    // exceeds what a float can hold, and the last case lacks the Installer that its Guest needs.
    struct {
        const char *data, *error;
    } cases[] = {
        {R"([{"name": "a", "components": [{"type": "Bomb"}]}])", "a: there is no component \"Bomb\""},
        {R"([{"name": "a", "components": [{"type": "Guest", "dish": "#x"}]}])",
         "a: Guest.dish: nothing here has the id #x"},
        {R"([{"name": "a", "components": [{"type": "Guest", "dish": "../secret"}]}])", "is no name of content"},
        {R"([{"name": "a", "components": [{"type": "Guest", "friendly": "settings/Levels"}]}])", "settings/Levels"},
        {R"([{"template": "templates/Endless"}])", "contains itself"},
        {R"([{"name": "a", "position": "left"}])", "position"},
        {R"([{"name": "a", "layer": 32}])", "scenes/Wrong.json: a: layer: 32 is not within 0 to 31"},
        {R"([{"name": "a", "scale": [1, 1e39]}])", "scenes/Wrong.json: a: Transform.scale: 1e+39 is"},
        {R"([{"name": "a", "components": [{"type": "ParticleSystem", "burst": 2147483647}]}])",
         "scenes/Wrong.json: a: ParticleSystem.burst: 2147483647 is not within 0 to 10000"},
        {R"([{"name": "a", "components": [{"type": "TextRenderer", "style": {"size": 1e20}}]}])",
         "scenes/Wrong.json: a: TextRenderer.style: TextStyle.size: 1e+20 is not within"},
        {R"([{"name": "a", "postion": [1, 2]}])", "scenes/Wrong.json: a: Transform has no \"postion\""},
        {R"([{"name": "a", "components": [{"type": "TextRenderer", "style": {"sise": 2}}]}])",
         "TextRenderer.style: TextStyle has no \"sise\""},
        {R"([{"name": "a", "children": [{"name": 5}]}])", "scenes/Wrong.json: a: name: not a text"},
        {R"([{"name": "a", "components": {"type": "Guest"}}])", "a: components: not a list"},
        {R"([{"name": "a", "components": ["Guest"]}])", "has named values, but here is string"},
        {R"([{"template": "templates/Guest", "rect": {}}])", "Guest: rect: it has none in its template"},
        {"[{", "scenes/Wrong.json: [json.exception.parse_error"},
        {R"([{"name": "a", "components": [{"type": "Installer", "levels": "settings/Many"}]}])",
         "settings/Many: Levels.count: not a whole number"},
        {R"([{"name": "a", "components": [{"type": "Guest"}]}])", "scenes/Wrong.json: Guest asks for Service"},
    };
    for (const auto& [data, error] : cases) {
        // Every case overwrites the same scene, so the loader has to read the file anew each time.
        WriteContent("scenes/Wrong.json", data);
        Load("Wrong");
        EXPECT_THAT(failure, HasSubstr(error)) << data;
        // A load that fails must leave nothing behind, not even inactive objects that were already
        // built when the error was found.
        EXPECT_EQ(world.FindAll<Transform>(Search::InactiveToo).size(), 0u) << data;
    }
}

TEST_F(SceneLoaderTest, AssetsStayAsLongAsTheirHandles) {
    // Returns a handle of its own on every call, which keeps the asset until it is released.
    auto load = [&] {
        auto task = Assets::Load<Levels>("settings/Levels");
        Run(0.05f);
        return *task.State()->value;
    };
    // Both handles lead to one and the same asset; the reference beside them doesn't keep it alive
    // but tells when it has gone.
    AssetHandle<Levels> first = load(), second = load();
    Ref<Levels> levels = &*first;
    EXPECT_EQ(levels, &*second);
    // The second handle still holds the asset, so running the engine must not remove it. Once that
    // is released too, the next frames do.
    first.Release();
    Run(0.05f);
    EXPECT_TRUE(levels);
    second.Release();
    Run(0.05f);
    EXPECT_FALSE(levels);

    AssetHandle<Levels> third = load();
    // No frame runs between the release and Get, so the asset is still there and is taken over
    // instead of being removed, although Get leaves no handle.
    third.Release();
    levels = &Assets::Get<Levels>("settings/Levels");
    Run(0.05f);
    EXPECT_TRUE(levels) << "asked for again before the old one went";
}

// The canvas is 200 by 100 around the origin. Stretched follows its edges and is 20 smaller, thus
// 180 by 80, with its upper right at (90, 40). Corner hangs there by its own upper right, moved by
// -5 both ways, at (85, 35).
TEST_F(SceneLoaderTest, RectanglesFollowTheirParents) {
    WriteContent(
        "scenes/Rects.json",
        R"([{"name": "customer", "children": [{"name": "canvas", "rect": {"sizeDelta": [200, 100]}, "children": [
        {"name": "stretched", "rect": {"anchorMin": [0, 0], "anchorMax": [1, 1], "sizeDelta": [-20, -20]}, "children": [
            {"name": "corner", "rect": {"anchorMin": [1, 1], "anchorMax": [1, 1], "pivot": [1, 1],
                                        "anchoredPosition": [-5, -5], "sizeDelta": [10, 10]}}]}]}]}])");
    Load("Rects");
    auto rect = [&](const char* path) { return world.FindByPath(path)->Get<ElementRect>(); };
    EXPECT_EQ(rect("stretched")->Size(), Vector2(180, 80));
    EXPECT_EQ(rect("corner")->Position(), Vector3(85, 35, 0));
    // Stretched becomes 380 wide, so its right edge is at 190 and corner moves to 190 - 5 = 185.
    // The height stays, and so does the 35.
    rect("canvas")->SetSize({400, 100});
    EXPECT_EQ(rect("corner")->Position(), Vector3(185, 35, 0));
    // The local position counts from the parent's pivot in its middle, the anchored one from the
    // anchor at (190, 40). To stand in the middle, corner therefore needs (-190, -40).
    rect("corner")->SetLocalPosition({0, 0, 0});
    EXPECT_EQ(rect("corner")->AnchoredPosition(), Vector2(-190, -40));
}

} // namespace

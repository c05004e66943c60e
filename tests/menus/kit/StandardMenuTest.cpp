/*
 * Tests the path from a manifest entry to an open menu: a menu picks the entry by design, the
 * loader instantiates its template, registers it and places it, and the view receives its design
 * and events. The fixture writes the same manifest for canvas and mesh menus, and a test or its
 * fixture chooses one by installing the services. Templates are registered while open, so the
 * order of loading, destroying and running frames decides what a later load may do. The last tests
 * cover the older menus that find templates by path, and services looked up outside the container.
 */
#include "menus/kit/StandardMenu.h"

#include "menus/kit/CustomizableMenu.h"
#include "menus/kit/KitFixture.h"
#include "menus/kit/StandardMenusInject.h"
#include "menus/kit/UIContainer.h"
#include "menus/kit/WarnDiResolve.h"

namespace Orvel::ToolKit::StandardMenus {
namespace {

using namespace Corvane;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

// A view that keeps what it is given, so tests can read its design, fire its events and see
// whether the container injected the state. GetCanvas finds nothing on the Mesh template, which
// has no Canvas.
struct QuizView : Component, IUIViewDesigned<int> {
    FIELDS(QuizView)
    MenuEvents<int> events;
    MenuDesign design;
    Injected<App::AppState> state;

    void Construct(App::AppState& given) { state = &given; }
    void Initialize(MenuEvents<int> given) override { events = std::move(given); }
    Ref<Canvas> GetCanvas() const override { return Owner().Get<Canvas>(); }
    void SetDesignType(const MenuDesign& given) override { design = given; }
};
// Asks the container for a service that these tests do not bind, which makes its template fail to
// load.
struct Needy : Component {
    FIELDS(Needy)
    void Construct(IMenuDesign&) {}
};

struct QuizMenu : StandardMenuDesigned<QuizView, MenuConfig, int> {
    QuizMenu(IUILoader& loader, const MenuGroup& group) : StandardMenuDesigned(loader), group(group) {}
    const MenuGroup& Group() const override { return group; }
    // Held by reference, so changes a test makes to the manifest's group after construction still
    // reach the menu.
    const MenuGroup& group;
};

class MenuKitTest : public KitTest {
protected:
    MenuKitTest() {
        Register<QuizView, Needy>();
        WriteContent("Flat.json", R"({"name": "Flat", "rect": {}, "children": [{"name": "Part"}],
            "components": [{"type": "Canvas", "sortingOrder": 3}, {"type": "QuizView"}]})");
        WriteContent("Mesh.json", R"({"name": "Mesh", "components": [{"type": "QuizView"}]})");
        WriteContent("Bare.json", R"({"name": "Bare"})");
        // The entries cover the cases in turn: a good one, a second with the same design that must
        // lose to the first, one without a design, one whose template has no QuizView, and one
        // whose template does not exist.
        const std::string manifest = R"({"ShareMenu": {"MenuList": [{"Prefab": "Flat", "Design": "flat"},
            {"Prefab": "Mesh", "Design": "flat"}, {"Prefab": "Mesh"}, {"Prefab": "Bare", "Design": "bare"},
            {"Prefab": "Lost", "Design": "lost"}]}})";
        WriteContent("settings/StandardMenus/CanvasUIManifest.json", manifest);
        WriteContent("settings/StandardMenus/MeshUIManifest.json", manifest);
    }
    IUILoader& Loader() { return Services().Resolve<IUILoader>(); }
    StandardMenusManifest& Manifest() { return *Services().Make<ManifestUser>()->manifest; }
    static SceneObject& Prefab(const std::string& address) { return Assets::Get<SceneObject>(address); }
    // Loads a menu and leaves it open, so each call also adds to the stack that the next depth is
    // counted from.
    float DepthOf(const std::string& address, const MenuConfig& config = {}) {
        return Loader().Load(Prefab(address), config)->GetTransform().Position().z;
    }

private:
    // Exists to have the container pass in the manifest it has bound, through the constructor.
    struct ManifestUser {
        explicit ManifestUser(Ref<StandardMenusManifest> manifest) : manifest(manifest) {}
        Ref<StandardMenusManifest> manifest;
    };
};

class CanvasMenuTest : public MenuKitTest {
protected:
    // Takes the config by value, so what the menu fills in is lost here; tests that want to see it
    // call menu.Show themselves.
    bool Show(MenuDesign design, MenuConfig config = {}) { return menu.Show(std::move(design), config, {}); }
    QuizView* Open() { return world.Find<QuizView>(); }

    // The order of these members matters: the services must be installed before the manifest and
    // the loader can be had for the next two.
    StandardMenusInject installer = DiStandardMenus(Services()).UseCanvasUI();
    MenuGroup& group = Manifest().ShareMenu;
    QuizMenu menu{Loader(), group};
};

TEST_F(CanvasMenuTest, ShowsTheFirstEntryOfExactlyThatDesign) {
    // "Flat" differs from "flat" in case, "" is not the same as having no design, "lost" has no
    // template and "bare" has no QuizView. Only the missing template is worth an error.
    for (const char* design : {"Flat", "", "lost", "bare"}) EXPECT_FALSE(Show(design)) << design;
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Failed to instantiate prefab Lost.")));
    Frame();
    EXPECT_THAT(camera->GetTransform().Children(), testing::IsEmpty());
    EXPECT_THAT([&] { menu.Close(); }, ThrowsMessage<Error>("Trying to close a not shown Menu!"));

    int heard = 0;
    MenuConfig config;
    ASSERT_TRUE(menu.Show("flat", config, {.Succeed = [&](int answer) { heard = answer; }}));
    EXPECT_EQ(Open()->Title(), "QuizView on camera/Flat(Clone)");
    EXPECT_EQ(Open()->design, "flat");
    EXPECT_TRUE(Open()->state);
    EXPECT_EQ(Open()->GetCanvas()->sortingOrder, 3);
    Open()->events.FireSucceed(7);
    EXPECT_EQ(heard, 7);
    // The flat view is still open, but the entry without a design uses another template, so the
    // two do not clash.
    EXPECT_TRUE(Show(std::nullopt, {.SortingOrder = 4, .Camera = camera})) << "it has no canvas for these";
}

TEST_F(CanvasMenuTest, TheGroupFillsInWhatTheCallerLeavesOpen) {
    group.Layer = "Default";
    group.SortingOrder = -2;
    MenuConfig config;
    // The menu writes the group's values into the caller's config, which is why a named variable
    // is passed.
    menu.Show("flat", config, {});
    EXPECT_EQ(config.Layer, "Default");
    EXPECT_EQ(config.SortingOrder, -2);
    menu.Close();
    Frame();

    Camera& own = MakeCamera();
    own.GetTransform().SetPosition({500, 0, -30});
    // A sorting order of 0 is a real wish and must not be taken for an unset one, or the group's
    // -2 would win. The unknown layer is reported but does not stop the menu. The view sits one
    // unit in front of its camera, at -30 + 1 = -29.
    EXPECT_TRUE(Show("flat", {.SortingOrder = 0, .Layer = "Nowhere", .Camera = &own}));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Nowhere")));
    EXPECT_EQ(Open()->GetCanvas()->sortingOrder, 0);
    EXPECT_THAT(Open()->GetTransform().Position(), IsAt(500, 0, -29));
}

TEST_F(CanvasMenuTest, ClosesWhatItOpenedWhateverWasRefusedSince) {
    // The three refusals differ: the template is already open, no entry has the design, or the
    // object is made and then found to have no view. After any of them the menu must still hold
    // the first view for Close.
    for (const char* refused : {"flat", "unknown", "bare"}) {
        ASSERT_TRUE(Show("flat"));
        const Ref first = Open();
        EXPECT_FALSE(Show(refused));
        EXPECT_THAT(world.FindAll<QuizView>(), ElementsAre(first.Get()));
        Frame();
        menu.Close();
        Frame();
        EXPECT_FALSE(Open()) << refused;
    }
    // Closing once more after a menu has been shown is logged, whereas closing one that was never
    // shown throws.
    menu.Close();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Menu Flat is already registered. Unable to create a new one."),
                                          HasSubstr("Menu Flat is not registered.")));
}

TEST_F(CanvasMenuTest, ATemplateIsFreeAgainHoweverItsObjectWent) {
    SceneObject& mesh = Prefab("Mesh");
    Loader().Load(mesh, {});
    Loader().Destroy(mesh);
    // Destroy frees the template at once, but the first object goes only with the frame. Its late
    // end must not free the registration that now belongs to the second.
    SceneObject* second = Loader().Load(mesh, {});
    Frame();
    EXPECT_FALSE(Loader().Load(mesh, {})) << "the end of the first has freed nothing";
    EXPECT_EQ(TakeErrors().size(), 1u);
    world.Destroy(second);
    Frame();

    SceneObject& hidden = world.Create("hidden");
    // Under an inactive parent the view does not become active, so freeing the template may not
    // depend on that.
    hidden.SetActive(false);
    EXPECT_TRUE(Loader().Load(mesh, {.ParentView = &hidden.GetTransform()}));
    world.Destroy(&hidden);
    Frame();
    EXPECT_TRUE(Loader().Load(mesh, {}));
}

TEST_F(CanvasMenuTest, ALoadThatFailsLeavesNothing) {
    SceneObject &needy = Template("Needy", R"({"name": "Needy", "components": [{"type": "Needy"}]})"),
                &mesh = Prefab("Mesh");
    EXPECT_THAT([&] { Loader().Load(needy, {}); }, ThrowsMessage<Error>("Failed to instantiate prefab Needy."));
    // Without its tag the camera is not found as the main one, so this load fails for want of a
    // place rather than of a service.
    camera->Owner().tag.clear();
    EXPECT_THROW(Loader().Load(mesh, {}), Error);
    Frame();
    // The search includes inactive objects, since a half-made menu could be left behind switched
    // off.
    EXPECT_FALSE(world.Find<Needy>(Search::InactiveToo));
    EXPECT_FALSE(world.Find<QuizView>(Search::InactiveToo));
}

TEST_F(MenuKitTest, EachMeshMenuComesInFrontOfTheLast) {
    DiStandardMenus(Services()).UseMeshUI();
    EXPECT_FALSE(Manifest().PositioningDisabled());
    EXPECT_TRUE(StandardMenusManifest::LoadCanvasUI()->PositioningDisabled());
    Template("Third", R"({"name": "Third"})");
    EXPECT_EQ(DepthOf("Mesh"), 980);
    const Transform& placed =
        Loader().Load(Prefab("Bare"), {.Position = {{1, 2, 3}}, .Scale = {{4, 5, 6}}})->GetTransform();
    // Only x and y of the wanted position are kept; z comes from the stack, 980 - 10 = 970.
    EXPECT_THAT(placed.Position(), IsAt(1, 2, 970));
    EXPECT_THAT(placed.LocalScale(), IsAt(4, 5, 6));
    EXPECT_EQ(DepthOf("Third"), 960);
    world.Destroy(world.FindByPath("Third(Clone)"));
    Frame();
    // The last menu's place is used again once it is gone. Bare leaves a gap at 970 instead, and
    // when it comes back it goes in front of Third, at 960 - 10 = 950.
    EXPECT_EQ(DepthOf("Third"), 960);
    Loader().Destroy(Prefab("Bare"));
    EXPECT_EQ(DepthOf("Bare"), 950);
}

TEST_F(MenuKitTest, MenusFromOutsideCountInTheStack) {
    DiStandardMenus(Services()).UseMeshUI();
    Manifest().MeshUIPositioningSettings = {.BaseZ = 5, .ShiftZ = 2, .UseMainCameraPositioning = false};
    auto& container = Services().Resolve<IUIContainer>();
    SceneObject& outside = Place("Outside", {0, 0, 50});
    container.RegisterExternalMenu(outside);
    container.RegisterExternalMenu(outside);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("Menu Outside is already registered. Unable to register")));
    // The mesh menu goes one shift in front of the outside one: 50 - 2 = 48. The refused second
    // registration counted for nothing, so a single unregister empties the stack and the next menu
    // starts at BaseZ.
    EXPECT_EQ(DepthOf("Mesh"), 48);
    Loader().Destroy(Prefab("Mesh"));
    container.UnregisterExternalMenu(outside);
    EXPECT_EQ(DepthOf("Mesh"), 5);
}

TEST_F(MenuKitTest, ADamagedTemplateCostsOnlyItsEntry) {
    // Has to be overwritten before the manifest is loaded, as the templates are read along with
    // it.
    WriteContent("Flat.json", R"({"name": "Root", "components": [{"type": "NoSuchThing"}]})");
    const auto& entries = StandardMenusManifest::LoadMeshUI()->ShareMenu.MenuList;
    EXPECT_FALSE(entries[0].Prefab);
    EXPECT_TRUE(entries[1].Prefab);
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("NoSuchThing")));
}

TEST_F(MenuKitTest, AnOlderMenuFindsItsTemplateByItsPath) {
    struct OldQuiz : CustomizableMenu<QuizView> {
        std::string BasePrefabPath() const override { return "UI/quiz"; }
        void Initialize(const std::string& design, Callback, Callback) override { View->design = design; }
    } menu;
    // The path is the base path and the design in lower case in brackets, so "BLUE" finds this
    // file, while the view is still told "BLUE". The view may sit in a child of the template.
    WriteContent("UI/quiz (blue).json", R"({"name": "Blue", "scale": [3, 3, 3], "children": [{"template": "Mesh"}]})");
    WriteContent("UI/quiz (bare).json", R"({"name": "Bare"})");
    EXPECT_FALSE(menu.Show("red", {}, {}));
    EXPECT_FALSE(menu.Show("bare", {}, {}));
    EXPECT_TRUE(menu.Show("BLUE", {}, {}));
    // Unlike with the loader, the same template can be open twice here.
    EXPECT_TRUE(menu.Show("blue", {}, {}));
    Frame();
    const auto& views = Find("UIContainer").Children();
    ASSERT_EQ(views.size(), 2u);
    EXPECT_THAT(views[0]->LocalPosition(), IsAt(0, 0, -2));
    EXPECT_EQ(views[0]->LocalScale(), Vector3::One);
    EXPECT_EQ(world.Find<QuizView>()->design, "BLUE");
}

TEST_F(MenuKitTest, AComponentThatNoContainerMadeGetsItsServiceWithAWarning) {
    auto& view = Make<QuizView>("Lonely");
    // Drops what was logged while the view was made, so only the warning is left to compare.
    TakeLines();
    EXPECT_EQ(&WarnDiResolve::For(view, view.state), &App::AppState::instance());
    // The second call must add no line, so the warning comes once.
    WarnDiResolve::For(view, view.state);
    EXPECT_THAT(TakeLines(), ElementsAre(testing::ContainsRegex("QuizView on Lonely.*AppState")));
}

} // namespace
} // namespace Orvel::ToolKit::StandardMenus

/*
 * Checks how canvases are stored and found by type, and how a scene enters its own canvas for as
 * long as it is open. The canvases are mostly copies of a small template written by the fixture,
 * while Installer ties the canvas of a scene to the storage through the container. The storage
 * must be bound in the world's container before that scene loads, or its registration could not
 * reach it.
 */
#include "framework/ui/CanvasStorage.h"

#include "corvane/ContentFixture.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Register.h"
#include "corvane/scene/SceneLoader.h"
#include "framework/FrameworkTypes.h"
#include "framework/ui/CanvasComponents.h"

using namespace Corvane;
using namespace Orvel::Template::Vizu;

namespace {

const SceneCanvasType Loading{"Loading"};

struct Installer : Component, ISceneInstaller {
    FIELDS(Installer, canvas)
    Ref<Canvas> canvas;
    void InstallBindings(Container& container) override {
        container.Bind<Canvas>().FromInstance(*canvas);
        // Bound as IInitializable and IDisposable, so the canvas is registered when the scene
        // opens and taken out when it closes.
        container.Bind<RegisterAndUnRegisterSceneCanvas>().To<IInitializable, IDisposable>().Single(Loading);
    }
};

class CanvasStorageTest : public ContentTest {
protected:
    CanvasStorageTest() {
        Register<Installer>();
        WriteContent("templates/Canvas.json", R"({"name": "canvas", "rect": {}, "components": [{"type": "Canvas"}]})");
    }
    Canvas& MakeCanvas() { return *world.Copy(Assets::Get<SceneObject>("templates/Canvas")).Get<Canvas>(); }
    // The comma runs RegisterFrameworkTypes first, so the types are known when the storage is
    // made; both happen before the constructor's body.
    CanvasStorage& storage = (RegisterFrameworkTypes(), Make<CanvasStorage>());
};

TEST_F(CanvasStorageTest, TheFirstCanvasOfATypeStaysUntilAnyHandlerGoes) {
    EXPECT_THROW(storage.GetSceneCanvas(Loading), OutOfRange);
    Canvas &first = MakeCanvas(), &second = MakeCanvas();
    CanvasHandler one = storage.RegisterSceneCanvas(Loading, &first);
    // The type is taken already, so second is not stored, yet the caller gets a handler that can
    // end the registration of first.
    CanvasHandler two = storage.RegisterSceneCanvas(Loading, &second);
    // A type made anew with the same name finds the same canvas.
    EXPECT_EQ(&storage.GetSceneCanvas({"Loading"}), &first);

    storage.UnregisterSceneCanvas(two);
    EXPECT_THROW(storage.GetSceneCanvas(Loading), OutOfRange);
    // The new handler is dropped. two was used up above and does nothing now, while one, though it
    // came with first, still removes second.
    storage.RegisterSceneCanvas(Loading, &second);
    storage.UnregisterSceneCanvas(two);
    EXPECT_EQ(&storage.GetSceneCanvas(Loading), &second) << "a handler counts once";
    storage.UnregisterSceneCanvas(one);
    EXPECT_THROW(storage.GetSceneCanvas(Loading), OutOfRange);
}

TEST_F(CanvasStorageTest, CommonCanvasesAreThoseOfItsTemplate) {
    storage.InAppCanvas = &MakeCanvas();
    EXPECT_EQ(&storage.GetCommonCanvas(CommonCanvasType::InApp), storage.InAppCanvas.Get());
    // Only InApp was set; a canvas that is not there gives an exception, not a null reference.
    EXPECT_THROW(storage.GetCommonCanvas(CommonCanvasType::PopUp), OutOfRange);
}

TEST_F(CanvasStorageTest, ASceneRegistersItsCanvasWhileItIsOpen) {
    world.container->Bind<CanvasStorage>().FromInstance(storage);
    WriteContent("scenes/Loading.json", R"([{"name": "canvas", "rect": {}, "components": [
        {"type": "Canvas", "id": "canvas"}, {"type": "Installer", "canvas": "#canvas"}]}])");
    WriteContent("scenes/Game.json", "[]");
    SceneLoader::Load("Loading").Forget();
    Run(0.1f);
    EXPECT_EQ(storage.GetSceneCanvas(Loading).Owner().name, "canvas");
    // Loading another scene closes the first one, which takes its canvas out again.
    SceneLoader::Load("Game").Forget();
    Run(0.1f);
    EXPECT_THROW(storage.GetSceneCanvas(Loading), OutOfRange);
}

TEST_F(CanvasStorageTest, ACanvasGoesBeforeTheMainCamera) {
    auto& camera = Make<Camera>();
    camera.Owner().tag = "MainCamera";
    auto& changer = Make<CanvasRenderModeChanger>();
    // Set after the component was made, so the canvas has to be handed to the camera later, during
    // the run.
    changer.Canvas = &MakeCanvas();
    Run(0.1f);
    EXPECT_EQ(changer.Canvas->space, CanvasSpace::Camera);
    EXPECT_EQ(changer.Canvas->ShownBy(), &camera);
}

} // namespace

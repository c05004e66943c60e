#pragma once
#include "corvane/core/Container.h"
#include "corvane/ui/Canvas.h"

#include <map>
#include <set>

namespace Orvel::Template::Vizu {

enum class CommonCanvasType { PopUp, InApp };
ENUM_NAMES(CommonCanvasType, PopUp, InApp)

/// Which of a scene's canvases. Each scene declares its own.
struct SceneCanvasType {
    std::string value;
    friend bool operator==(const SceneCanvasType&, const SceneCanvasType&) = default;
};

/// One registration of a scene's canvas.
struct CanvasHandler {
    SceneCanvasType canvasType;
    int number = 0;
};

/// The canvases below which views belong: two that stay while scenes come and go, and those of the open scenes.
class CanvasStorage final : public Corvane::Component {
    FIELDS(CanvasStorage, PopUpCanvas, InAppCanvas)
public:
    Corvane::Ref<Corvane::Canvas> PopUpCanvas, InAppCanvas;

    // Both throw OutOfRange when there is no such canvas.
    Corvane::Canvas& GetCommonCanvas(CommonCanvasType byType) const;
    Corvane::Canvas& GetSceneCanvas(const SceneCanvasType& byType) const;

    /// Adds a canvas, unless there is one of this type already.
    CanvasHandler RegisterSceneCanvas(const SceneCanvasType& withType, Corvane::Ref<Corvane::Canvas> instance);
    /// Takes out the canvas of the handler's type, whoever registered it. Only the first call for a handler counts.
    void UnregisterSceneCanvas(const CanvasHandler& canvasHandler);

protected:
    void Wake() override;

private:
    std::map<std::string, Corvane::Ref<Corvane::Canvas>> sceneCanvases;
    std::set<int> handlers;
    int lastHandler = 0;
};

/// Registers a canvas as long as its scene is open. The scene's installer binds the canvas, and then this:
///
///     container.Bind<RegisterAndUnRegisterSceneCanvas>().To<IInitializable, IDisposable>().Single(canvasType);
class RegisterAndUnRegisterSceneCanvas final : public Corvane::IInitializable, public Corvane::IDisposable {
public:
    RegisterAndUnRegisterSceneCanvas(Corvane::Ref<CanvasStorage> canvasStorage, Corvane::Ref<Corvane::Canvas> canvas,
                                     const SceneCanvasType& sceneCanvasType)
        : canvasStorage(canvasStorage),
          canvas(canvas),
          canvasHandler{sceneCanvasType} {}

    void Initialize() override { canvasHandler = canvasStorage->RegisterSceneCanvas(canvasHandler.canvasType, canvas); }
    void Dispose() override {
        if (canvasStorage) canvasStorage->UnregisterSceneCanvas(canvasHandler);
    }

private:
    Corvane::Ref<CanvasStorage> canvasStorage;
    Corvane::Ref<Corvane::Canvas> canvas;
    CanvasHandler canvasHandler;
};

} // namespace Orvel::Template::Vizu

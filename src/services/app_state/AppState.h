#pragma once
#include "corvane/core/Container.h"
#include "foundation/device/ScreenUtilities.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "services/app_config/AppSettings.h"
#include "services/app_state/ILanguageState.h"

namespace Orvel::ToolKit::App {

/// What all parts of the interface share: which kinds of view are open, whether widgets listen, the screen's shape,
/// and the object that views hang on. It lives in the program's container. Main thread only.
class AppState final : public Corvane::IInitializable {
public:
    explicit AppState(Corvane::Ref<IAppSettings> settings);
    /// The one that was built last; throws while there is none.
    static AppState& instance();
    /// Lets the screen sleep as the settings say.
    void Initialize() override;

    ZomaAppUIViewMode uiViewMode() const { return viewMode; }
    /// A change is sent as AMEvents::uiViewMode.
    void SetUiViewMode(ZomaAppUIViewMode mode);
    /// Gives those of them that weren't set yet.
    ZomaAppUIViewMode AddViewFlags(ZomaAppUIViewMode flags) {
        const ZomaAppUIViewMode added = flags & ~viewMode;
        SetUiViewMode(viewMode | flags);
        return added;
    }
    void RemoveViewFlags(ZomaAppUIViewMode flags) { SetUiViewMode(viewMode & ~flags); }
    /// Whether any view is open; the dummy doesn't count.
    bool IsShowUIView() const { return Has(~ZomaAppUIViewMode::DummyView); }
    bool IsShowParentalGate() const { return Has(ZomaAppUIViewMode::ParentalGateView); }
    bool IsShowCrossPromotion() const { return Has(ZomaAppUIViewMode::CrossPromotionView); }
    bool IsShowFadingView() const { return Has(ZomaAppUIViewMode::FadingView); }
    bool IsShowDummyView() const { return Has(ZomaAppUIViewMode::DummyView); }

    bool lockWidgets = false; // they refuse touches meanwhile
    bool breakScroll = false;

    /// The object "UIContainer" below the main camera, which is made if there is none. Throws without such a camera.
    Corvane::SceneObject& UiContainer();
    Corvane::Vector3 uiContainerLocalPos{0, 0, 10}; // of one that is made

    // The screen's shape, as it was when somebody first asked after a reset.
    ZomaAppAspectRatio aspect();
    int aspectIndex();
    void ResetAspect();

    /// No view is open, nothing is locked, the shape is forgotten. Only OnReset tells of it.
    void ResetState();
    Corvane::Event<> OnReset;

    // What older code still names. Nothing sets or raises these: ILanguageState and the functions above know the truth.
    ZomaAppUILang defaultLang{}, currentLang{}, DefaultLang{};
    std::string currentLangStr;
    Corvane::Ref<Corvane::SceneObject> uIContainer;
    ZomaAppUIViewMode UIViewMode{};
    Corvane::Event<LanguageChangedEventArgs> AppLanguageChanged;
    ZomaAppPlatform platform() const { throw Corvane::NotSupported("platform is not implemented"); }
    void ApplyVisualScriptUIView() { throw Corvane::NotSupported("ApplyVisualScriptUIView is not implemented"); }
    void ResetVisualScriptUIView() {}

private:
    bool Has(ZomaAppUIViewMode any) const { return (viewMode & any) != ZomaAppUIViewMode{}; }

    Corvane::Ref<IAppSettings> settings;
    ZomaAppUIViewMode viewMode{};
    Corvane::Ref<Corvane::SceneObject> container;
    ZomaAppAspectRatio knownAspect = ZomaAppAspectRatio::AspectOthers; // which is looked up each time
    std::optional<int> knownAspectIndex;
};

} // namespace Orvel::ToolKit::App

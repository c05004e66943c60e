#pragma once
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "menus/parental_gate/IParentalGateMenu.h"
#include "menus/widgets/ButtonWidget.h"
#include "services/app_state/AppState.h"

namespace Orvel::ToolKit::StandardMenus {

/// A button that opens the information view in the interface's language, behind the gate and a fade. On an upright
/// screen the template's address gets "_P". Whatever becomes of the view or the button, the screen is uncovered again.
class InfoButton : public ButtonWidget {
    FIELDS(InfoButton, infoSettings)
public:
    class InfoButtonSettings {
        FIELDS(InfoButtonSettings, customInfoUIView, infoUIViewMode, _uriPrefabs, parentUIView, fadingOutTime,
               fadingInTime)
    public:
        using ZomaAppUILangAndStringDictionary = SerializableDictionaryBase<ZomaAppUILang, std::string>;

        bool customInfoUIView = true; // off: it only asks for the view, by AMEvents::cpCreateUIView
        ZomaAppUIViewMode infoUIViewMode = ZomaAppUIViewMode::InfoView; // set for as long as the view is there
        Corvane::Ref<Corvane::SceneObject> parentUIView;                // else the AppState's container
        float fadingOutTime = 0.5f, fadingInTime = 0.5f;

        /// The templates' addresses. An empty map gets the standard one for English and Russian.
        ZomaAppUILangAndStringDictionary& UriPrefabs();

    private:
        ZomaAppUILangAndStringDictionary _uriPrefabs;
    } infoSettings;

protected:
    void Construct(IParentalGateMenu& gate, App::ILanguageState& languages) {
        parentalGate = &gate, languageState = &languages;
    }

    void OnAction() { fade = Run(FadeToView()); }

    void DoAwake() override;
    void DoStart() override;
    bool DoBreakTouch() override;
    void DoTouch() override;

private:
    Corvane::Routine FadeToView();
    void CreateUIView(Corvane::Ref<Corvane::SceneObject> parent);

    Corvane::Injected<IParentalGateMenu> parentalGate;
    Corvane::Injected<App::ILanguageState> languageState;
    Corvane::RoutineHandle fade;
};

} // namespace Orvel::ToolKit::StandardMenus

#pragma once
#include "corvane/core/Guarded.h"
#include "corvane/input/Gestures.h"
#include "foundation/enums/ZomaAppUIView.h"
#include "menus/kit/IUIView.h"

namespace Orvel::ToolKit::App {
class AppState;
}

namespace Orvel::ToolKit::StandardMenus {

/// What the views of all menus share: while one is open its flag is in the app's view mode and gestures are off, and it
/// takes one answer. When it goes, it takes back only what it has changed itself, so a second copy that was refused
/// leaves the first one alone. A new view derives from AnsweredMenuView.
class MenuView : public Corvane::Component {
    FIELDS(MenuView, viewCanvas)
public:
    Corvane::Ref<Corvane::Canvas> viewCanvas; // none for a view of meshes

protected:
    /// Call it in Start or Wake. The message, if there is one, is sent when the view is destroyed.
    void Begin(ZomaAppUIViewMode viewFlag, const char* messageOnDestroy = nullptr);
    /// Call it before anybody hears of an answer: the object goes at the end of the frame, whatever they do. False when
    /// there has been an answer already.
    [[nodiscard]] bool TakeAnswer();
    /// The last thing that a view which has begun does.
    virtual void DoDestroy() {}

    void Update() override;
    void OnDestroy() final;

private:
    void ClaimFlag();

    Corvane::Injected<App::AppState> appState; // from Begin on
    ZomaAppUIViewMode flag{};
    const char* closeMessage = nullptr;
    std::optional<Corvane::Gestures::Hold> gesturesOff;
    bool ownsFlag = false, isAnswered = false;
};

/// A view that tells its menu's caller the answer:
///
///     void QuizUIView::Close() {
///         if (TakeAnswer()) FireClosed({.MenuType = menuType});
///     }
template<class Args> class AnsweredMenuView : public MenuView, public IUIViewDesigned<Args> {
public:
    void Initialize(MenuEvents<Args> menuEvents) override { events = std::move(menuEvents); }
    Corvane::Ref<Corvane::Canvas> GetCanvas() const override { return viewCanvas; }
    void SetDesignType(const MenuDesign& design) override { menuType = design; }

protected:
    // What the caller's callback throws is logged.
    void FireSucceed(const Args& answer) const {
        Corvane::Guarded(*this, "Succeed", [&] { events.FireSucceed(answer); });
    }
    void FireClosed(const Args& answer) const {
        Corvane::Guarded(*this, "Closed", [&] { events.FireClosed(answer); });
    }

    MenuDesign menuType;

private:
    MenuEvents<Args> events;
};

} // namespace Orvel::ToolKit::StandardMenus

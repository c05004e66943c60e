#pragma once
#include "corvane/core/Event.h"
#include "corvane/input/Input.h"
#include "corvane/math/Rect.h"
#include "media/input/InputMTMenu.h"

namespace Orvel::ToolKit::LegacyInput {

/// Turns keys and game pads into steps and presses in the active menu. InputMT has the one there is.
class MenuNavigator {
public:
    static constexpr std::string_view HorizontalAxisName = "Horizontal", VerticalAxisName = "Vertical";
    /// What a ButtonName may be besides those of Input::NamedButton: an axis that is pushed to one side.
    static constexpr std::string_view HorizontalLeftButtonName = "Horizontal:Left",
                                      HorizontalRightButtonName = "Horizontal:Right",
                                      VerticalUpButtonName = "Vertical:Up", VerticalDownButtonName = "Vertical:Down";
    /// A step that follows another within so many seconds is dropped.
    static constexpr float MinNavigationDelay = 0.05f;

    /// The pointer shall go to a button with these bounds; whether it presses, and whether it lets go.
    Corvane::Event<Corvane::Ref<Corvane::SceneObject>, Corvane::Bounds, bool, bool> OnInteraction;
    /// A step is about to leave the selection, if there is one: -1, 0 or 1 to the right, and up.
    Corvane::Event<Corvane::Ref<Corvane::SceneObject>, int, int> OnNavigation;

    /// A key that is down by now is no news.
    void Initialize();

    void AddMenu(InputMTMenu& menu);
    void RemoveMenu(InputMTMenu& menu);
    /// The active one, or null.
    InputMTMenu* FindMenu();
    /// Once a frame, also without a menu. While there is a `dragObject`, the selection stays.
    void RefreshMenu(InputMTMenu* menu, const Corvane::Ref<Corvane::SceneObject>& dragObject);

private:
    /// -1, 0 or 1 along each axis.
    struct Direction {
        int x = 0, y = 0;
        explicit operator bool() const { return x || y; }
    };
    class ButtonSearcher;

    Direction ReadAxes();
    Direction WithRepeats(const InputMTMenu& menu, Direction step);
    void NavigateMenu(InputMTMenu& menu, Corvane::Bounds totalBounds, Direction step);
    Corvane::Ref<Corvane::SceneObject> MoveSelection(InputMTMenu& menu, Corvane::Bounds totalBounds, Direction step);
    void CheckButton(const InputMTMenu& menu, InputMTButton* button, std::string_view name);
    Corvane::KeyState StateOf(std::string_view name, const InputMTButton& asker) const;

    std::vector<Corvane::Ref<InputMTMenu>> menus;
    Corvane::Ref<InputMTMenu> lastMenu;
    Direction move, previousMove; // what is held
    bool previousAnyKey = false;
    double keyRepeatPeriod = 0, lastNavigationTime = 0;
};

} // namespace Orvel::ToolKit::LegacyInput

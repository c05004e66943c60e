/*
 * Turns the axes and named buttons of each frame into a moving selection and into presses for the
 * pointer. RefreshMenu drives it: it reads the axes, thins them out to single steps and repeats,
 * measures the buttons, moves the selection and then looks for presses. The fields move and
 * previousMove link these stages, as steps, search direction and axis buttons are all derived from
 * them. Nothing here moves the pointer; the results leave through OnNavigation and OnInteraction.
 */
#include "media/input/MenuNavigator.h"

#include "corvane/core/Clock.h"
#include "foundation/device/SystemUtilitiesProxy.h"
#include "media/input/InputMTButton.h"

#include <limits>
#include <numbers>

namespace Orvel::ToolKit::LegacyInput {

using namespace Corvane;

// On a TV an axis counts only at full deflection, elsewhere from a tenth on: -0.4 gives 0 on a TV
// and -1 otherwise.
static int GetAxisSign(std::string_view axis) {
    const float value = Input::Axis(axis), threshold = SystemUtilitiesProxy::IsTV() ? 1 : 0.1f;
    if (std::abs(value) < threshold) return 0;
    return value < 0 ? -1 : 1;
}

// On a TV this is true only in the frame of a press, so RefreshMenu sees one change at the press
// and another right after it. Elsewhere it changes when the first key goes down and when the last
// is let go.
static bool IsAnyKey() { return SystemUtilitiesProxy::IsTV() ? Input::AnyKey().wentDown : Input::AnyKey().isHeld; }

static InputMTButton* ButtonOn(const Ref<SceneObject>& object) {
    return object ? object->Get<InputMTButton>() : nullptr;
}

/// Measured now: a finger or a transition may have selected a button that the menu doesn't measure.
static Bounds ScreenBounds(const Ref<SceneObject>& object) {
    InputMTButton* button = ButtonOn(object);
    if (!button) return InputMTButton::CalcBounds(object);
    button->CalcBounds();
    return button->bounds;
}

/// Finds the button that is nearest in the direction that is held; lying aside counts as more distance.
class MenuNavigator::ButtonSearcher {
public:
    // The search runs along what is held, while connections are checked against the step. If right
    // is held and up is added, `direction` is about (0.71, 0.71) but `step` is (0, 1). Without a
    // selection it starts from the centre of the whole menu.
    ButtonSearcher(const InputMTMenu& menu, Bounds totalBounds, Direction move, Direction step)
        : menu(menu),
          step(step),
          menuSize(totalBounds.Size()),
          origin((menu.Selected ? ScreenBounds(menu.Selected) : totalBounds).center),
          direction(Normalized({float(move.x), float(move.y)})) {}

    /// A menu that loops is searched as if it lay beside itself, too.
    void Search(const InputMTButton& button) {
        if (!IsCandidate(button)) return;
        // Looping along one axis gives three places for each button, along both nine. In a menu
        // 300 wide, going right from x = 250, a button at 50 is also tried at 350 and so lies 100
        // ahead.
        const int flipX = menu.LoopX, flipY = menu.LoopY;
        for (int row = -flipY; row <= flipY; ++row)
            for (int column = -flipX; column <= flipX; ++column)
                Consider(button, Vector2(button.bounds.center) + menuSize * Vector2{float(column), float(row)});
    }

    Ref<SceneObject> FoundObject;

private:
    bool IsCandidate(const InputMTButton& button) const {
        // Unmeasured bounds would give a meaningless distance. Below, both ends must allow the
        // connection, unless nothing with a button is selected.
        if (!button.Selectable || !button.bounds_initialized() || menu.Selected == &button.Owner()) return false;
        const InputMTButton* selected = ButtonOn(menu.Selected);
        return button.CanConnect(menu.Selected, step.x, step.y) &&
               (!selected || selected->CanConnect(&button.Owner(), step.x, step.y));
    }
    void Consider(const InputMTButton& button, Vector2 position) {
        constexpr float degrees = 180 / std::numbers::pi_v<float>;
        const Vector2 way = position - origin;
        // For direction (1, 0) and way (30, 40), `along` is 30, `off` is 40 and the cost 50 + 40 =
        // 90, at an angle of about 53 degrees. A button straight ahead at 80 costs 80 and wins. On
        // equal cost the one found first stays.
        const float along = Dot(way, direction), off = Length(way - direction * along), cost = Length(way) + off;
        if (along <= 0 || std::atan2(off, along) * degrees > menu.AngleLimit || cost >= bestCost) return;
        bestCost = cost;
        FoundObject = &button.Owner();
    }

    const InputMTMenu& menu;
    const Direction step;
    const Vector2 menuSize, origin, direction;
    float bestCost = std::numeric_limits<float>::infinity();
};

void MenuNavigator::Initialize() { previousAnyKey = IsAnyKey(); }

void MenuNavigator::AddMenu(InputMTMenu& menu) {
    Input::gamePads = true;
    if (std::ranges::count(menus, Ref(&menu)) == 0) menus.push_back(&menu);
}

void MenuNavigator::RemoveMenu(InputMTMenu& menu) { std::erase(menus, Ref(&menu)); }

InputMTMenu* MenuNavigator::FindMenu() {
    // The loop below dereferences each entry, so empty references must go first. Among equal
    // priorities the menu added last wins: of 1, 5 and 5 it is the third.
    std::erase(menus, Ref<InputMTMenu>());
    InputMTMenu* highest = nullptr;
    for (const Ref<InputMTMenu>& menu : menus)
        if (!highest || menu->Priority >= highest->Priority) highest = menu.Get();
    return highest;
}

void MenuNavigator::RefreshMenu(InputMTMenu* menu, const Ref<SceneObject>& dragObject) {
    // Axes and keys are read before the return for a missing menu. Otherwise a key held since
    // before a menu opened would look new to it.
    Direction step = ReadAxes();
    const bool anyKey = IsAnyKey(), hasKeyChanged = std::exchange(previousAnyKey, anyKey) != anyKey;
    const bool hasMenuChanged = std::exchange(lastMenu, menu) != menu;
    if (!menu) return;
    if (hasMenuChanged) menu->OnActivation();
    step = WithRepeats(*menu, step);
    // Buttons are measured only in frames that bring a key change or a step.
    if (!hasKeyChanged && !step) return;

    std::optional<Bounds> totalBounds;
    // Buttons that can't be selected answer to their own ButtonName alone, so they get no usual
    // name. If no button is selectable, `totalBounds` stays empty and no step is made.
    menu->Process([&](InputMTButton& button) {
        button.Selectable ? button.UpdateBounds(totalBounds) : CheckButton(*menu, &button, {});
    });
    // The step comes before the press, so that a press in the same frame goes to the new
    // selection.
    if (step && totalBounds && !dragObject) NavigateMenu(*menu, *totalBounds, step);
    CheckButton(*menu, ButtonOn(menu->Selected), menu->ButtonName);
}

/// Gives what is new in this frame.
MenuNavigator::Direction MenuNavigator::ReadAxes() {
    previousMove = std::exchange(move, {GetAxisSign(HorizontalAxisName), GetAxisSign(VerticalAxisName)});
    // An axis is new when its sign differs from the last frame's: from (1, 0) to (1, 1) the step
    // is (0, 1). Letting go gives 0, which is no step.
    return {move.x != previousMove.x ? move.x : 0, move.y != previousMove.y ? move.y : 0};
}

MenuNavigator::Direction MenuNavigator::WithRepeats(const InputMTMenu& menu, Direction step) {
    const double now = Time().unscaled + Time().stalled;
    const float repeatTime = std::max(menu.RepeatTime, MinNavigationDelay);
    if (!move) {
        // Letting go of both axes brings back the long first wait. With RepeatDelay 0.5 and
        // RepeatTime 0.1, a held key steps at once, again after 0.5 seconds and then about every
        // 0.1.
        keyRepeatPeriod = std::max(menu.RepeatDelay, repeatTime);
        return {};
    }
    if (step && now - lastNavigationTime > MinNavigationDelay) {
        lastNavigationTime = now;
        return step;
    }
    if (menu.RepeatTime <= 0 || now - lastNavigationTime <= keyRepeatPeriod) return {};
    keyRepeatPeriod = repeatTime;
    lastNavigationTime = now;
    // A repeat uses everything that is held, so a held diagonal repeats as a diagonal.
    return move;
}

void MenuNavigator::NavigateMenu(InputMTMenu& menu, Bounds totalBounds, Direction step) {
    // `previous` is read after MoveSelection, which may itself have put FistItem into Selected.
    const Ref<SceneObject> target = MoveSelection(menu, totalBounds, step), previous = menu.Selected;
    OnNavigation(previous, step.x, step.y);
    if (target && menu.Selected == previous) menu.Selected = target; // else a listener has chosen
    if (!menu.EmulateMouse || !menu.Selected) return;
    const InputMTButton* button = ButtonOn(menu.Selected);
    const bool reacts = button && button->ReactToSelection;
    OnInteraction(menu.Selected, ScreenBounds(menu.Selected), reacts, reacts);
}

Ref<SceneObject> MenuNavigator::MoveSelection(InputMTMenu& menu, Bounds totalBounds, Direction step) {
    if (menu.FistItem && !menu.Selected) {
        // The first step lands on FistItem itself. With FirstImplicit it counts as selected
        // already, and the step goes on from it.
        if (!menu.FirstImplicit) return menu.FistItem;
        menu.Selected = menu.FistItem;
    }
    // An authored transition goes before the search; one to an inactive object is passed over.
    if (const InputMTButton* button = ButtonOn(menu.Selected))
        if (Ref<SceneObject> target = button->GetTransition(step.x, step.y); target && target->IsActive())
            return target;
    ButtonSearcher searcher(menu, totalBounds, move, step);
    menu.Process([&](InputMTButton& button) { searcher.Search(button); });
    return searcher.FoundObject;
}

void MenuNavigator::CheckButton(const InputMTMenu& menu, InputMTButton* button, std::string_view name) {
    if (!button || !menu.EmulateMouse) return;
    // A button that ignores the menu's name is asked for the empty one, which never reaches the
    // engine.
    const KeyState usual = StateOf(button->ReactToDefault ? name : "", *button),
                   own = StateOf(button->ButtonName, *button);
    SceneObject* object = &button->Owner();
    if (usual.wentDown || own.wentDown) OnInteraction(object, ScreenBounds(object), true, false);
    if (usual.wentUp || own.wentUp) OnInteraction(object, ScreenBounds(object), false, true);
}

KeyState MenuNavigator::StateOf(std::string_view name, const InputMTButton& asker) const {
    auto change = [](bool was, bool is) {
        return KeyState{.isHeld = is, .wentDown = is && !was, .wentUp = was && !is};
    };
    // The four axis names are served from the signs read in this frame. If x goes from -1 to 1,
    // left goes up and right goes down at once.
    if (name == HorizontalLeftButtonName) return change(previousMove.x < 0, move.x < 0);
    if (name == HorizontalRightButtonName) return change(previousMove.x > 0, move.x > 0);
    if (name == VerticalDownButtonName) return change(previousMove.y < 0, move.y < 0);
    if (name == VerticalUpButtonName) return change(previousMove.y > 0, move.y > 0);
    KeyState state;
    if (!name.empty()) Guarded(asker, "ButtonName", [&] { state = Input::NamedButton(name); });
    return state;
}

} // namespace Orvel::ToolKit::LegacyInput

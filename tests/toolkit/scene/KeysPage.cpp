#include "corvane/system/Messenger.h"
#include "corvane/text/TextRenderer.h"
#include "media/input/ButtonToggleReaction.h"
#include "media/input/InputMT.h"
#include "toolkit/scene/Toolkit.h"

using namespace Corvane;
using namespace Orvel::ToolKit::LegacyInput;

namespace {

/// Two rows of buttons for arrow keys and game pads; the last one opens a menu above them.
class KeysPage final : public Component {
    FIELDS(KeysPage)
protected:
    void Start() override {
        Messenger::Add(InputMT::HighlightChangeName, this, &KeysPage::OnHighlightChange);
        Toolkit::Tell("Arrow keys and Return, or a game pad");
    }

private:
    void OnHighlightChange(Ref<SceneObject>, Ref<SceneObject> now) {
        if (now) Toolkit::Tell("at " + now->name);
    }
};

class KeysButton final : public Component {
    FIELDS(KeysButton, switches, OnMouseUpAsButtonMT)
public:
    Ref<SceneObject> switches; // on or off, with each click

protected:
    void Wake() override { Owner().GetInChildren<TextRenderer>()->SetText(Owner().name); }

private:
    void OnMouseUpAsButtonMT() {
        Toolkit::Tell(Owner().name + (Owner().Get<ButtonToggleReaction>()->isOn ? " on" : " off"));
        if (switches) switches->SetActive(!switches->IsSwitchedOn());
    }
};

Toolkit::PageTypes<KeysPage, KeysButton> types;

} // namespace

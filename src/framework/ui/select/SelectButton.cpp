#include "framework/ui/select/SelectButton.h"

#include "framework/ui/select/SelectButtonGroup.h"

namespace Orvel::Template::Vizu {

using namespace Corvane;

static Task<> Play(const Ref<ClickEffect>& effect) { return effect ? effect->Execute() : Task<>(); }

Task<> SelectButton::Select() {
    TaskSource<> turn; // ends with this function at the latest, however that ends
    co_await SelectButtonGroup->QueueUp(turn.Get()).Settled();
    if (IsAlive()) co_await SelectButtonGroup->OnButtonSelected(this);
    if (!IsAlive()) co_return; // its view went away meanwhile
    OnSelect.RaiseUnguarded(*this);
    const Task<> effect = Play(SelectEffect);
    turn.TrySet(); // only now, or the next change could unselect it first
    co_await effect;
}

Task<> SelectButton::Unselect() {
    co_await SelectButtonGroup->OnButtonUnSelected(this);
    if (!IsAlive()) co_return;
    OnUnSelect.RaiseUnguarded(*this);
    co_await Play(UnselectEffect);
}

} // namespace Orvel::Template::Vizu

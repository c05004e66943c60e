/*
 * Registers the component types for views, buttons and click effects with the engine. The two view
 * factories aren't among them, since they are plain classes and not components.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/views/BounceEffect.h"
#include "game/views/FakeParent.h"
#include "game/views/SelectorEffect.h"
#include "game/views/SimpleView.h"
#include "game/views/SliderProgressingComponent.h"
#include "game/views/UIButtonBase.h"

namespace Orvel::Yumbalo {

void RegisterViewTypes() {
    Corvane::Register<BounceEffect, ColorBounceEffect, SelectorEffect, FakeParent, SimpleView, UIButtonBase>();
    Corvane::Register<SliderProgressingComponent>();
}

} // namespace Orvel::Yumbalo

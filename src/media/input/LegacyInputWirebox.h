#pragma once
#include "corvane/core/Container.h"
#include "corvane/input/Input.h"
#include "media/input/InputMT.h"

namespace Orvel::ToolKit::LegacyInput {

/// Makes the pointer, and lets all fingers count.
struct InputInitializer final : Corvane::IInitializable {
    void Initialize() override {
        InputMT::Instance();
        Corvane::Input::multiTouch = true;
    }
};

struct LegacyInputWirebox {
    Corvane::Container& container;

    /// The pointer runs from the container's start on.
    LegacyInputWirebox& BindLegacyInputInstaller() {
        container.Bind<InputInitializer>().To<Corvane::IInitializable>().NonLazy();
        return *this;
    }
};
inline LegacyInputWirebox DiLegacyInput(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::LegacyInput

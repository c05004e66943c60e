#pragma once
#include "framework/campaign/ShowUnit.h"
#include "framework/ui/ViewHandle.h"

namespace Orvel::Template::Vizu {

/// Builds the views of one type of unit.
class IShowUnitFactory {
public:
    virtual ~IShowUnitFactory() = default;
    virtual ShowUnitType Type() const = 0;
    /// A view that nobody sees yet, since others may come before it. It may take its time, and it may fail.
    virtual Corvane::Task<ViewHandle> Create(ShowUnit unit) = 0;
};

} // namespace Orvel::Template::Vizu

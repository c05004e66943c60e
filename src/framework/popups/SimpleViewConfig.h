#pragma once
#include "corvane/core/Fields.h"
#include "framework/ui/ViewType.h"

namespace Orvel::Template::Vizu {

/// The settings of a view that has nothing to set.
struct SimpleViewConfig {
    FIELDS(SimpleViewConfig, ViewName)
    ViewType ViewName;

    std::string ToString() const { return "ViewName " + ViewName.value; }
};

} // namespace Orvel::Template::Vizu

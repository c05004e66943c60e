#include "foundation/services/SamplesWireboxExtension.h"

using namespace Corvane;

namespace Orvel::ToolKit {

void CleanAllBindings(Container& container) {
    const std::vector<BindingInfo> bindings = container.Bindings();
    for (const BindingInfo& asked : bindings) {
        std::string_view space = ModuleOf(asked.contract->fullName);
        if (space.empty() || space.starts_with(ModuleOf(FullNameOf<Container>()))) continue;
        for (const BindingInfo& binding : bindings)
            if (binding.type == asked.contract && binding.contract != binding.type) container.Unbind(binding);
    }
}

} // namespace Orvel::ToolKit

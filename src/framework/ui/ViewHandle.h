#pragma once
#include "corvane/core/Arguments.h"
#include "framework/ui/IView.h"

namespace Orvel::Template::Vizu {

/// A view of either kind on its way to who shows it: a component, which lives in its scene and may be destroyed there,
/// or a plain object, which lives as long as a handle does.
class ViewHandle : public Corvane::Link<IView> {
public:
    ViewHandle(IView& component) : Link(&component) {}
    ViewHandle(Corvane::Ref<IView> component) : Link(&*component) {}
    template<std::derived_from<IView> T> ViewHandle(std::shared_ptr<T> plain)
        : Link(plain.get()),
          kept(std::move(plain)) {}

private:
    std::shared_ptr<IView> kept;
};

} // namespace Orvel::Template::Vizu

#pragma once
#include "corvane/core/Container.h"
#include "corvane/scene/World.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::StandardMenus {

/// For a component that may have been copied without a container. When it wakes:
///
///     WarnDiResolve::For(*this, parentalGate);
struct WarnDiResolve {
    /// The service that was injected. If none was, that is a warning, and `service` gets the one of the program's
    /// container; throws when that has none either.
    template<class T> static T& For(const Corvane::Component& source, Corvane::Injected<T>& service) {
        if (service) return *service;
        LogFactory::CreateFor<WarnDiResolve>().Warning(
            "{0} was not built through the container, so {1} is resolved from the application-wide one", source.Title(),
            Corvane::NameOf<T>());
        service = &Corvane::world->container->Resolve<T>();
        return *service;
    }
};

} // namespace Orvel::ToolKit::StandardMenus

#pragma once
#include "corvane/core/Container.h"

namespace Orvel::ToolKit::Storage {

/// Sets up the maker's storage in a container:
///
///     DiStorageServices(container).BindAllServices();
class StorageServicesInject {
public:
    explicit StorageServicesInject(Corvane::Container& container) : container(container) {}

    StorageServicesInject& BindAllServices();

    /// It needs the factory of options and the brand.
    StorageServicesInject& BindObjectStorageAccountProvider();
    StorageServicesInject& BindFileLoader();
    /// It needs the remote configuration, and the settings of app, project and sound bundles.
    StorageServicesInject& BindAudioLoader();
    /// Keeps the storage's own notes out of the log.
    StorageServicesInject& BindLogFilter();
    /// Loads them now.
    StorageServicesInject& BindAudioBundleSettings();

    /// Not among all services: fills FileLoader and AudioLoader when the container starts.
    StorageServicesInject& BindOutdatedSystem();

private:
    Corvane::Container& container;
};

inline StorageServicesInject DiStorageServices(Corvane::Container& container) {
    return StorageServicesInject(container);
}

} // namespace Orvel::ToolKit::Storage

#include "storage/StorageServicesInject.h"

#include "services/logging/LoggerInject.h"
#include "storage/Debug.h"
#include "storage/IFileLoader.h"
#include "storage/objects/ObjectStorageAccountProviderImpl.h"

namespace Orvel::ToolKit::Storage {

StorageServicesInject& StorageServicesInject::BindAllServices() {
    return BindObjectStorageAccountProvider().BindFileLoader().BindLogFilter();
}

StorageServicesInject& StorageServicesInject::BindObjectStorageAccountProvider() {
    container.Bind<ObjectStorageAccountProviderImpl>().To<IObjectStorageAccountProvider>();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindFileLoader() {
    container.Bind<IFileLoader>();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindLogFilter() {
    DiLogger(container).BindFilter<FileStorageLogFiler>();
    return *this;
}

} // namespace Orvel::ToolKit::Storage

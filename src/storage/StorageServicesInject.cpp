/*
 * Binds the storage classes to the interfaces that other code asks for. Each step adds its
 * bindings and returns the same object, so steps can be chained or called alone.
 * BindOutdatedSystem adds an object that, once initialised, hands the loaders to the free
 * functions of FileLoader and AudioLoader.
 */
#include "storage/StorageServicesInject.h"

#include "services/logging/LoggerInject.h"
#include "storage/Debug.h"
#include "storage/FileLoader.h"
#include "storage/audio/AudioLoader.h"
#include "storage/objects/ObjectStorageAccountProviderImpl.h"

namespace Orvel::ToolKit::Storage {

namespace {
struct OutdatedSystemInstaller final : Corvane::IInitializable {
    // Asking for both loaders here makes the container supply them before Initialize runs.
    OutdatedSystemInstaller(IFileLoader& fileLoader, AudioLoaderImpl& audioLoader)
        : fileLoader(fileLoader),
          audioLoader(audioLoader) {}
    void Initialize() override {
        FileLoader::Initialize(fileLoader);
        AudioLoader::Initialize(audioLoader);
    }

    IFileLoader& fileLoader;
    AudioLoaderImpl& audioLoader;
};
} // namespace

// The log filter is among these, so the notes written by FileLoader's functions don't reach the
// log.
StorageServicesInject& StorageServicesInject::BindAllServices() {
    return BindObjectStorageAccountProvider()
        .BindFileLoader()
        .BindAudioLoader()
        .BindLogFilter()
        .BindAudioBundleSettings();
}

StorageServicesInject& StorageServicesInject::BindObjectStorageAccountProvider() {
    container.Bind<ObjectStorageAccountProviderImpl>().To<IObjectStorageAccountProvider>();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindFileLoader() {
    container.Bind<IFileLoader>();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindAudioLoader() {
    // ToSelf is needed besides the interfaces because OutdatedSystemInstaller asks for
    // AudioLoaderImpl itself.
    container.Bind<AudioLoaderImpl>().To<IAudioLoader, IServiceLoader>().ToSelf();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindLogFilter() {
    DiLogger(container).BindFilter<FileStorageLogFiler>();
    return *this;
}

StorageServicesInject& StorageServicesInject::BindAudioBundleSettings() {
    container.Bind<AudioVersionsEditor>().FromInstance(AudioVersionsEditorFactory{&App::PrjSettings::Load()}.Create());
    return *this;
}

StorageServicesInject& StorageServicesInject::BindOutdatedSystem() {
    // NonLazy because nobody asks for the installer: it exists for its Initialize alone.
    container.Bind<OutdatedSystemInstaller>().To<Corvane::IInitializable>().NonLazy();
    return *this;
}

} // namespace Orvel::ToolKit::Storage

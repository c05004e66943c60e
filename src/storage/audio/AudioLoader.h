#pragma once
#include "storage/audio/AudioLoaderImpl.h"

/// The loader of sound bundles for code that has no container. Before Initialize each call throws NullReference.
namespace Orvel::ToolKit::Storage::AudioLoader {

/// Nobody calls the functions below after it has gone.
void Initialize(AudioLoaderImpl& loader);

bool IsInitialized();
bool IsUpdated();
std::shared_ptr<DownloadingProgress> GetAssetBundle(const std::string& bundleName, int attempts, float attemptsDelay);

} // namespace Orvel::ToolKit::Storage::AudioLoader

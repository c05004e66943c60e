/*
 * Forwards free calls to the loader that Initialize put into a slot kept per world.
 */
#include "storage/audio/AudioLoader.h"

#include "corvane/core/PerWorld.h"

namespace Orvel::ToolKit::Storage::AudioLoader {

// The slot holds an Injected pointer, not a bare one, so that using it before Initialize throws
// instead of reading through null.
static Corvane::Injected<AudioLoaderImpl>& Loader() { return Corvane::PerWorld<Corvane::Injected<AudioLoaderImpl>>(); }

void Initialize(AudioLoaderImpl& loader) { Loader() = &loader; }

bool IsInitialized() { return Loader()->IsInitialized(); }
bool IsUpdated() { return Loader()->IsUpdated(); }

std::shared_ptr<DownloadingProgress> GetAssetBundle(const std::string& bundleName, int attempts, float attemptsDelay) {
    return Loader()->LoadAssetBundle(bundleName, attempts, attemptsDelay);
}

} // namespace Orvel::ToolKit::Storage::AudioLoader

#pragma once
#include "storage/downloads/DownloadingProgress.h"

namespace Orvel::ToolKit::Storage {

/// Sound bundles from the maker's storage, in the version that suits this app. Main thread only.
class IAudioLoader {
public:
    virtual ~IAudioLoader() = default;

    /// Done at once for one that is loaded. Else there is one download of a bundle's version in a launch, which all
    /// get who ask, even after it has failed. Null, with an error line, when no version suits.
    virtual std::shared_ptr<DownloadingProgress> LoadAssetBundle(const std::string& bundleName, int attempts,
                                                                 float attemptsDelay) = 0;
};

} // namespace Orvel::ToolKit::Storage

#pragma once
#include "corvane/assets/Asset.h"

namespace Corvane {

/// An asset that the program makes for itself. It goes with this, and references to it are destroyed ones then.
template<class T> class OwnAsset {
public:
    OwnAsset() = default;
    OwnAsset(const OwnAsset&) = delete;
    ~OwnAsset() {
        T* dying = asset.Get();
        if (!dying) return;
        dying->Kill();
        dying->End();
    }

    /// Makes it when there is none yet, or somebody has destroyed it.
    T& Get() {
        if (!asset) asset = Build<T>();
        return *asset;
    }

private:
    Ref<T> asset;
};

} // namespace Corvane

#pragma once
#include "corvane/core/Object.h"

namespace Corvane {
class AssetBundle;
}

namespace Orvel::ToolKit::CrossPromotion {

/// How the download of a promo bundle went: it has a bundle or an error.
struct PromoBundleLoadEventArgs {
    std::string BundleName;       // as it was asked for
    std::string ActualBundleName; // the same, or the name of the file that the cache had under an alias
    std::string Storage;          // a label of CrossStorageUtils; empty for what came from the cache
    int Attempt = 0;
    std::string DownloadSpeed{}; // empty unless it came from the server
    Corvane::Ref<Corvane::AssetBundle> Bundle{};
    std::string Error{};
};

} // namespace Orvel::ToolKit::CrossPromotion

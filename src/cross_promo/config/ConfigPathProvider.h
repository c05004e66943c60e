#pragma once
#include <string>
#include <string_view>

namespace Orvel::ToolKit::CrossPromotion {

/// The names of one of the four promotion files.
struct ConfigPathProvider {
    std::string_view configTag;
    int revision = 0; // of its format

    /// "google-crosspromostate-3"
    std::string AssetName() const;
    std::string ResourcePath() const { return "svc-cross-promotion/" + AssetName(); }
    /// Where the storage has one version of it: in the folder of an app, or for an empty tag in none.
    std::string BuildRemoteABUri(int version, const std::string& appTag) const;
};

} // namespace Orvel::ToolKit::CrossPromotion

#pragma once
#include "corvane/assets/AssetSource.h"
#include "corvane/bundles/BundleLimits.h"

#include <cstdint>
#include <map>
#include <string_view>

namespace Corvane {

inline constexpr char BundleSuffix[] = ".bundle";

class BundleFile;
using BundleFilePtr = std::shared_ptr<const BundleFile>;

/// The parts of a bundle, unpacked in memory and checked: plain data for any thread, of which `AssetBundle` makes
/// objects. A bundle is a ZIP file whose parts have the forms of the program's own content, under names of their own:
///
///     otter.json, clips/intro.json    templates, clips, scripts: at the addresses "otter" and "clips/intro"
///     art/atlas.json, art/icon.png    pictures, as `tools/art` packs them
///     sound/hello.wav                 the sound "hello"
///
/// `cmake/bundles.cmake` tells how the build makes one of a folder.
class BundleFile final : public AssetSource {
public:
    /// Throws an Error that says why these bytes are no bundle. A `crc` other than 0 has to be their CRC-32. It takes
    /// its time: call it on another thread than the main one.
    static BundleFilePtr Open(std::string_view bytes, std::uint32_t crc = 0);

    bool Has(const std::string& name) const override { return parts.contains(name); }
    std::string Read(const std::string& name) const override;
    bool IsForeign() const override { return true; }

private:
    BundleFile() = default;

    std::map<std::string, std::string> parts;
};

} // namespace Corvane

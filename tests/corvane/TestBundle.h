#pragma once
#include "corvane/bundles/AssetBundle.h"
#include "corvane/math/Color.h"

/// Small bundles for tests. They have the parts that BundleFile.h tells:
///
///     std::string bytes = Pack(WithPicture({{"otter.json", R"({"name": "otter", "components": [...]})"}}, "body"));
namespace TestBundle {

using Parts = std::map<std::string, std::string>;

/// The bytes of the file, as a server would send them. Nothing is checked.
std::string Pack(const Parts& parts);
/// The same as a loaded bundle, without server and cache.
Corvane::AssetBundle& Make(const Parts& parts, std::string name = "test");

/// Adds a square sprite of one colour, on a page of its own, so many units wide.
Parts WithPicture(Parts parts, const std::string& name, Corvane::Color32 color = {255, 0, 0, 255}, float units = 1);
/// Adds a sound of so many samples at 8,000 a second.
Parts WithSound(Parts parts, const std::string& name, int samples = 800);

} // namespace TestBundle

#pragma once
#include "corvane/assets/AssetSource.h"

#include <functional>

namespace Corvane {

class Asset;

/// The second half of a loader, on the main thread: makes the object from the plain data that it holds, and hands it
/// over. It is called once at most. Null when there is none of that address.
using AssetMaker = std::function<Asset*()>;

/// The first half, on any thread: reads and decodes, and touches no object. Empty when there is none of that address;
/// both halves throw for one that is damaged.
using AssetLoader = AssetMaker (*)(const SourcePtr& source, const std::string& address);

} // namespace Corvane

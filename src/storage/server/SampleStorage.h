#pragma once
#include "storage/server/StorageServer.h"

namespace Orvel::ToolKit::Storage {

/// Lets this world's game find the invented games of the folder that the build makes of samples/: their lists lie over
/// the shipped ones, a server has all the rest, and remote configuration announces it. Call it before the services are
/// built; all of it ends with the world. Throws an Error when the folder can't be read or the server finds no port.
StorageServer& ServeSamples(const std::filesystem::path& folder);

} // namespace Orvel::ToolKit::Storage

#pragma once
#include "corvane/bundles/BundleFile.h"
#include "corvane/bundles/Hash128.h"

#include <filesystem>
#include <vector>

namespace Corvane {

/// Names an entry of the cache.
struct CachedAssetBundle {
    std::string name;
    Hash128 hash;

    /// The entry of what is fetched from an address: its name is the last part of that, without the suffix.
    static CachedAssetBundle At(std::string_view address, Hash128 hash);
    /// "NAME/HASH".
    std::string ToText() const { return name + '/' + hash.ToText(); }
};

/// Downloaded bundles in the data folder: a folder for each name, and in it a file for each hash. Names come from
/// downloaded lists, so all but letters, digits, ".", "_" and "-" is encoded ("%2F"), and "", "." and ".." are refused.
/// Any thread may call it.
namespace BundleCache {

/// It needn't exist yet. Empty when the program keeps no files; then nothing is cached.
std::filesystem::path Folder();

/// The hashes under which a name is kept, sorted. Asking is no use of them.
std::vector<Hash128> Versions(const std::string& name);
bool Has(const CachedAssetBundle& entry);

// These three take their time: call them on another thread than the main one.

/// Null when it isn't kept. One that can't be read any more, or hasn't this CRC, is deleted, and null too.
BundleFilePtr Read(const CachedAssetBundle& entry, std::uint32_t crc = 0);
/// Opens downloaded bytes and keeps them. Throws as BundleFile::Open does, and then what was stored stays. When only
/// the keeping fails, that is a warning in the log.
BundleFilePtr Store(const CachedAssetBundle& entry, std::string_view bytes, std::uint32_t crc = 0);

/// For one that has turned out to be damaged: the next request fetches it anew.
void Remove(const CachedAssetBundle& entry);

/// An entry that was neither read nor stored for so many seconds is gone; at first that is 90 days.
double ExpiryDelay();
void SetExpiryDelay(double seconds);

} // namespace BundleCache

} // namespace Corvane

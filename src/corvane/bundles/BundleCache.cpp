/*
 * Each entry is a file at name/hash below the cache folder, and its date is its only record of
 * use: Read and Store renew it, and Freshness compares it with the expiry delay. Writing and
 * deleting take filesLock, while reading takes no lock and treats a file that vanishes meanwhile
 * like a damaged one. Store takes expiryLock while it has filesLock, so nothing may take them the
 * other way round.
 */
#include "corvane/bundles/BundleCache.h"

#include "corvane/core/Log.h"
#include "corvane/core/MainThread.h"
#include "corvane/core/PerWorld.h"
#include "corvane/platform/Files.h"
#include "corvane/system/DateTime.h"
#include "corvane/system/Device.h"

#include <algorithm>
#include <chrono>
#include <mutex>

namespace Corvane {

namespace fs = std::filesystem;

CachedAssetBundle CachedAssetBundle::At(std::string_view address, Hash128 hash) {
    // The query is cut off first, as it may contain a slash: "a/otter?v=1/2" becomes "a/otter",
    // then "otter". Without any slash rfind gives npos, and adding 1 makes that 0, so the whole
    // stays.
    std::string_view name = address.substr(0, address.find_first_of("?#"));
    name.remove_prefix(name.rfind('/') + 1);
    if (name.ends_with(BundleSuffix)) name.remove_suffix(std::string_view(BundleSuffix).size());
    return {std::string(name), hash};
}

namespace {

struct Expiry {
    double seconds = 90 * 24 * 3600;
};
std::mutex expiryLock;
std::mutex filesLock; // of those who write or delete: nobody takes away a folder that another is filling

/// An entry's last use is the date of its file, by the world's clock.
fs::file_time_type Now() {
    // The limit is about 253 years after 1970; a clock set before 1970 counts as 0.
    constexpr double latest = 8e9; // a file's date can't be just any
    const double seconds = std::clamp(DateTime::UtcNow().SecondsSince(DateTime::FromUnix(0)), 0.0, latest);
    const auto sinceUnix = std::chrono::seconds(std::int64_t(seconds));
    return std::chrono::file_clock::from_sys(std::chrono::sys_seconds(sinceUnix));
}

/// What counts as expired at one moment.
struct Freshness {
    fs::file_time_type now = Now();
    double delay = BundleCache::ExpiryDelay();

    bool IsKept(const fs::path& file) const {
        using Seconds = std::chrono::duration<double>;
        std::error_code error;
        // Whatever isn't a file named by a hash counts as not kept, so a sweep deletes it.
        if (!fs::is_regular_file(file, error) || !Hash128::Parse(file.filename().native())) return false;
        const fs::file_time_type used = fs::last_write_time(file, error);
        // Both dates become doubles before the subtraction, so dates far apart can't overflow an
        // integer. An age equal to the delay has expired; a date in the future has not.
        return !error && (Seconds(now.time_since_epoch()) - Seconds(used.time_since_epoch())).count() < delay;
    }
};

std::string Encoded(const std::string& name) {
    std::string encoded;
    // The bytes are unsigned, or one above 127 could give a negative index. "/" is 0x2F and
    // becomes "%2F"; "%" becomes "%25", so two names can't have the same encoding.
    for (const unsigned char c : name) {
        const bool isPlain = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z') || (c >= '0' && c <= '9') || c == '.' ||
                             c == '_' || c == '-';
        constexpr char digits[] = "0123456789ABCDEF";
        encoded += isPlain ? std::string{char(c)} : std::string{'%', digits[c >> 4], digits[c & 15]};
    }
    return encoded;
}

/// Empty where nothing can be kept, and so is the file below.
fs::path FolderOf(const std::string& name) {
    const fs::path cache = BundleCache::Folder();
    // Dots pass through Encoded unchanged, so ".." would lead out of the cache if it weren't
    // refused here.
    return cache.empty() || name.empty() || name == "." || name == ".." ? fs::path() : cache / Encoded(name);
}
fs::path FileOf(const CachedAssetBundle& entry) {
    const fs::path folder = FolderOf(entry.name);
    // An empty folder joined with the hash would be a path in the working directory.
    return folder.empty() ? folder : folder / entry.hash.ToText();
}

/// None of a folder that can't be read.
std::vector<fs::path> EntriesOf(const fs::path& folder) {
    // The paths are collected first, so callers can delete them without disturbing the iteration.
    std::vector<fs::path> entries;
    std::error_code error;
    for (fs::directory_iterator at(folder, error), end; !error && at != end; at.increment(error))
        entries.push_back(at->path());
    return entries;
}

/// With the last entry of a name its folder goes.
void Delete(const fs::path& file) {
    std::error_code ignored; // it is tried again the next time
    fs::remove_all(file, ignored);
    // This removes only an empty folder; while other hashes are in it, it fails and the folder
    // stays.
    fs::remove(file.parent_path(), ignored);
}

/// Also what a crash has left of an entry that was being written.
void DeleteExpired(const fs::path& cache, const Freshness& freshness) {
    std::error_code ignored;
    for (const fs::path& folder : EntriesOf(cache))
        if (!fs::is_symlink(folder, ignored))
            for (const fs::path& file : EntriesOf(folder))
                if (!freshness.IsKept(file)) Delete(file);
}

void NoteUse(const fs::path& file) {
    std::error_code ignored; // at worst it is fetched once more
    fs::last_write_time(file, Now(), ignored);
}

} // namespace

fs::path BundleCache::Folder() {
    const fs::path& data = ThisDevice().dataFolder;
    return data.empty() ? data : data / "bundles";
}

std::vector<Hash128> BundleCache::Versions(const std::string& name) {
    std::vector<Hash128> versions;
    for (const fs::path& file : EntriesOf(FolderOf(name)))
        if (Freshness().IsKept(file)) versions.push_back(*Hash128::Parse(file.filename().native()));
    std::ranges::sort(versions);
    return versions;
}

bool BundleCache::Has(const CachedAssetBundle& entry) { return Freshness().IsKept(FileOf(entry)); }

BundleFilePtr BundleCache::Read(const CachedAssetBundle& entry, std::uint32_t crc) {
    // An expired entry counts as absent even while its file is still there.
    if (!Has(entry)) return nullptr;
    const fs::path file = FileOf(entry);
    try {
        // The size is checked before the file is read into memory.
        BundleLimits::Check(fs::file_size(file), BundleLimits::FileBytes, "bytes");
        BundleFilePtr bundle = BundleFile::Open(ReadFile(file), crc);
        // Only a bundle that could be opened is renewed.
        NoteUse(file);
        return bundle;
    } catch (const std::runtime_error& error) {
        Log(LogLevel::Warning, "The cached bundle " + entry.name + " is deleted: " + error.what());
        Remove(entry);
        return nullptr;
    }
}

BundleFilePtr BundleCache::Store(const CachedAssetBundle& entry, std::string_view bytes, std::uint32_t crc) {
    // This is outside the try block: bytes that can't be opened throw to the caller before
    // anything on disk changes.
    BundleFilePtr bundle = BundleFile::Open(bytes, crc);
    if (Folder().empty()) return bundle;
    try {
        const std::lock_guard hold(filesLock);
        const fs::path file = FileOf(entry);
        if (file.empty()) throw Error("no folder can have its name");
        // The sweep comes before the folder is made, since deleting the last expired entry of this
        // name takes its folder away.
        DeleteExpired(Folder(), Freshness());
        fs::create_directories(file.parent_path());
        WriteFileAtomically(file, bytes);
        // Writing dates the file by the system's clock; this sets the world's, by which its age is
        // measured.
        NoteUse(file);
    } catch (const std::runtime_error& error) {
        Log(LogLevel::Warning, "The bundle " + entry.name + " isn't cached: " + error.what());
    }
    return bundle;
}

void BundleCache::Remove(const CachedAssetBundle& entry) {
    const std::lock_guard hold(filesLock);
    if (const fs::path file = FileOf(entry); !file.empty()) Delete(file);
}

double BundleCache::ExpiryDelay() {
    const std::lock_guard hold(expiryLock);
    return PerWorld<Expiry>().seconds;
}

void BundleCache::SetExpiryDelay(double seconds) {
    {
        // The lock ends with this block. Freshness below takes it again through ExpiryDelay, and a
        // std::mutex locked twice by one thread would hang.
        const std::lock_guard hold(expiryLock);
        PerWorld<Expiry>().seconds = seconds;
    }
    if (Folder().empty()) return;
    // Folder and Freshness are evaluated here, on the calling thread; only the deleting is left to
    // the worker.
    WorkerThreads::Run([cache = Folder(), freshness = Freshness()] {
        const std::lock_guard hold(filesLock);
        DeleteExpired(cache, freshness);
    });
}

} // namespace Corvane

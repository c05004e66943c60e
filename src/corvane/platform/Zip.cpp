/*
 * Unpacks ZIP archives held in memory and computes their kind of checksum. `Unzip` opens an
 * `Archive` over the bytes, goes through its entries and charges each file against the limits
 * before reading it, so an oversized entry is refused before memory is set aside for it. The
 * library behind it is loaded when the first archive is opened and then shared by all threads.
 */
#include "corvane/platform/Zip.h"

#include "corvane/platform/SharedLibrary.h"

#include <array>
#include <memory>
#include <mutex>
#include <zip.h>

namespace Corvane {

namespace {

/// Linked, the library and those that it brings along would add 3 ms to every start.
struct LibZip {
    const SharedLibrary library{LOADED_LIBRARY};
#define ZIP_FUNCTION(NAME) decltype(&zip_##NAME) NAME = library.Find<decltype(zip_##NAME)>("zip_" #NAME)
    ZIP_FUNCTION(source_buffer_create);
    ZIP_FUNCTION(source_free);
    ZIP_FUNCTION(open_from_source);
    ZIP_FUNCTION(discard);
    ZIP_FUNCTION(get_num_entries);
    ZIP_FUNCTION(stat_index);
    ZIP_FUNCTION(fopen_index);
    ZIP_FUNCTION(fread);
    ZIP_FUNCTION(fclose);
#undef ZIP_FUNCTION
};

const LibZip& LoadLibZip() {
    static const LibZip zip;
    return zip;
}

class Archive {
public:
    // The library neither copies nor frees `bytes`, so they must outlive the archive.
    explicit Archive(std::string_view bytes) {
        static std::mutex lock; // it asks for the time zone, whose own lock the thread sanitizer can't see
        const std::lock_guard hold(lock);
        // The library takes no bytes at all for an empty archive.
        zip_source_t* source =
            bytes.empty() ? nullptr : zip.source_buffer_create(bytes.data(), bytes.size(), 0, nullptr);
        // Once opened, the archive owns the source; only when opening fails does it have to be
        // freed here.
        if (source) archive.reset(zip.open_from_source(source, ZIP_RDONLY, nullptr));
        if (archive) return;
        zip.source_free(source);
        throw std::runtime_error("it is no ZIP file");
    }

    std::size_t Count() const { return std::size_t(zip.get_num_entries(archive.get(), 0)); }

    // The name in the result points into the archive's memory and is valid only while that is
    // open.
    zip_stat_t Entry(std::size_t index) const {
        zip_stat_t entry{};
        if (zip.stat_index(archive.get(), index, ZIP_FL_ENC_RAW, &entry) != 0 || !entry.name)
            throw std::runtime_error("its list of files is damaged");
        return entry;
    }

    /// The library compares the checksum when it meets the end, so this asks for one byte more than was promised.
    std::string Read(const zip_stat_t& entry) const {
        const std::unique_ptr<zip_file_t, decltype(zip.fclose)> file(zip.fopen_index(archive.get(), entry.index, 0),
                                                                     zip.fclose);
        std::string bytes(entry.size, '\0');
        char beyond = 0;
        // Fails on fewer bytes than promised, on more, and on a wrong checksum, which makes the
        // last read return -1 instead of 0.
        if (!file || zip.fread(file.get(), bytes.data(), entry.size) != zip_int64_t(entry.size) ||
            zip.fread(file.get(), &beyond, 1) != 0)
            throw std::runtime_error(std::string(entry.name) + " is damaged");
        return bytes;
    }

private:
    const LibZip& zip = LoadLibZip();
    // Declared after `zip`, whose `discard` it takes as its deleter.
    std::unique_ptr<zip_t, decltype(zip.discard)> archive{nullptr, zip.discard};
};

// What eight shifts make of each byte value, lowest bit first. For 128, seven shifts give 1, and
// the eighth drops that bit and leaves 0xEDB88320.
constexpr auto crcOfByte = [] {
    std::array<std::uint32_t, 256> table{};
    for (std::uint32_t byte = 0; byte < table.size(); ++byte) {
        std::uint32_t& crc = table[byte] = byte;
        for (int bit = 0; bit < 8; ++bit) crc = crc >> 1 ^ (crc & 1 ? 0xEDB88320 : 0);
    }
    return table;
}();

} // namespace

std::map<std::string, std::string> Unzip(std::string_view bytes, ZipLimits limits) {
    const Archive archive(bytes);
    std::map<std::string, std::string> files;
    // What is left for the files still to come. With a limit of 100, a file of 60 leaves 40, and a
    // second one of 50 throws. As the size is compared first, the subtraction can't wrap.
    std::size_t bytesLeft = limits.bytes;
    for (std::size_t i = 0; i < archive.Count(); ++i) {
        const zip_stat_t entry = archive.Entry(i);
        std::string_view name = entry.name;
        if (name.ends_with('/')) continue; // a folder
        // Without the prefix, "./a" and "a" count as the same name, so having both is reported as
        // a duplicate.
        if (name.starts_with("./")) name.remove_prefix(2);
        if (files.size() == limits.files)
            throw std::runtime_error("it has more than " + std::to_string(limits.files) + " parts");
        if (entry.size > bytesLeft)
            throw std::runtime_error("it has more than " + std::to_string(limits.bytes) + " bytes when unpacked");
        bytesLeft -= entry.size;
        if (!files.emplace(name, archive.Read(entry)).second)
            throw std::runtime_error("it has " + std::string(name) + " twice");
    }
    return files;
}

// Starts with all bits set and flips them at the end, so no bytes at all give 0.
std::uint32_t Crc32(std::string_view bytes) {
    std::uint32_t crc = ~0u;
    for (unsigned char byte : bytes) crc = crc >> 8 ^ crcOfByte[(crc ^ byte) & 255];
    return ~crc;
}

} // namespace Corvane

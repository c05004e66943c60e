#pragma once
#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace Corvane {

struct ZipLimits {
    std::size_t files, bytes; // unpacked, all together
};

/// The files in the bytes of a ZIP file by their names, wherever it comes from, on any thread. Throws
/// std::runtime_error for one that is damaged, goes beyond a limit or has a name twice.
std::map<std::string, std::string> Unzip(std::string_view bytes, ZipLimits limits);

/// The checksum that ZIP and PNG files use.
std::uint32_t Crc32(std::string_view bytes);

} // namespace Corvane

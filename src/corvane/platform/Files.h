#pragma once
#include <filesystem>
#include <string>
#include <string_view>

namespace Corvane {

/// All bytes of a file; throws std::runtime_error naming it.
std::string ReadFile(const std::filesystem::path& file);

/// Replaces or creates a file so that after a crash or power cut it holds either the old bytes or the new ones; throws
/// std::runtime_error naming it, and then the old bytes are still there. Of several writers the last one counts. A
/// crash may leave NAME.new beside it, for the next one to take. It waits for the disk: what is saved again and again
/// belongs in a StoredFile.
void WriteFileAtomically(const std::filesystem::path& file, std::string_view bytes);

/// Writes a file that isn't there yet, readable by this user only, without waiting for the disk; throws
/// std::runtime_error naming it, and then a part may be there.
void WriteNewFile(const std::filesystem::path& file, std::string_view bytes);

/// Adds a line to a file, which it makes if need be, readable by this user only; it doesn't wait for the disk. A last
/// line that was cut short is ended first. Throws std::runtime_error naming the file.
void AppendLine(const std::filesystem::path& file, std::string_view line);

/// Where a damaged file can be put: NAME.damaged or, if that is taken, NAME.damaged.2 and so on.
std::filesystem::path FreeNameAside(const std::filesystem::path& file);

/// Returns when a file and its name have reached the disk; throws std::runtime_error naming it.
void FlushToDisk(const std::filesystem::path& file);

} // namespace Corvane

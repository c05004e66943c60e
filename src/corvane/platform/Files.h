#pragma once
#include <filesystem>
#include <string>
#include <string_view>

namespace Corvane {

/// All bytes of a file; throws std::runtime_error naming it.
std::string ReadFile(const std::filesystem::path& file);

/// Replaces or creates a file so that after a crash or power cut it holds either the old bytes or the new ones; throws
/// std::runtime_error naming it, and then the old bytes are still there.
void WriteFileAtomically(const std::filesystem::path& file, std::string_view bytes);

} // namespace Corvane

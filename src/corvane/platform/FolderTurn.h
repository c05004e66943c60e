#pragma once
#include <chrono>
#include <filesystem>

namespace Corvane {

/// Lets programs take turns in a folder that they share: while one of these lives, no other is made for that folder, in
/// whatever process or thread. It ends with the process, however that ends, and leaves nothing behind.
class FolderTurn {
public:
    /// Waits for the turn. Throws std::runtime_error naming the folder when that can't be opened, or is still somebody
    /// else's after so long.
    FolderTurn(const std::filesystem::path& folder, std::chrono::milliseconds patience);
    FolderTurn(const FolderTurn&) = delete;
    ~FolderTurn();

private:
    int descriptor;
};

} // namespace Corvane

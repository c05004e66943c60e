#pragma once
#include <filesystem>

namespace Corvane {

/// Keeps other copies of the program out of a folder while it lives, also when the folder goes and comes back. It ends
/// with the process, however that ends, and leaves nothing behind.
class FolderLock {
public:
    /// Makes the folder if need be. Throws std::runtime_error naming it when it can't, or when somebody else has it.
    explicit FolderLock(const std::filesystem::path& folder);

private:
    struct Descriptor {
        explicit Descriptor(int number) : number(number) {}
        Descriptor(const Descriptor&) = delete;
        ~Descriptor();
        int number;
    };
    // One holds the path, whatever is there; the other the folder, by whatever path or from whatever sandbox it is
    // reached. Where the machine offers only one of them, that has to do.
    Descriptor path, content{-1};
};

} // namespace Corvane

/*
 * Claims a folder twice, by a socket name made from its path and by a lock on the folder itself.
 * Both descriptors stay open as long as the object, and closing them gives up the claims. Of the
 * errors of bind and flock, only the one that means somebody else has it leads to a refusal.
 */
#include "corvane/platform/FolderLock.h"

#include <cerrno>
#include <fcntl.h>
#include <stdexcept>
#include <string>
#include <sys/file.h>
#include <sys/socket.h>
#include <sys/un.h>
#include <unistd.h>

namespace Corvane {

namespace {

namespace fs = std::filesystem;

/// Gives a socket a name made from the path, which no second one can have. It is in no folder, and nobody listens.
bool IsPathTaken(int socket, const fs::path& folder) {
    std::error_code failure;
    const fs::path real = fs::weakly_canonical(fs::absolute(folder), failure);
    if (failure) return false;
    // The empty last part adds a slash, so that "a" and "a/" give the same name.
    const std::string name = "corvane-folder-" + std::to_string(std::hash<std::string>()(real / ""));
    sockaddr_un address{.sun_family = AF_UNIX, .sun_path = {}};
    // The first byte stays zero, which on Linux puts the name in the abstract namespace, outside
    // the file system.
    name.copy(address.sun_path + 1, name.size());
    return bind(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0 && errno == EADDRINUSE;
}

[[noreturn]] void Refuse(const fs::path& folder) {
    throw std::runtime_error("another copy is running with the folder " + folder.string());
}

} // namespace

FolderLock::FolderLock(const fs::path& folder) : path(socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0)) {
    if (IsPathTaken(path.number, folder)) Refuse(folder);

    std::error_code ignored;
    fs::create_directories(folder, ignored);
    if (!fs::is_directory(folder, ignored)) throw std::runtime_error("no folder can be made at " + folder.string());

    content.number = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (flock(content.number, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK) Refuse(folder);
}

FolderLock::Descriptor::~Descriptor() {
    if (number >= 0) close(number);
}

} // namespace Corvane

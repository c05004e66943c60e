#include "corvane/platform/FolderTurn.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <system_error>
#include <thread>
#include <unistd.h>

namespace Corvane {

using namespace std::chrono;

/// The error's number, or 0. The system's own wait has no limit, and the other program may be frozen.
static int Lock(int descriptor, steady_clock::time_point deadline) {
    while (flock(descriptor, LOCK_EX | LOCK_NB) != 0) {
        if (errno != EWOULDBLOCK) return errno;
        if (steady_clock::now() >= deadline) return EBUSY;
        std::this_thread::sleep_for(1ms);
    }
    return 0;
}

FolderTurn::FolderTurn(const std::filesystem::path& folder, milliseconds patience)
    : descriptor(open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
    const int error = descriptor < 0 ? errno : Lock(descriptor, steady_clock::now() + patience);
    if (!error) return;
    if (descriptor >= 0) close(descriptor);
    throw std::system_error(error, std::generic_category(), "Can't lock " + folder.string());
}

FolderTurn::~FolderTurn() { close(descriptor); }

} // namespace Corvane

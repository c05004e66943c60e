#include "corvane/platform/Files.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <fcntl.h>
#include <fstream>
#include <iterator>
#include <stdexcept>
#include <unistd.h>

namespace Corvane {

namespace {

[[noreturn]] void Fail(const char* what, const std::filesystem::path& file, int error) {
    throw std::runtime_error(std::string(what) + " " + file.string() + ": " + std::strerror(error));
}

/// Writes and flushes to the disk; false with `errno` set.
bool WriteAll(int descriptor, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = write(descriptor, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return false;
        if (written > 0) bytes.remove_prefix(std::size_t(written));
    }
    return fsync(descriptor) == 0;
}

} // namespace

std::string ReadFile(const std::filesystem::path& file) {
    if (std::filesystem::is_directory(file)) Fail("Can't read", file, EISDIR);
    std::ifstream stream(file, std::ios::binary);
    std::string bytes{std::istreambuf_iterator<char>(stream), {}};
    if (!stream) Fail("Can't read", file, errno);
    return bytes;
}

void WriteFileAtomically(const std::filesystem::path& file, std::string_view bytes) {
    std::string beside = file.string() + ".XXXXXX";
    int descriptor = mkostemp(beside.data(), O_CLOEXEC);
    if (descriptor < 0) Fail("Can't write", file, errno);
    bool isWritten = WriteAll(descriptor, bytes);
    int error = errno;
    close(descriptor);
    if (isWritten && rename(beside.c_str(), file.c_str()) != 0) {
        isWritten = false;
        error = errno;
    }
    if (!isWritten) {
        unlink(beside.c_str());
        Fail("Can't write", file, error);
    }
    // The new name, too, must outlast a power cut.
    std::filesystem::path folder = file.has_parent_path() ? file.parent_path() : ".";
    if (int opened = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC); opened >= 0) {
        fsync(opened);
        close(opened);
    }
}

} // namespace Corvane

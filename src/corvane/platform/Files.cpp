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

/// Writes and closes; the error's number, or 0.
int WriteAndClose(int descriptor, std::string_view bytes) {
    int error = 0;
    while (!bytes.empty() && !error) {
        ssize_t written = write(descriptor, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) error = errno;
        if (written > 0) bytes.remove_prefix(std::size_t(written));
    }
    if (close(descriptor) != 0 && !error) error = errno;
    return error;
}

/// Of a file or folder; the error's number, or 0.
int Sync(const std::filesystem::path& path) {
    int descriptor = open(path.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor < 0) return errno;
    int error = fsync(descriptor) == 0 ? 0 : errno;
    close(descriptor);
    return error;
}

/// A name, too, must outlast a power cut. Not every file system can be asked for that.
void SyncName(const std::filesystem::path& file) { Sync(file.has_parent_path() ? file.parent_path() : "."); }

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
    int error = WriteAndClose(descriptor, bytes);
    if (!error) error = Sync(beside);
    if (!error && rename(beside.c_str(), file.c_str()) != 0) error = errno;
    if (error) {
        unlink(beside.c_str());
        Fail("Can't write", file, error);
    }
    SyncName(file);
}

void WriteNewFile(const std::filesystem::path& file, std::string_view bytes) {
    int descriptor = open(file.c_str(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0600);
    if (int error = descriptor < 0 ? errno : WriteAndClose(descriptor, bytes)) Fail("Can't write", file, error);
}

void AppendLine(const std::filesystem::path& file, std::string_view line) {
    int descriptor = open(file.c_str(), O_RDWR | O_CREAT | O_APPEND | O_CLOEXEC, 0600);
    if (descriptor < 0) Fail("Can't write", file, errno);
    char last = '\n';
    bool isCutShort = lseek(descriptor, -1, SEEK_END) >= 0 && read(descriptor, &last, 1) == 1 && last != '\n';
    if (int error = WriteAndClose(descriptor, (isCutShort ? "\n" : "") + std::string(line) + "\n"))
        Fail("Can't write", file, error);
}

std::filesystem::path FreeNameAside(const std::filesystem::path& file) {
    const std::string first = file.string() + ".damaged";
    std::string name = first;
    for (int number = 2; exists(std::filesystem::symlink_status(name)); ++number)
        name = first + "." + std::to_string(number);
    return name;
}

void FlushToDisk(const std::filesystem::path& file) {
    if (int error = Sync(file)) Fail("Can't flush", file, error);
    SyncName(file);
}

} // namespace Corvane

#include "corvane/platform/Files.h"

#include <cerrno>
#include <cstring>
#include <fcntl.h>
#include <stdexcept>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Corvane {

namespace {

[[noreturn]] void Fail(const char* what, const std::filesystem::path& file, int error) {
    throw std::runtime_error(std::string(what) + " " + file.string() + ": " + std::strerror(error));
}

/// The error's number, or 0.
int Write(int descriptor, std::string_view bytes) {
    while (!bytes.empty()) {
        ssize_t written = write(descriptor, bytes.data(), bytes.size());
        if (written < 0 && errno != EINTR) return errno;
        if (written > 0) bytes.remove_prefix(std::size_t(written));
    }
    return 0;
}

int WriteAndClose(int descriptor, std::string_view bytes) {
    int error = Write(descriptor, bytes);
    if (close(descriptor) != 0 && !error) error = errno;
    return error;
}

/// Opens or makes a file for the one who writes it now: others, in whatever thread or program, wait until it is closed.
/// By then it may have got another name, and they make a new one. -1, with errno, when that fails.
int OpenInTurn(const char* file) {
    for (;;) {
        const int descriptor = open(file, O_WRONLY | O_CREAT | O_CLOEXEC, 0600);
        if (descriptor < 0) return -1;
        while (flock(descriptor, LOCK_EX) != 0 && errno == EINTR) {
        }
        struct stat ours, present;
        const bool isStillThere = fstat(descriptor, &ours) == 0 && stat(file, &present) == 0 &&
                                  ours.st_ino == present.st_ino && ours.st_dev == present.st_dev;
        if (isStillThere) return descriptor;
        close(descriptor);
    }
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
    const int descriptor = open(file.c_str(), O_RDONLY | O_CLOEXEC);
    if (descriptor < 0) Fail("Can't read", file, errno);
    std::string bytes;
    struct stat about;
    if (fstat(descriptor, &about) == 0) bytes.reserve(std::size_t(about.st_size)); // a pipe's size is 0
    char part[1 << 16];
    ssize_t count = 0;
    while ((count = read(descriptor, part, sizeof part)) > 0 || (count < 0 && errno == EINTR))
        if (count > 0) bytes.append(part, std::size_t(count));
    const int error = count < 0 ? errno : 0;
    close(descriptor);
    if (error) Fail("Can't read", file, error);
    return bytes;
}

void WriteFileAtomically(const std::filesystem::path& file, std::string_view bytes) {
    const std::string beside = file.string() + ".new"; // always the same, so that a crash leaves no more than one
    const int descriptor = OpenInTurn(beside.c_str());
    if (descriptor < 0) Fail("Can't write", file, errno);
    int error = ftruncate(descriptor, 0) == 0 ? Write(descriptor, bytes) : errno;
    if (!error && fsync(descriptor) != 0) error = errno;
    if (!error && rename(beside.c_str(), file.c_str()) != 0) error = errno;
    if (error) unlink(beside.c_str());
    close(descriptor);
    if (error) Fail("Can't write", file, error);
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

#include "corvane/system/StoredFile.h"

#include "corvane/core/Log.h"
#include "corvane/platform/Files.h"

#include <set>
#include <utility>

// What holds between any two steps: the last bytes that are known to have reached the disk are in the former file, or,
// where there is none, in the file itself.

namespace Corvane {

namespace {

namespace fs = std::filesystem;

std::mutex allLock;
std::set<StoredFile*>& All() {
    static auto* all = new std::set<StoredFile*>; // never destroyed, since a store may be static itself
    return *all;
}

/// What can't even be looked at may well be there.
bool IsMissing(const fs::path& file) {
    std::error_code ignored;
    return fs::symlink_status(file, ignored).type() == fs::file_type::not_found;
}

void RemoveIfPossible(const fs::path& file) {
    std::error_code ignored;
    fs::remove(file, ignored);
}

/// Why a call has failed; empty if it hasn't.
std::string FailureOf(const std::function<void()>& call) {
    try {
        call();
        return {};
    } catch (...) {
        return Describe(std::current_exception());
    }
}

} // namespace

StoredFile::StoredFile(fs::path path, const Reader& read, std::chrono::milliseconds retryAfter)
    : file(fs::absolute(path)),
      fresh(file.string() + ".new"),
      former(file.string() + ".former"),
      retryAfter(retryAfter) {
    if (std::string why = FailureOf([&] { Load(read); }); !why.empty()) {
        isLeftAlone = true;
        Log(LogLevel::Error, file.filename().string() + " is left alone, and nothing will be stored in it: " + why);
    }
    flusher = std::thread([this] {
        while (AwaitWork()) CatchUp(Saves::GoOn);
    });
    std::lock_guard hold(allLock);
    All().insert(this);
}

StoredFile::~StoredFile() {
    {
        std::scoped_lock hold(allLock, lock);
        All().erase(this);
        isClosing = true;
    }
    changed.notify_one();
    flusher.join();
    CatchUp(Saves::Wait);
}

void StoredFile::Load(const Reader& read) {
    RemoveIfPossible(fresh);
    if (Take(file, read)) {
        mustFlush = !IsMissing(former); // the last run was killed before it had flushed
    } else if (Take(former, read)) {
        Log(LogLevel::Warning, "the last save of " + file.string() + " was cut short; the one before it is taken");
        fs::rename(former, file);
    }
}

/// False if it is missing, or was damaged and is missing now.
bool StoredFile::Take(const fs::path& candidate, const Reader& read) {
    if (IsMissing(candidate)) return false;
    const std::string bytes = ReadFile(candidate);
    const std::string damage = FailureOf([&] { read(bytes); });
    if (damage.empty()) return true;

    const fs::path aside = FreeNameAside(file);
    fs::rename(candidate, aside);
    Log(IsMissing(former) ? LogLevel::Error : LogLevel::Warning,
        "a damaged file is put aside as " + aside.string() + ": " + damage);
    return false;
}

bool StoredFile::Save(std::string bytes) {
    if (isLeftAlone) return false;
    std::unique_lock hold(lock);
    latest = std::move(bytes);
    Write();
    const bool isWritten = !mustWrite;
    UnlockAndComplain(hold);
    changed.notify_one();
    return isWritten;
}

void StoredFile::Write() {
    const std::string why = FailureOf([this] {
        WriteNewFile(fresh, latest);
        const bool isOnDisk = !mustFlush && IsMissing(former) && !IsMissing(file);
        if (isOnDisk) fs::rename(file, former);
        fs::rename(fresh, file);
    });
    if (!why.empty()) {
        RemoveIfPossible(fresh);
        return NoteFailure(why);
    }
    ++writes;
    mustWrite = false;
    mustFlush = true;
}

void StoredFile::Flush(std::unique_lock<std::mutex>& hold, Saves meanwhile) {
    const long flushed = writes;
    if (meanwhile == Saves::GoOn) hold.unlock();
    const std::string why = FailureOf([this] { FlushToDisk(file); });
    if (meanwhile == Saves::GoOn) hold.lock();
    if (writes != flushed) return; // the file is a newer one by now

    mustFlush = false;
    if (why.empty()) {
        RemoveIfPossible(former);
        isFailing = mustWrite;
    } else if (writes > 0) {
        NoteFailure(why); // a second flush would pass over what the first has lost, so it is written anew
    }
}

void StoredFile::CatchUp(Saves meanwhile) {
    std::unique_lock alone(catchingUp);
    std::unique_lock hold(lock);
    if (mustWrite) Write();
    if (mustFlush) Flush(hold, meanwhile);
    if (mustWrite) changed.notify_one();
    alone.unlock();
    UnlockAndComplain(hold);
}

void StoredFile::WaitForDisk() {
    std::lock_guard hold(allLock);
    for (StoredFile* each : All()) each->CatchUp(Saves::Wait);
}

/// False when there will be no more.
bool StoredFile::AwaitWork() {
    std::unique_lock hold(lock);
    changed.wait(hold, [this] { return isClosing || mustFlush || mustWrite; });
    changed.wait_for(hold, retryAfter, [this] { return isClosing || mustFlush; });
    return !isClosing;
}

void StoredFile::NoteFailure(const std::string& why) {
    mustWrite = true;
    if (!std::exchange(isFailing, true)) complaint = file.filename().string() + " isn't saved yet: " + why;
}

/// In this order, since whoever takes the log's lines may use a store.
void StoredFile::UnlockAndComplain(std::unique_lock<std::mutex>& hold) {
    const std::string line = std::exchange(complaint, {});
    hold.unlock();
    if (!line.empty()) Log(LogLevel::Error, line);
}

} // namespace Corvane

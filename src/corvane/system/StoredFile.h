#pragma once
#include <chrono>
#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <string>
#include <thread>

namespace Corvane {

/// The file in which a store keeps all that it has, readable by this user only. Saving doesn't wait for the disk, and
/// yet a kill loses nothing that was saved, and a power cut only what was saved since the disk last kept up.
///
///     StoredFile file(folder / "scores.json", [&](const std::string& text) { FromJson(text, scores); });
///     file.Save(ToJson(scores));
///
/// Any thread may call it; failures are logged, never thrown. A file has one of these at a time: programs that share
/// one keep theirs only while they hold a lock.
///
/// Beside the file NAME there may be NAME.new while it is written, NAME.former until it has reached the disk, and
/// NAME.damaged, NAME.damaged.2 and so on for good.
class StoredFile {
public:
    /// Takes in the bytes of a file. If they aren't whole, it throws and takes nothing.
    using Reader = std::function<void(const std::string& bytes)>;

    /// Hands the file to `read`, if there is one. A damaged file is put aside, and the former one takes its place if it
    /// is still there. A file that can't be read now is left alone, and nothing will be saved. It makes no folder.
    StoredFile(std::filesystem::path file, const Reader& read,
               std::chrono::milliseconds retryAfter = std::chrono::seconds(3));
    StoredFile(const StoredFile&) = delete;
    ~StoredFile(); // waits for the disk

    /// Replaces the file, and tells whether that worked. If not, it is tried again and again, with one line in the log.
    bool Save(std::string bytes);

    /// Returns when all stored files are on the disk, or have failed once more. The world does so at a pause and at its
    /// end.
    static void WaitForDisk();

private:
    enum class Saves { GoOn, Wait };

    void Load(const Reader& read);
    bool Take(const std::filesystem::path& candidate, const Reader& read);
    void Write();
    void Flush(std::unique_lock<std::mutex>& hold, Saves meanwhile);
    void CatchUp(Saves meanwhile);
    bool AwaitWork();
    void NoteFailure(const std::string& why);
    void UnlockAndComplain(std::unique_lock<std::mutex>& hold);

    const std::filesystem::path file, fresh, former;
    const std::chrono::milliseconds retryAfter;
    bool isLeftAlone = false;

    std::mutex catchingUp; // taken before `lock`
    std::mutex lock;       // for the names in the folder, and for all below
    std::condition_variable changed;
    std::string latest;
    long writes = 0;
    bool mustWrite = false, mustFlush = false, isFailing = false, isClosing = false;
    std::string complaint; // not logged yet
    std::thread flusher;
};

} // namespace Corvane

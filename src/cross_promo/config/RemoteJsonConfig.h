#pragma once
#include "corvane/core/JsonText.h"
#include "corvane/core/Task.h"

#include <filesystem>
#include <functional>
#include <memory>
#include <string>

namespace Orvel::ToolKit::CrossPromotion {

/// A longer list is neither read nor stored.
inline constexpr std::size_t MaxListBytes = 4 << 20;

/// What RemoteJsonConfig does whatever its record is. The first six throw when they fail.
namespace ListFile {
/// Empty when the program keeps no files.
std::filesystem::path LocalPath(const std::string& resourcePath);
/// Reads the app's own copy; false when it has none. Other than in a list from the server, which may be for a later
/// version, a name that the record doesn't know is a slip of the pen there, so it is a warning.
bool ReadShipped(const Corvane::TypeInfo& type, void* record, const std::string& resourcePath);
std::string Read(const std::filesystem::path& file);
void Write(const std::filesystem::path& file, const std::string& text);
void Parse(const Corvane::TypeInfo& type, void* record, const std::string& text);
void NoteFormatIteration(std::string_view topic, int formatIteration);

/// A new text of a list, on the disk already but under a name of its own, which is gone with the last holder.
using Draft = std::shared_ptr<const std::filesystem::path>;
/// The name tells the drafts of one file apart. It waits for the disk, so it is for worker threads. Null when it fails.
Draft WriteDraft(const std::filesystem::path& file, int number, const std::string& text);
/// Lets it take the file's place, at once. False when there is none, or none any more: a second copy of the program may
/// have used up one of the same name.
bool Publish(const Draft& draft, const std::filesystem::path& file);

int StoredFormatIteration(std::string_view topic);
/// Writes the error that is being handled to the engine's log.
void LogException(const std::string& source);
} // namespace ListFile

/// A list that is shipped with the app, replaced by the maker's storage, and then kept in the data folder. Nothing here
/// throws: what fails is logged. The record T describes its fields, may be read on any thread, and has
///
///     static constexpr char LocalPrefsTopic[];    // under which the preferences note the format of the stored file
///     static constexpr int FormatIteration;       // a stored file of another format isn't used; no note counts as 0
///     static std::string ResourcePath();          // without its ending, in the content and in the data folder alike
template<class T> class RemoteJsonConfig {
public:
    /// True unless it has come from the server, now or at an earlier launch.
    bool IsDefault() const { return isDefault; }

    static std::filesystem::path LocalPath() { return ListFile::LocalPath(T::ResourcePath()); }
    static bool CanUseCachedConfig() {
        return ListFile::StoredFormatIteration(T::LocalPrefsTopic) == T::FormatIteration;
    }

    /// The stored file, else the shipped copy, else an empty record. `sourcePath` names it, or is empty.
    static std::shared_ptr<T> CreateFromSavedData(std::string& sourcePath) {
        sourcePath = LocalPath();
        if (auto stored = CanUseCachedConfig() ? CreateFromFile(sourcePath) : nullptr) return stored;

        std::shared_ptr<T> shipped = CreateFromResource();
        sourcePath = shipped ? T::ResourcePath() : "";
        if (!shipped) shipped = std::make_shared<T>();
        shipped->isDefault = true;
        return shipped;
    }

    /// Null for a text that is no such record. With `cacheContent` the next save writes this very text.
    static std::shared_ptr<T> CreateFromString(const std::string& text, bool cacheContent) {
        return Logged([&] { return Parse(text, cacheContent); });
    }
    /// The same on a worker thread, which also brings to the disk what the next save will put in the file's place, so
    /// that no answer holds up a frame: this very text, or, with `amend`, which runs there too, the record as that
    /// leaves it.
    static Corvane::Task<std::shared_ptr<T>> CreateFromServerResponse(std::string text,
                                                                      std::function<void(T&)> amend = {}) {
        const auto parsing =
            Corvane::OnWorkerThread([text = std::move(text), amend, file = LocalPath(), number = ++drafts] {
                std::shared_ptr<T> record = Parse(text, true);
                if (amend) {
                    amend(*record);
                    record->fileContent = record->Written();
                }
                record->draft = ListFile::WriteDraft(file, number, record->fileContent);
                return record;
            });
        try {
            co_return co_await parsing;
        } catch (const std::exception&) {
            ListFile::LogException(T::ResourcePath());
            co_return nullptr;
        }
    }
    /// Null also, and silently, when there is no such file.
    static std::shared_ptr<T> CreateFromFile(const std::filesystem::path& file) {
        return Logged([&] { return exists(file) ? CreateFromString(ListFile::Read(file), false) : nullptr; });
    }

    /// Replaces the stored file. False when that fails, and then the former one is still there.
    bool SaveToFile() {
        return Logged([&] {
            if (!ListFile::Publish(std::exchange(draft, nullptr), LocalPath()))
                ListFile::Write(LocalPath(), fileContent.empty() ? Written() : fileContent);
            if (!CanUseCachedConfig()) ListFile::NoteFormatIteration(T::LocalPrefsTopic, T::FormatIteration);
            fileContent = std::string();
            return true;
        });
    }

private:
    static std::shared_ptr<T> Parse(const std::string& text, bool cacheContent) {
        auto record = std::make_shared<T>();
        ListFile::Parse(Corvane::TypeOf<T>(), record.get(), text);
        if (cacheContent) record->fileContent = text;
        return record;
    }
    std::string Written() const { return Corvane::ToJson(static_cast<const T&>(*this), Corvane::JsonForm::Indented); }

    static std::shared_ptr<T> CreateFromResource() {
        return Logged([] {
            auto record = std::make_shared<T>();
            return ListFile::ReadShipped(Corvane::TypeOf<T>(), record.get(), T::ResourcePath()) ? record : nullptr;
        });
    }
    /// What the step gives, or nothing of that kind when it fails.
    template<class Step> static auto Logged(Step step) -> decltype(step()) {
        try {
            return step();
        } catch (const std::exception&) {
            ListFile::LogException(T::ResourcePath());
            return {};
        }
    }

    static inline int drafts = 0; // since the program began: few, so the next launch replaces what a killed one left
    std::string fileContent;
    ListFile::Draft draft; // of the same text
    bool isDefault = false;
};

} // namespace Orvel::ToolKit::CrossPromotion

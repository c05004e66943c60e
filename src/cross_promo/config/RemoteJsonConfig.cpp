/*
 * Does the file, text and preference work that the config template needs whatever its record type
 * is. A server answer is parsed and written to a draft on a worker thread; Publish later renames
 * that draft over the stored file, and Write is the slower way when there is no usable draft.
 * Reading, writing and parsing share one size limit. A format number in the preferences tells the
 * next launch whether the stored file may be used.
 */
#include "cross_promo/config/RemoteJsonConfig.h"

#include "corvane/assets/Content.h"
#include "corvane/core/DataReader.h"
#include "corvane/core/Log.h"
#include "corvane/platform/Files.h"
#include "corvane/system/Device.h"
#include "foundation/serialization/BaseJSONData.h"
#include "foundation/text/StringExtensions.h"
#include "services/keys/AnalyticsKey.h"
#include "services/prefs/LocalPrefs.h"

#include <nlohmann/json.hpp>

using namespace Corvane;

namespace Orvel::ToolKit::CrossPromotion {

static void RequireAllowedSize(std::size_t bytes) {
    // The limit itself passes: 4 << 20 is 4194304 bytes, so 4194305 is the first size that throws.
    if (bytes > MaxListBytes) throw Error(Format("the list has {0} bytes; {1} are allowed", bytes, MaxListBytes));
}

std::filesystem::path ListFile::LocalPath(const std::string& resourcePath) {
    const std::filesystem::path& folder = ThisDevice().dataFolder;
    // An empty path means that nothing is stored, and both Write and WriteDraft return early on
    // it.
    return folder.empty() ? folder : folder / (resourcePath + ".json");
}

bool ListFile::ReadShipped(const TypeInfo& type, void* record, const std::string& resourcePath) {
    struct Reader final : DataReader {
        explicit Reader(std::string file) : file(std::move(file)) {}
        void OnUnknownName(const TypeInfo& type, const std::string& name) const override {
            Log(LogLevel::Warning, Format("{0}: {1} has no \"{2}\"", file, type.name, name));
        }
        const std::string file;
    } reader(resourcePath + ".json");
    const std::string text = Content::Has(reader.file) ? Read(Content::Find(reader.file)) : "";
    if (text.empty()) return false;
    ReadFields(type, record, ParseJson(text), reader);
    return true;
}

std::string ListFile::Read(const std::filesystem::path& file) {
    // The size is asked of the file system first, so a file that is too long never gets into
    // memory.
    RequireAllowedSize(file_size(file));
    return ReadFile(file);
}

void ListFile::Write(const std::filesystem::path& file, const std::string& text) {
    RequireAllowedSize(text.size()); // else it would take the place of one that the next launch can read
    if (file.empty()) return;
    create_directories(file.parent_path());
    WriteFileAtomically(file, text);
}

ListFile::Draft ListFile::WriteDraft(const std::filesystem::path& file, int number, const std::string& text) try {
    if (file.empty()) return {};
    const auto removeLeftover = [](const std::filesystem::path* path) {
        std::error_code ignored;
        // With an error code, remove doesn't throw when Publish has already renamed the file away;
        // a deleter must not throw.
        std::filesystem::remove(*path, ignored);
        delete path;
    };
    // The holder exists before the file does, so if Write throws halfway, the leftover is removed
    // too. Number 3 gives "list.json.draft3".
    const Draft draft(new std::filesystem::path(file.string() + ".draft" + std::to_string(number)), removeLeftover);
    Write(*draft, text);
    return draft;
} catch (const std::exception&) {
    return {}; // saving will meet the same obstacle, and tell of it
}

bool ListFile::Publish(const Draft& draft, const std::filesystem::path& file) {
    std::error_code failure;
    // The draft lies in the same folder as its target, so a rename is enough. Failure is returned,
    // not thrown, which lets SaveToFile fall back to Write.
    if (draft) rename(*draft, file, failure);
    return draft && !failure;
}

void ListFile::Parse(const TypeInfo& type, void* record, const std::string& text) {
    RequireAllowedSize(text.size());
    DataReader refuseReferences;
    ReadFields(type, record, ParseJson(text), refuseReferences); // FromJson would take "null" for an empty list
}

static std::string FormatIterationKey(std::string_view topic) {
    return ZtkAnalyticsKey(topic, "formatIteration").ToString();
}

int ListFile::StoredFormatIteration(std::string_view topic) {
    return Prefs::LocalPrefs().GetInt(FormatIterationKey(topic), 0);
}

void ListFile::NoteFormatIteration(std::string_view topic, int formatIteration) {
    Prefs::LocalPrefs().SetInt(FormatIterationKey(topic), formatIteration);
    Prefs::LocalPrefs().Save();
}

void ListFile::LogException(const std::string& source) {
    // Call it inside a catch block: elsewhere current_exception is null.
    LogExceptionLines(WithTime(""), Describe(std::current_exception()), source);
}

} // namespace Orvel::ToolKit::CrossPromotion

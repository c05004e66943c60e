#pragma once
#include "corvane/core/JsonText.h"
#include "corvane/platform/Files.h"

#include <exception>
#include <optional>
#include <string>

namespace Orvel::ToolKit {

/// Four error lines in the engine's log; the first and the last begin with `time`.
void LogExceptionLines(const std::string& time, std::string_view message, std::string_view source);

namespace Detail {
/// Logs a failure that stopped a record from being read or written.
void ReportDataFailure(std::string_view source, const std::exception& error);
} // namespace Detail

/// Gives a record its way into JSON texts and files and back: struct Key : BaseJSONData<Key> { FIELDS(Key, ...) ... }.
/// What fails is logged and gives false or nothing; only SaveToString throws. A record may replace LoadFromString and
/// SaveToString by its own; the others go through them.
template<class T> class BaseJSONData {
public:
    /// A new record, or nothing for an empty file.
    static std::optional<T> CreateFromFile(const std::filesystem::path& file) {
        std::string json;
        if (!Try([&] { json = Corvane::ReadFile(file); })) return std::nullopt;
        return CreateFromString(json);
    }
    /// A new record, or nothing for an empty text.
    static std::optional<T> CreateFromString(const std::string& json) {
        T record;
        if (json.empty() || !record.LoadFromString(json)) return std::nullopt;
        return record;
    }

    /// After a failure, or a crash, the file is as it was before.
    bool SaveToFile(const std::filesystem::path& file) const {
        return Try([&] { Corvane::WriteFileAtomically(file, Self().SaveToString()); });
    }
    /// Fields that the text doesn't mention keep their values; after a failure all do.
    bool LoadFromString(const std::string& json) {
        return json.empty() || Try([&] { Corvane::FromJson(json, Self()); });
    }
    bool LoadFromFile(const std::filesystem::path& file) {
        std::string json;
        return Try([&] { json = Corvane::ReadFile(file); }) && Self().LoadFromString(json);
    }
    /// Indented, for people to read.
    std::string SaveToString() const { return Corvane::ToJson(Self(), Corvane::JsonForm::Indented); }

private:
    T& Self() { return static_cast<T&>(*this); }
    const T& Self() const { return static_cast<const T&>(*this); }

    template<class Work> static bool Try(Work work) {
        try {
            work();
            return true;
        } catch (const std::exception& error) {
            Detail::ReportDataFailure(Corvane::NameOf<T>(), error);
            return false;
        }
    }
};

} // namespace Orvel::ToolKit

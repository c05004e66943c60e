#pragma once
#include <optional>
#include <string>

namespace Orvel::ToolKit::Prefs {

/// Texts by key that all the maker's apps on this device see, and that outlast the app that wrote them.
class ISharedPrefs {
public:
    virtual ~ISharedPrefs() = default;
    virtual void Set(const std::string& key, const std::string& value) = 0;
    /// Callers take an empty text, too, for nothing.
    virtual std::optional<std::string> GetBy(const std::string& key) = 0;
    virtual void DeleteKey(const std::string& key) = 0;
};

/// For a way of passing texts from app to app; this build has none.
class IMessaging {
public:
    virtual ~IMessaging() = default;
    virtual void Set(const std::string& key, const std::string& value) = 0;
    virtual std::optional<std::string> GetBy(const std::string& key) = 0;
};

} // namespace Orvel::ToolKit::Prefs

#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/JsonText.h"
#include "foundation/services/ServiceStateChangeToken.h"
#include "foundation/text/ConversionExtensions.h"
#include "services/keys/AnalyticsKey.h"
#include "services/remote_config/Source.h"

namespace Orvel::ToolKit::Configuration {

/// The tag of this area's log lines.
inline constexpr std::string_view LogTag = "Configuration-ToolKit";

enum class ProviderState { Undefine, Initialized, Broken };
ENUM_NAMES(ProviderState, Undefine, Initialized, Broken)

/// Where a provider publishes its state. Each has a class of its own, by which the container knows it.
class ProviderStateToken : public ServiceStateChangeToken<ProviderState> {
public:
    void SetState(ProviderState state) { SetServiceState(state); }

private:
    bool IsInitialized(const ProviderState& state) const final { return state == ProviderState::Initialized; }
};

/// Of those that are Remote, only one is used at a time.
enum class ProviderType { Undefine, Remote, DefaultSettingsRepository };

/// Makes a value of a type that has no getter of its own from its text.
struct TextReader {
    std::string_view type;
    bool isRecord;                                     // else what FromText reads
    std::function<void(const std::string& text)> read; // throws for a text that it can't use
};

/// Holds values by key, the store part left aside. Only one that is Initialized is asked for them, and only for those
/// that it has. What becomes of a value that isn't of the wanted type, each provider decides.
class IConfigurationProvider {
public:
    virtual ~IConfigurationProvider() = default;

    virtual ProviderType GetProviderType() const = 0;
    virtual ProviderState GetProviderState() const = 0;
    virtual IServiceStateChangeToken<ProviderState>& StateChangeToken() = 0;

    virtual bool HasValue(const AnalyticsKey& key) const = 0;
    virtual std::string GetString(const AnalyticsKey& key) const = 0;
    virtual int GetInteger(const AnalyticsKey& key) const = 0;
    virtual float GetFloat(const AnalyticsKey& key) const = 0;
    virtual bool GetBool(const AnalyticsKey& key) const = 0;

    /// Any of these four, whatever else FromText reads, or a registered record. Only a record can be nothing: when it
    /// is null, or when it can't be read and the provider lets that pass.
    template<class T> std::optional<T> GetValue(const AnalyticsKey& key) const;

private:
    virtual void ReadText(const AnalyticsKey& key, const TextReader& reader) const = 0;
};

/// One of the providers that the remote configuration merges.
class IRemoteConfigProvider : public IConfigurationProvider {
public:
    virtual Source GetSource() const = 0;
    /// What the log calls it.
    virtual std::string_view Name() const = 0;
    bool IsInitialized() const { return GetProviderState() == ProviderState::Initialized; }

    /// May be asked in any state.
    virtual std::vector<std::string> GetKeys() const = 0;

    /// Nobody waits for this task; Updated tells how it went.
    virtual Corvane::Task<> Initialize() = 0;
    /// An initialization has ended, well or badly, and the state says which. The configuration moves only on this.
    Corvane::Event<IRemoteConfigProvider&> Updated;
};

/// Whether a provider is to be used at all.
class IProviderSelector {
public:
    virtual ~IProviderSelector() = default;
    virtual Corvane::Task<bool> CheckNeedUse() = 0;
};
class DefaultProviderSelector final : public IProviderSelector {
public:
    Corvane::Task<bool> CheckNeedUse() override { co_return true; }
};

template<class T> std::optional<T> IConfigurationProvider::GetValue(const AnalyticsKey& key) const {
    if constexpr (std::same_as<T, std::string>) {
        return GetString(key);
    } else if constexpr (std::same_as<T, int>) {
        return GetInteger(key);
    } else if constexpr (std::same_as<T, float>) {
        return GetFloat(key);
    } else if constexpr (std::same_as<T, bool>) {
        return GetBool(key);
    } else if constexpr (std::is_arithmetic_v<T> || std::same_as<T, Corvane::DateTime>) {
        T value{};
        ReadText(key, {Corvane::FullNameOf<T>(), false, [&](const std::string& text) { value = FromText<T>(text); }});
        return value;
    } else {
        std::optional<T> record;
        ReadText(key, {Corvane::FullNameOf<T>(), true, [&](const std::string& text) {
                           if (Corvane::Trim(text).empty() || Corvane::Trim(text) == "null") return;
                           record = Corvane::FromJson<T>(text, Corvane::TextComparison::IgnoreCase);
                       }});
        return record;
    }
}

} // namespace Orvel::ToolKit::Configuration

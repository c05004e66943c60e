#pragma once
#include "corvane/system/Format.h"
#include "services/options/IOptions.h"
#include "services/remote_config/IConfigurationSource.h"

#include <memory>

namespace Orvel::ToolKit::Configuration {

namespace Detail {
void LogDefaultValue(std::string_view option, const AnalyticsKey& key, Corvane::FormatValue defaultValue);
}

/// An option that reads a source, and only when that has another version. Get one from the OptionsFactory.
template<class T> class Options : public IOptionsSnapshot<T> {
public:
    Options(IConfigurationSource& configurationSource, AnalyticsKey key, T defaultValue)
        : Options(configurationSource, std::make_shared<const T>(std::move(defaultValue)), std::move(key)) {}
    /// With a default that its owner may go on changing.
    Options(IConfigurationSource& configurationSource, std::shared_ptr<const T> defaultValue, AnalyticsKey key)
        : configurationSource(configurationSource),
          analyticsKey(std::move(key)),
          defaultValue(std::move(defaultValue)) {}

    const AnalyticsKey& Key() const final { return analyticsKey; }
    const T& DefaultValue() const final { return *defaultValue; }
    bool IsDefaultValue() const override { return isDefaultValue; }
    void Reset() override { isDefaultValue = true; }

    const T& Value() override {
        if (isDefaultValue && configurationVersion != configurationSource.ConfigurationVersion()) Look();
        return isDefaultValue ? *defaultValue : *value;
    }

private:
    void Look() {
        if (configurationSource.HasValue(analyticsKey)) {
            std::optional<T> found = configurationSource.GetValue<T>(analyticsKey);
            isDefaultValue = !found;
            if (found) value = std::move(found);
        }
        configurationVersion = configurationSource.ConfigurationVersion();
        if (isDefaultValue) Detail::LogDefaultValue(Corvane::NameOf<Options>(), analyticsKey, DefaultText());
    }
    auto DefaultText() const {
        if constexpr (std::convertible_to<T, Corvane::FormatValue>)
            return *defaultValue;
        else if constexpr (requires { defaultValue->ToString(); })
            return defaultValue->ToString();
        else
            return Corvane::NameOf<T>();
    }

    IConfigurationSource& configurationSource;
    const AnalyticsKey analyticsKey;
    const std::shared_ptr<const T> defaultValue;
    std::optional<T> value;
    bool isDefaultValue = true;
    int configurationVersion = 0; // at the last look
};

template<class T> using ValueTypeOption = Options<T>;
/// The base of a class that the container builds (see Configure.h), and that fixes key and default in its constructor:
///
///     struct Hints : ParametersObject<bool> {
///         explicit Hints(IConfigurationSource& source) : Options(source, AppAnalyticsKey("gp", "hints"), true) {}
///     };
template<class T> using ParametersObject = Options<T>;

/// An option that no server changes.
template<class T> class StaticOptions final : public IOptionsSnapshot<T> {
public:
    StaticOptions(AnalyticsKey key, T value) : analyticsKey(std::move(key)), value(std::move(value)) {}

    const AnalyticsKey& Key() const override { return analyticsKey; }
    const T& Value() override { return value; }
    const T& DefaultValue() const override { return value; }
    bool IsDefaultValue() const override { return false; }
    void Reset() override {}

private:
    const AnalyticsKey analyticsKey;
    const T value;
};

} // namespace Orvel::ToolKit::Configuration

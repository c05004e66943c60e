/*
 * Writes the line that an option logs when a look at its source ends without a value; it looks
 * once per configuration version, so calling Value every frame doesn't repeat it.
 */
#include "services/options/Options.h"

namespace Orvel::ToolKit::Configuration {

void Detail::LogDefaultValue(std::string_view option, const AnalyticsKey& key, Corvane::FormatValue defaultValue) {
    Corvane::Log(Corvane::LogLevel::Info,
                 Corvane::Format("[{0},Configuration-ToolKit] Remote, key: '{1}' is not found in any of the remote "
                                 "configuration services, return default value: '{2}'",
                                 option, key.ToString(), defaultValue));
}

} // namespace Orvel::ToolKit::Configuration

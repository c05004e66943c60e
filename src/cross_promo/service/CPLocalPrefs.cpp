/*
 * Reads and writes typed values in the local preferences and, on request, logs each operation with
 * the engine's time. Booleans are stored as the integers 1 and 0 and times as text, so their
 * functions are built on those for integers and strings. A change to how integers or strings are
 * stored therefore reaches booleans and times too.
 */
#include "cross_promo/service/CPLocalPrefs.h"

#include "corvane/core/Clock.h"
#include "corvane/core/Log.h"
#include "foundation/text/StringExtensions.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion::CPLocalPrefs {

using namespace Corvane;
using Prefs::LocalPrefs;

static void Tell(const std::string& what) {
    Log(Corvane::LogLevel::Info, Format("{0} at {1}", what, Time().RealTime()));
}
static void TellRead(const char* type, const std::string& key, const FormatValue& value) {
    Tell(Format("LocalPrefs: Get {0} key = '{1}', value = '{2}'", type, key, value));
}
static void TellWritten(const char* type, const std::string& key, const FormatValue& value) {
    Tell(Format("LocalPrefs: Save {0} to key = '{1}', value = '{2}'", type, key, value));
}

bool HasKey(const std::string& key, bool logResult) {
    const bool has = LocalPrefs().HasKey(key);
    if (logResult) Tell(Format("CrossPromotion: HasKey (key = '{0}') in local prefs: {1}", key, has));
    return has;
}

void DeleteKey(const std::string& key, bool logResult) {
    LocalPrefs().DeleteKey(key);
    if (logResult) Tell(Format("CrossPromotion: DeleteKey (key = '{0}') in local prefs", key));
}

int GetInt(const std::string& key, int defaultValue, bool logResult) {
    const int value = LocalPrefs().GetInt(key, defaultValue);
    if (logResult) TellRead("Int32", key, value);
    return value;
}

bool GetBool(const std::string& key, bool defaultValue, bool logResult) {
    // The inner GetInt does not log, so a read gives one line, of type Boolean. Only 1 counts as
    // true: a stored 2 reads as false even when the default is true.
    const bool value = ConvertIntToBool(GetInt(key, ConvertBoolToInt(defaultValue)));
    if (logResult) TellRead("Boolean", key, value);
    return value;
}

std::string GetString(const std::string& key, const std::string& defaultValue, bool logResult) {
    // The default is only returned; nothing is written back under the key.
    std::string value = LocalPrefs().GetBy(key).value_or(defaultValue);
    if (logResult) TellRead("String", key, value);
    return value;
}

DateTime GetTimeOffset(const std::string& key, DateTime defaultValue, bool logResult) {
    const std::string text = GetString(key, "", logResult);
    // Empty text is not parsed but gives the default. The log line from GetString shows the stored
    // text, not the resulting time.
    return text.empty() ? defaultValue : ToUtcDateTime(text);
}

void SetInt(const std::string& key, int value, bool logResult) {
    LocalPrefs().SetInt(key, value);
    if (logResult) TellWritten("Int32", key, value);
}

void SetBool(const std::string& key, bool value, bool logResult) {
    // The integer write stays silent, so the log shows one line with the boolean value.
    SetInt(key, ConvertBoolToInt(value));
    if (logResult) TellWritten("Boolean", key, value);
}

void SetString(const std::string& key, const std::string& value, bool logResult) {
    LocalPrefs().SetBy(key, value);
    if (logResult) TellWritten("String", key, value);
}

void SetCurrentTimeOffset(const std::string& key, bool logResult) {
    // GetTimeOffset reads this text back through ToUtcDateTime, so the format written here must
    // remain one that it can parse.
    SetString(key, DateTime::UtcNow().ToText(UtcDateTimeFormat), logResult);
}

void TriggerSaveToFile() { LocalPrefs().Save(); }

} // namespace Orvel::ToolKit::CrossPromotion::CPLocalPrefs

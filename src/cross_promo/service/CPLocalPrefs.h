#pragma once
#include "corvane/system/DateTime.h"

#include <string>

/// Cross-promotion's corner of the local preferences. Keys are those of CreateKey. Nothing reaches the file before
/// TriggerSaveToFile. With `logResult` an operation writes a line to the engine's log.
namespace Orvel::ToolKit::CrossPromotion::CPLocalPrefs {

inline std::string CreateKey(const std::string& name) { return "ztk.cp." + name; }

bool HasKey(const std::string& key, bool logResult = false);
void DeleteKey(const std::string& key, bool logResult = false);

// The default is for a key that is missing, or whose text is no number where one is wanted.
int GetInt(const std::string& key, int defaultValue, bool logResult = false);
bool GetBool(const std::string& key, bool defaultValue, bool logResult = false);
std::string GetString(const std::string& key, const std::string& defaultValue, bool logResult = false);
/// Universal time; the present one when what is stored is no time.
Corvane::DateTime GetTimeOffset(const std::string& key, Corvane::DateTime defaultValue, bool logResult = false);

void SetInt(const std::string& key, int value, bool logResult = false);
void SetBool(const std::string& key, bool value, bool logResult = false);
void SetString(const std::string& key, const std::string& value, bool logResult = false);
void SetCurrentTimeOffset(const std::string& key, bool logResult = false);

void TriggerSaveToFile();

constexpr bool ConvertIntToBool(int value) { return value == 1; }
constexpr int ConvertBoolToInt(bool value) { return value ? 1 : 0; }

} // namespace Orvel::ToolKit::CrossPromotion::CPLocalPrefs

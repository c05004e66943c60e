/*
 * Keeps three values on the device for the gallery after a purchase: the product, whether the
 * gallery is done, and a timer. The first two go through CPLocalPrefs and are saved at once; the
 * timer goes straight to Corvane's preferences.
 */
#include "cross_promo/service/InAppPrefs.h"

#include "corvane/system/Preferences.h"
#include "cross_promo/service/CPLocalPrefs.h"

namespace Orvel::ToolKit::CrossPromotion::InAppPrefs {

// Changing the prefix or a name would orphan the values already stored on devices.
static std::string KeyOf(const char* name) { return CPLocalPrefs::CreateKey(std::string(PreferencesKeyPrefix) + name); }
static const std::string ProductKey = KeyOf("product"), DisabledKey = KeyOf("disabled"), TimerKey = KeyOf("timer");

std::string ProductName() { return CPLocalPrefs::GetString(ProductKey, ""); }

void SetProductName(const std::string& name) {
    CPLocalPrefs::SetString(ProductKey, name);
    CPLocalPrefs::TriggerSaveToFile();
}

bool BannerDisplayIsDisabled() { return CPLocalPrefs::GetBool(DisabledKey, false); }

void DisableBannerDisplay() {
    CPLocalPrefs::SetBool(DisabledKey, true);
    CPLocalPrefs::TriggerSaveToFile();
}

int Timer() { return Corvane::Preferences::GetCount(TimerKey); }
// Asks for no save, unlike the two setters above.
void SetTimer(int seconds) { Corvane::Preferences::Set(TimerKey, seconds); }

// Each key is deleted through the store that wrote it.
void Clear() {
    CPLocalPrefs::DeleteKey(ProductKey);
    CPLocalPrefs::DeleteKey(DisabledKey);
    Corvane::Preferences::Delete(TimerKey);
}

} // namespace Orvel::ToolKit::CrossPromotion::InAppPrefs

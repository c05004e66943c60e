/*
 * Counts launches in the local preferences and chooses the content rating from the user's age or,
 * failing that, the server's record.
 */
#include "ads/records/AdSettings.h"

#include "ads/records/AdKeys.h"
#include "services/logging/LogFactory.h"
#include "services/prefs/CountedUp.h"
#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::AdvertisementService {

// The limits belong to the higher label: 7 gives G, 8 and 12 give PG, 13 gives T.
static DigitalContentLabel LabelFor(int age) {
    if (age < 8) return DigitalContentLabel::G;
    return age < 13 ? DigitalContentLabel::PG : DigitalContentLabel::T;
}

void AdSettings::Initialize() {
    Prefs::LocalStorage& prefs = Prefs::LocalPrefs();
    countOfStarts = Prefs::CountedUp(prefs.GetInt(AdKeys::CountOfStartGame, 0));
    prefs.SetInt(AdKeys::CountOfStartGame, countOfStarts);
    prefs.Save();
}

std::string AdSettings::ContentRating() const {
    const int age = someAnalytics.UserAge();
    // An age of 0 means unknown, so it must not reach LabelFor, which would answer G.
    if (age == 0) return ADRestriction().ContentRating;

    std::string label = Corvane::EnumText(LabelFor(age));
    if (label != ADRestriction().ContentRating)
        LogFactory::CreateFor<AdSettings>(LogTag).Info("User age: {0}, installed DigitalContentLabel: {1}", age, label);
    return label;
}

} // namespace Orvel::ToolKit::AdvertisementService

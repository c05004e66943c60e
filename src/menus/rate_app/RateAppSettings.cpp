/*
 * Decides whether the rate menu may come and records what that decision uses up.
 * CanShowRateAppResult goes through the refusals first, then hands over to DecideFirstShow or
 * DecideLaterShow, which compare the games in the preferences with the server's limits. A yes
 * changes the stored counters, so asking twice can give two different answers.
 */
#include "menus/rate_app/RateAppSettings.h"

#include "corvane/system/Device.h"
#include "menus/rate_app/IReviewSettings.h"
#include "services/logging/LogFactory.h"
#include "services/options/OptionsFactory.h"

namespace Orvel::ToolKit::StandardMenus {

using namespace Corvane;

static ILog& SettingsLog() { return LogFactory::CreateFor<RateAppSettings>(); }

// Passes the result through unchanged, so that a decision and its log line fit in one return;
// reason is the format for values.
template<class... Values> static ShowResult Answer(ShowResult result, const char* reason, const Values&... values) {
    SettingsLog().Debug(reason, values...);
    return result;
}

static const char* ReachabilityName() {
    if (ThisDevice().reachability == Reachability::None) return "None";
    return ThisDevice().reachability == Reachability::Carrier ? "Carrier" : "LocalNetwork";
}

std::string RateAppRemoteSettings::ToString() const {
    return Format("===RateAppRemoteSettings===\n"
                  "===Periodicity===\nFirst: {0}\nFinishedGame: {1}\nMaxCount: {2}\nNotFinishedGame: {3}\n\n",
                  Periodicity.First, Periodicity.FinishedGame, Periodicity.MaxCount, Periodicity.NotFinishedGame) +
           Format("===Settings===\nShutdown: {0}\nParental: {1}\nContactUs: {2}\nSharingMenuLink: {3}\n\n",
                  Settings.Shutdown, Settings.Parental, Settings.ContactUs, Settings.SharingMenuLink) +
           Format("===MenuType===\nContactUs: {0}\nRateUs: {1}\nSharingMenuLink: {2}\n\n", MenuType.ContactUs,
                  MenuType.RateUs, MenuType.SharingMenuLink) +
           Format("===Internet===\nReachability: {0}\n", ReachabilityName());
}

RateAppSettings::RateAppSettings(Configuration::OptionsFactory& optionsFactory,
                                 Configuration::RemoteState remoteServiceStateToken)
    : config(optionsFactory.Create<RateAppRemoteSettings>(IReviewSettings::CreateAnalyticsKey("rateUs"))) {
    // Both arguments are ignored: each notice of the remote state prints the settings as they then
    // read.
    remoteServiceStateToken->Subscribe(this, [this](const std::string&, bool) { Print(); });
}

std::string RateAppSettings::ParentalMenuDesign() const {
    throw NotSupported("This menu design is now chosen through internal Parental Gate menu settings.");
}

ShowResult RateAppSettings::CanShowRateAppResult() {
    using enum ShowResult;
    // The order settles which reason is given when several hold: offline and already rated gives
    // NoConnection. None of the refusals down to MaxShowCountReached touches a counter, so the
    // games played so far still count later.
    if (ThisDevice().reachability == Reachability::None)
        return Answer(NoConnection, "Will not show Rate App because of Internet ({0})", ReachabilityName());
    if (preferences.IsRated()) return Answer(IsAlreadyRated, "Will not show Rate App because app is already rated");
    if (RemoteSettings().Settings.Shutdown)
        return Answer(ShutdownRemotely, "Will not show Rate App because it is shutdown by remotes");

    // Taken by position, in the order in which RateAppPeriodicity declares its members; two
    // swapped there would swap the limits here without an error, as all are int.
    const auto [first, finishedGame, notFinishedGame, maxCount] = RemoteSettings().Periodicity;
    // With MaxCount 5 a ShowedCount of 4 passes and 5 is refused. The count is not raised here, as
    // a yes alone is not yet a show.
    if (ShowedCount() >= maxCount)
        return Answer(MaxShowCountReached, "Will not show Rate App because ShowedCount is {0} and MaxCount is {1}",
                      ShowedCount(), maxCount);
    return preferences.IsFirstShowed() ? DecideLaterShow(finishedGame, notFinishedGame) : DecideFirstShow(first);
}

ShowResult RateAppSettings::DecideFirstShow(int first) {
    // Read before the reset, as the log line needs the old count. With First 2, one finished game
    // gives DisturbingNewUser; two give Success, set the flag and put the count back to 0.
    // Unfinished games stay counted and go towards a later show.
    const int finished = GameFinishedCount();
    if (finished < first)
        return Answer(ShowResult::DisturbingNewUser,
                      "Will not show Rate App because First is {0} and GameFinishedCount is {1}", first, finished);
    preferences.MarkAsFirstShowed();
    preferences.ResetGameFinishedCount();
    return Answer(ShowResult::Success, "Will show Rate App because First is {0} and GameFinishedCount is {1}", first,
                  finished);
}

ShowResult RateAppSettings::DecideLaterShow(int finishedGame, int notFinishedGame) {
    const int finished = GameFinishedCount(), notFinished = GameNotFinishedCount();
    // Finished games are looked at first, and only the counter that allows the menu is reset. With
    // limits of 3 and 5 and counts of 3 and 5, this call resets the finished games alone; the next
    // finds 0 and 5 and says yes through the unfinished ones.
    if (finished >= finishedGame) {
        preferences.ResetGameFinishedCount();
        return Answer(ShowResult::Success,
                      "Will show Rate App because FinishedGame is {0} and GameFinishedCount is {1}", finishedGame,
                      finished);
    }
    if (notFinished >= notFinishedGame) {
        preferences.ResetGameNotFinishedCount();
        return Answer(ShowResult::Success,
                      "Will show Rate App because NotFinishedGame is {0} and GameNotFinishedCount is {1}",
                      notFinishedGame, notFinished);
    }
    return Answer(ShowResult::NotEnoughGames,
                  "Will not show Rate App because not enough games were played ({0} out of {1}) "
                  "or attempted ({2} out of {3})",
                  finished, finishedGame, notFinished, notFinishedGame);
}

std::string RateAppSettings::ToString() const { return RemoteSettings().ToString() + "\n" + preferences.ToString(); }

void RateAppSettings::Print() const {
    SettingsLog().Debug([this] { return ToString(); });
}

} // namespace Orvel::ToolKit::StandardMenus

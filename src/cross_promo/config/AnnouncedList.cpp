/*
 * Replaces a saved list when remote configuration announces another version. An update passes
 * through the version check, the request, the parsing and Take; a step that fails logs it and
 * stops, so the list in memory is swapped only at the very end. Nothing here tries again by
 * itself; that takes another remote update. Answers may arrive late, so the code checks that its
 * owner still lives before it touches it.
 */
#include "cross_promo/config/AnnouncedList.h"

#include "cross_promo/config/AppsCountriesState.h"
#include "cross_promo/config/AppsIdentifiersState.h"
#include "foundation/threading/CorvaneDispatcher.h"

namespace Orvel::ToolKit::CrossPromotion {

// The requestLine is kept as a view, so its text must outlive this object. The option's default of
// 0 is below the lowest version that HandleRemoteUpdate accepts.
template<class TState>
AnnouncedList<TState>::AnnouncedList(Configuration::RemoteState remotesToken, Storage::IFileLoader& fileLoader,
                                     Configuration::IOptionsFactory& optionsFactory, ILog& log,
                                     std::string_view requestLine)
    : fileLoader(fileLoader),
      configKeyOption(optionsFactory.Create(ZtkAnalyticsKey(TState::LocalPrefsTopic, "configVersion"), 0)),
      log(log),
      requestLine(requestLine) {
    remotesToken->Subscribe(this, Dispatched(this, &AnnouncedList::HandleRemoteUpdate));
}

// CreateInstanceFromSavedData has to give an instance even when nothing was saved, as the result
// is dereferenced at once.
template<class TState> const TState& AnnouncedList<TState>::State() {
    if (!state) state = TState::CreateInstanceFromSavedData();
    return *state;
}

template<class TState> void AnnouncedList<TState>::HandleRemoteUpdate() {
    const std::string key = configKeyOption.Key().ToString();
    const int version = configKeyOption.Value();
    if (version < 1)
        return log.Warning(
            "Remote Config update failed; can not process value. Key = {0}. No further actions required.", key);
    // Any difference counts, not only a higher number: with 12 saved, an announced 11 is requested
    // too.
    if (version == State().CodeVersion())
        return log.Info("received Remote Config update. Key = {0}, value = {1}. Value is the same as the one saved "
                        "previously, no further actions required.",
                        key, version);
    log.Info("received Remote Config update. Key = {0}, value = {1}. Saved instance is of v {2}, so we'll proceed with "
             "config file update.",
             key, version, State().CodeVersion());
    Request(version);
}

template<class TState> void AnnouncedList<TState>::Request(int version) {
    log.Info(requestLine, TState::RemotePath());
    // The path carries no version, so the requested one is passed along for Take to compare with
    // what the server sent.
    fileLoader.LoadTextBlob(TState::RemotePath(), [this, version, life = Corvane::LifeOf(this)](const auto& response) {
        if (life.GoesOn()) HandleResponse(version, response).Forget();
    });
}

template<class TState>
Corvane::Task<> AnnouncedList<TState>::HandleResponse(int requestedVersion, Storage::RestResponse response) {
    if (response.IsError)
        co_return log.Error("received server response with error. {0}. Url: {1}", response.ErrorMessage, response.Url);
    // Taken before the wait, since the owner may be gone after it. The response is a by-value
    // parameter and only its Content is moved out, so its Url can still be used below.
    const Corvane::OwnerLife life = Corvane::LifeOf(this);
    std::shared_ptr<TState> received = co_await TState::CreateFromServerResponse(std::move(response.Content));
    if (life.GoesOn()) Take(std::move(received), requestedVersion, response.Url);
}

template<class TState>
void AnnouncedList<TState>::Take(std::shared_ptr<TState> received, int requestedVersion, const std::string& url) {
    if (!received) return log.Error("received server response. Can not process file content. Url: {0}", url);
    if (received->CodeVersion() != requestedVersion)
        return log.Warning(
            "received server response. Version on server ({0}) is different from the requested one ({1}). Url: {2}",
            received->CodeVersion(), requestedVersion, url);
    // Saving comes before the swap: if it fails, the old list stays in use.
    if (!received->SaveToFile()) return log.Error("failed to save new data to the device. Url: {0}", url);

    state = std::move(received);
    // Raised after the swap, so a listener that calls State() gets the new list.
    Replaced();
    log.Info("successfully updated from server (new version is {0})", requestedVersion);
}

// The members are defined in this file, so a further state type needs its own line here to link.
template class AnnouncedList<AppsIdentifiersState>;
template class AnnouncedList<AppsCountriesState>;

} // namespace Orvel::ToolKit::CrossPromotion

#pragma once
#include "corvane/core/Event.h"
#include "corvane/core/Task.h"
#include "services/logging/ILog.h"
#include "services/options/OptionsFactory.h"
#include "services/remote_config/RemoteState.h"
#include "storage/IFileLoader.h"

namespace Orvel::ToolKit::CrossPromotion {

/// Keeps a list that all apps of the maker share, the registry or the countries, at the version that remote
/// configuration announces as "ztk_TOPIC_configVersion". It asks once a launch; after any failure the list and its file
/// stay as they were. It is a member of a service.
template<class TState> class AnnouncedList {
public:
    /// `requestLine` is logged with the path that is asked for.
    AnnouncedList(Configuration::RemoteState remotesToken, Storage::IFileLoader& fileLoader,
                  Configuration::IOptionsFactory& optionsFactory, ILog& log, std::string_view requestLine);

    /// Read at its first use. A later frame may replace it, so don't keep it.
    const TState& State();
    Corvane::Event<> Replaced;

private:
    void HandleRemoteUpdate();
    void Request(int version);
    Corvane::Task<> HandleResponse(int requestedVersion, Storage::RestResponse response);
    void Take(std::shared_ptr<TState> received, int requestedVersion, const std::string& url);

    Storage::IFileLoader& fileLoader;
    Configuration::IOptions<int>& configKeyOption;
    ILog& log;
    std::string_view requestLine;
    std::shared_ptr<TState> state;
};

} // namespace Orvel::ToolKit::CrossPromotion

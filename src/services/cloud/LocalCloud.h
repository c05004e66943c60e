#pragma once
#include "corvane/core/Fields.h"
#include "corvane/system/StoredFile.h"
#include "foundation/threading/IApplicationLifetimeEvents.h"
#include "services/cloud/Diary.h"
#include "services/cloud/ServerFile.h"

namespace Orvel::ToolKit::Cloud {

/// Stands in for the maker's cloud, and never leaves this machine. Its server is the ServerFile, which it reads anew
/// for each fetch; what it would send goes into the Diary.
class LocalCloud final : public ICloud {
public:
    /// What stays between launches, in cloud/active.json of the data folder.
    struct Active {
        FIELDS(Active, values, appInstanceId)
        std::map<std::string, std::string> values;
        std::string appInstanceId;
    };

    LocalCloud(Diary& diary, Corvane::Ref<IApplicationLifetimeEvents> lifetime);

    Corvane::Task<DependencyStatus> CheckAndFixDependencies() override;
    void CreateDefaultApp() override {} // there is nothing to set up
    Corvane::Task<std::string> GetInstallationToken() override;

    /// The server's seconds are real ones: they pass while the game's time stands still, and in the background.
    Corvane::Task<> Fetch(std::chrono::seconds cacheExpiration) override;
    FetchInfo LastFetch() const override { return lastFetch; }
    Corvane::Task<> Activate() override;
    std::vector<std::string> ActiveKeys() const override;
    std::string ActiveValue(const std::string& key) const override;

    void EnableAnalytics() override { isAnalyticsEnabled = true; }
    void SetUserProperty(const std::string& name, const std::string& value) override;
    void LogEvent(const std::string& name, std::span<const Parameter> parameters) override;
    void SetSessionTimeout(std::chrono::seconds timeout) override { sessionTimeout = timeout; }
    /// The second in which the session began. It fails when the cloud couldn't start.
    Corvane::Task<std::int64_t> GetSessionId() override;
    Corvane::Task<std::string> GetAppInstanceId() override;

private:
    void NoteAnswer(const ServerFile& server);
    void Save();
    void OnPauseChanged(bool isPaused);
    void RenewExpiredSession();

    Diary& diary;
    DependencyStatus dependencies = DependencyStatus::Available;
    std::atomic<bool> isAnalyticsEnabled = false;

    int fetchCount = 0;
    FetchInfo lastFetch;
    std::optional<std::map<std::string, std::string>> fetched;
    Active active;
    std::optional<Corvane::StoredFile> activeFile; // none without a data folder

    std::chrono::seconds sessionTimeout = std::chrono::minutes(30);
    std::int64_t sessionId;
    std::optional<Corvane::DateTime> leftAt; // while the game is in the background
};

} // namespace Orvel::ToolKit::Cloud

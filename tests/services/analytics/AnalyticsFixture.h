/*
 * Builds the analytics pipeline on a temporary data folder and records what reaches a client. A
 * test calls Install first, then adds its clients, then calls Start, and calls Load when the
 * service loaders should run. Events may be tracked before a client is initialized.
 */
#pragma once
#include "foundation/services/IServiceLoader.h"
#include "services/DataFolderFixture.h"
#include "services/analytics/AnalyticsClient.h"
#include "services/analytics/AnalyticsInject.h"
#include "services/analytics/AnalyticsService.h"
#include "services/prefs/ShareServices.h"

namespace Analytics = Orvel::ToolKit::Analytics;

/// Notes what it would send, as "name a=1 b=x". It is initialized when the test says so.
template<int Number = 0> struct NotingClient final : Analytics::AnalyticsClient {
    explicit NotingClient(Corvane::Maybe<Corvane::Named<"noting", Analytics::IAnalyticsFilter>> filter)
        : AnalyticsClient(this, Logging::Off, filter.Get()) {}

    Corvane::Task<> Initialize() override { return {}; }
    using AnalyticsClient::SetInitialized;

    void SendEvent(const Orvel::ToolKit::AnalyticsKey& key, const Analytics::Parameters& parameters) override {
        std::string line = key.ToString();
        for (const auto& [name, value] : parameters) line += " " + name + "=" + value.ToText();
        // Runs before the lock is taken, so the callback may report an event itself without
        // blocking on sentLock.
        if (whileSending) whileSending(line);
        std::lock_guard hold(sentLock);
        sent.push_back(line);
    }

    std::function<void(const std::string&)> whileSending;
    std::mutex sentLock;
    std::vector<std::string> sent;
};

class AnalyticsTest : public DataFolderTest {
protected:
    /// The pipeline without any client.
    static Analytics::AnalyticsInject Install() {
        Orvel::ToolKit::Prefs::DiSharePreferences(Services()).BindSharedPrefs();
        return Analytics::DiAnalytics(Services());
    }
    // Each Number makes a type of its own, so a test can bind several clients. Binding the class
    // to itself as well lets the test resolve the client it has to control.
    template<int Number = 0> static NotingClient<Number>& AddClient() {
        Services().Bind<NotingClient<Number>>().template To<Analytics::IAnalyticsClient>().ToSelf();
        return Services().Resolve<NotingClient<Number>>();
    }
    static Analytics::IAnalyticsService& Start() {
        Services().BuildEagerServices();
        Services().Initialize();
        return Services().Resolve<Analytics::IAnalyticsService>();
    }
    // Starts the loaders without waiting for them; what they leave pending needs frames to finish.
    static void Load() {
        for (auto* loader : Services().ResolveAll<Orvel::ToolKit::IServiceLoader>()) loader->Load().Forget();
    }
    static Orvel::ToolKit::AnalyticsKey Key(std::string text) { return Orvel::ToolKit::LegacyAnalyticsKey(text); }
};

/*
 * Plays the cloud behind ICloud, with a delay and an outcome scripted for each operation by name.
 * Each operation goes through Note, which records the call and looks up its trouble; those with a
 * task then pass through Begin and Pass, which wait and end as told, while the others go through
 * Call. Values travel from server to fetched and on to active, so that a test can tell a fetch
 * from an activation.
 */
#pragma once
#include "corvane/core/Waits.h"
#include "services/cloud/ICloud.h"

#include <map>

namespace Orvel::ToolKit::Cloud {

/// A cloud that does what the test says. Bind it before BindCloudService, and end the world before it goes.
///
///     cloud.trouble["Fetch"] = {.seconds = 5, .end = FakeCloud::End::Fails};
struct FakeCloud final : ICloud {
    /// `Throws` from the call itself; the others are how its task ends. An operation without a task throws for all.
    enum class End { Well, Fails, Cancelled, Throws };
    struct Trouble {
        double seconds = 0; // whatever the game's time does
        End end = End::Well;
    };
    // Looked up at the moment of the call and not used up by it: an entry holds for later calls of
    // that name until the test changes it.
    std::map<std::string, Trouble> trouble; // by the name of the operation

    DependencyStatus dependencies = DependencyStatus::Available;
    // A test fills server. Each step copies the whole map over the former one, so keys that are
    // gone from the server disappear from the later maps too.
    std::map<std::string, std::string> server, fetched, active;
    FetchInfo lastFetch;
    std::int64_t sessionId = 1;
    // Mutable because const operations are recorded as well.
    mutable std::vector<std::string> calls; // the names of the operations, in their order

    Corvane::Task<DependencyStatus> CheckAndFixDependencies() override {
        return Give(Begin("CheckAndFixDependencies"), dependencies);
    }
    void CreateDefaultApp() override { Call("CreateDefaultApp"); }
    Corvane::Task<std::string> GetInstallationToken() override {
        return Give(Begin("GetInstallationToken"), std::string("secret"));
    }

    Corvane::Task<> Fetch(std::chrono::seconds) override { return FetchAfter(Begin("Fetch")); }
    FetchInfo LastFetch() const override { return Call("LastFetch"), lastFetch; }
    Corvane::Task<> Activate() override { return ActivateAfter(Begin("Activate")); }
    std::vector<std::string> ActiveKeys() const override {
        Call("ActiveKeys");
        std::vector<std::string> keys;
        for (const auto& [key, value] : active) keys.push_back(key);
        return keys;
    }
    std::string ActiveValue(const std::string& key) const override {
        // An unknown key gives the same empty string as a key whose value is empty.
        return Call("ActiveValue"), active.contains(key) ? active.at(key) : "";
    }

    void EnableAnalytics() override { Call("EnableAnalytics"); }
    void SetUserProperty(const std::string&, const std::string&) override { Call("SetUserProperty"); }
    void LogEvent(const std::string&, std::span<const Parameter>) override { Call("LogEvent"); }
    void SetSessionTimeout(std::chrono::seconds) override { Call("SetSessionTimeout"); }
    Corvane::Task<std::int64_t> GetSessionId() override { return Give(Begin("GetSessionId"), sessionId); }
    Corvane::Task<std::string> GetAppInstanceId() override {
        return Give(Begin("GetAppInstanceId"), std::string("instance"));
    }

private:
    Trouble Note(const std::string& name) const {
        calls.push_back(name);
        return trouble.contains(name) ? trouble.at(name) : Trouble();
    }
    // There is no task that could fail later, so an end other than Well throws here, and seconds
    // has no effect.
    void Call(const std::string& name) const {
        if (Note(name).end != End::Well) throw Corvane::Error(name + " has thrown");
    }
    // Deliberately no coroutine: Throws must leave the call before there is a task, whereas a
    // throw inside Pass becomes the way its task ends.
    Corvane::Task<> Begin(const std::string& name) const {
        const Trouble how = Note(name);
        if (how.end == End::Throws) throw Corvane::Error(name + " has thrown");
        return Pass(name, how);
    }
    // Takes its parameters by value, since the caller's may be gone while it is suspended.
    static Corvane::Task<> Pass(std::string name, Trouble how) {
        // Unscaled time: with seconds = 5, begun at 2.0, the wait is over once the clock reads 7.0
        // or more, even if the game stands still.
        const double until = Corvane::Time().unscaled + how.seconds;
        if (how.seconds > 0) co_await Corvane::WaitUntil([until] { return Corvane::Time().unscaled >= until; });
        if (how.end == End::Fails) throw Corvane::Error(name + " has failed");
        if (how.end == End::Cancelled) throw Corvane::Cancelled();
    }
    // The result is copied when the operation is called, so changing the field during the wait no
    // longer alters the answer.
    template<class T> static Corvane::Task<T> Give(Corvane::Task<> call, T result) {
        co_await call;
        co_return result;
    }
    Corvane::Task<> FetchAfter(Corvane::Task<> call) {
        lastFetch.status = FetchInfo::Status::Pending;
        // Settled gives the status without throwing, so Failure can be noted first. The second
        // co_await then passes the error on, and fetched keeps its former values.
        const bool isDone = co_await call.Settled() == Corvane::TaskStatus::Done;
        lastFetch.status = isDone ? FetchInfo::Status::Success : FetchInfo::Status::Failure;
        co_await call;
        fetched = server;
    }
    Corvane::Task<> ActivateAfter(Corvane::Task<> call) {
        co_await call;
        active = fetched;
    }
};

} // namespace Orvel::ToolKit::Cloud

#pragma once
#include "corvane/system/DateTime.h"
#include "services/DataFolderFixture.h"
#include "storage/IFileLoader.h"
#include "storage/StorageServicesInject.h"
#include "storage/StorageTypes.h"
#include "storage/server/StorageServer.h"

#include <thread>

namespace Orvel::ToolKit::Storage {

/// An account that the test sets, whatever the remote configuration says.
struct AccountByHand final : IObjectStorageAccountProvider {
    explicit AccountByHand(std::string endpoint) : endpoint(std::move(endpoint)) {}
    std::string Account() const override { return "test"; }
    std::string PrimaryEndpoint() const override { return endpoint; }
    std::string StorageToken() const override { return token; }

    std::string endpoint, token;
};

/// Adds a storage server to a fixture with a data folder, and an IFileLoader that asks it. Frames wait for running
/// requests, so each ends in the frame after the one that has sent it. For a slow server, switch that off with
/// `WorkerThreads::WaitEachFrame(false)` and use RunUntil.
template<std::derived_from<DataFolderTest> Base> class WithStorage : public Base {
protected:
    WithStorage() {
        RegisterStorageTypes();
        Corvane::WorkerThreads::WaitEachFrame(true);
        BindStorage();
    }
    ~WithStorage() override {
        this->EndWorld();
        Corvane::WorkerThreads::WaitEachFrame(false);
    }

    /// Once more after Relaunch.
    void BindStorage() {
        Corvane::SetToFixedTime(Corvane::Time()); // the cache dates its files by it
        Corvane::Container& services = Base::Services();
        services.Bind<IObjectStorageAccountProvider>().FromInstance(account);
        DiStorageServices(services).BindFileLoader();
    }
    static IFileLoader& Files() { return Base::Services().template Resolve<IFileLoader>(); }

    /// Runs frames until something holds, and tells whether it did within 20 real seconds.
    [[nodiscard]] static bool RunUntil(const std::function<bool()>& holds) {
        using namespace std::chrono;
        for (const auto end = steady_clock::now() + 20s; !holds(); std::this_thread::sleep_for(1ms)) {
            if (steady_clock::now() > end) return false;
            Corvane::world->Frame(1 / 60.0f);
        }
        return true;
    }

    StorageServer server{"test"};
    AccountByHand account{server.Endpoint()};
};

using StorageTest = WithStorage<DataFolderTest>;

} // namespace Orvel::ToolKit::Storage

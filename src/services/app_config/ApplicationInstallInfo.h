/*
 * Lets callers ask whether another app is installed without knowing where the answer comes from.
 * One implementation asks the device and the other answers from its own public fields;
 * UtilitiesSystemInject decides which of them the container gives out for the interface.
 */
#pragma once
#include "corvane/core/Container.h"

#include <set>

namespace Orvel::ToolKit::App {

class IApplicationInstallInfo {
public:
    virtual ~IApplicationInstallInfo() = default;
    /// By its identifier, such as "com.orvel.yumbalo".
    virtual bool IsInstalled(const std::string& applicationId) const = 0;
};

/// Asks the device.
class ApplicationInstallInfo final : public IApplicationInstallInfo {
public:
    bool IsInstalled(const std::string& applicationId) const override;
};

/// Says what it has been told.
class SimulatedApplicationInfo final : public IApplicationInstallInfo {
public:
    SimulatedApplicationInfo() = default;
    explicit SimulatedApplicationInfo(bool all) : AllApplicationsInstalled(all) {}
    explicit SimulatedApplicationInfo(std::set<std::string> installed) : InstalledApplications(std::move(installed)) {}

    std::set<std::string> InstalledApplications;
    // Outranks the set: while it is true, the set isn't looked at. With the default false and an
    // empty set, no app counts as installed.
    bool AllApplicationsInstalled = false;

    // With the flag on, even an empty identifier is installed, unlike in ApplicationInstallInfo,
    // where it never is.
    bool IsInstalled(const std::string& applicationId) const override {
        return AllApplicationsInstalled || InstalledApplications.contains(applicationId);
    }
};

/// Binds one of the two.
struct UtilitiesSystemInject {
    // Only a reference, so the container must outlive this object.
    Corvane::Container& container;

    UtilitiesSystemInject& BindApplicationInstallInfo();
    UtilitiesSystemInject& BindInstalledInfo() { return BindApplicationInstallInfo(); }
    UtilitiesSystemInject& BindSimulatedApplicationInfo();
};
inline UtilitiesSystemInject DiApplicationInstallInfo(Corvane::Container& container) { return {container}; }

} // namespace Orvel::ToolKit::App

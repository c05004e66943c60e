/*
 * Supplies startup units whose behaviour is laid down in a plan, such as order, size, duration and
 * failure. Bind registers one unit per plan under the tested interface, and each unit writes its
 * name into a story shared by all, so a test can see what began and in which order. The story
 * belongs to the caller and must outlive the units.
 */
#pragma once
#include "corvane/core/Container.h"
#include "corvane/core/Waits.h"
#include "framework/startup/IStartupable.h"

#include <thread>

namespace Orvel::Template::Vizu {

struct ITestUnit : IStartupable {};

// Tests fill this by position or by designated names, so the order of the fields is part of its
// use.
struct UnitPlan {
    std::string name;
    int order = 0;
    bool isMandatory = true;
    int size = 100;
    double seconds = 0;
    std::exception_ptr failure{};
    std::chrono::milliseconds blocked{}; // first, within the frame
};

/// Does what its plan says, and notes when it begins.
class PlannedUnit final : public ITestUnit {
public:
    using Story = std::vector<std::string>;
    PlannedUnit(const UnitPlan& plan, Story* const& story) : plan(plan), story(*story) {}
    static void Bind(Corvane::Container& container, Story& story, std::initializer_list<UnitPlan> plans) {
        for (const UnitPlan& plan : plans) container.Bind<PlannedUnit>().To<ITestUnit>().Single(plan, &story);
    }

    StartupState State() const override { return StartupState::NonTryStartup; }
    int Order() const override { return plan.order; }
    bool IsMandatory() const override { return plan.isMandatory; }
    StartupableSize Size() const override { return {plan.size}; }
    Corvane::Task<StartupResult> Startup() override {
        // Noted before anything can wait or throw, so a unit that fails is in the story too.
        story.push_back(plan.name);
        if (plan.blocked.count() > 0) std::this_thread::sleep_for(plan.blocked);
        if (plan.seconds > 0) co_await Corvane::Delay(plan.seconds);
        if (plan.failure) std::rethrow_exception(plan.failure);
        co_return StartupResult{.Message = plan.name};
    }

private:
    UnitPlan plan;
    Story& story;
};

} // namespace Orvel::Template::Vizu

#pragma once
#include "corvane/core/Routine.h"
#include "menus/rate_app/IRateAppEngine.h"
#include "menus/rate_app/IRateAppLogic.h"
#include "menus/side_menus/ISupportEngine.h"

// The steps of StandardRateAppLogic. A step becomes the present one before it is entered; entering it may already lead
// to the next one, or end the run.

namespace Orvel::ToolKit::StandardMenus {

/// Between two runs: takes the next answer.
class EvaluationState final : public IRateAppState {
public:
    EvaluationState(IRateAppEngine& rateAppEngine, ISupportEngine& supportEngine)
        : rateAppEngine(rateAppEngine),
          supportEngine(supportEngine) {}

    void Execute(const EventArgs& args, const RateAppConfig& config) override;

private:
    IRateAppEngine& rateAppEngine;
    ISupportEngine& supportEngine;
};

/// What the steps of a run hand on. Callbacks keep a copy, since their step may be gone when they are called.
struct RateAppRun {
    IRateAppEngine& rateAppEngine;
    ISupportEngine& supportEngine;
    RateAppConfig config;

    /// Ends the run: the logic is ready for the next one, then comes the callback, then the engine's Finish.
    void RestoreInitialState(const RateAppFinishEventArgs& finishState,
                             const std::function<void()>& callback = {}) const;
};

/// A step within a run.
class TerminateState : public IRateAppState {
public:
    explicit TerminateState(RateAppRun run) : run(std::move(run)) {}

    virtual void Enter() = 0;
    void Execute(const EventArgs&, const RateAppConfig&) override {}
    bool IsAbandoned() const override { return awaited.expired(); }

protected:
    /// The events for a gate or menu. Its view is the only one to keep them, so their end tells that it has gone.
    template<class Args> MenuEvents<Args> Await(MenuEvents<Args> events) {
        auto kept = std::make_shared<const MenuEvents<Args>>(std::move(events));
        awaited = kept;
        return {.Closed = [kept](const Args& args) { kept->FireClosed(args); },
                .Succeed = [kept](const Args& args) { kept->FireSucceed(args); }};
    }

    const RateAppRun run;

private:
    std::weak_ptr<const void> awaited;
};

/// After a good answer.
class ParentalOrSystemRateState final : public TerminateState {
public:
    using TerminateState::TerminateState;
    void Enter() override;
};

/// After a bad answer.
class ParentalOrContactUsMenuState final : public TerminateState {
public:
    using TerminateState::TerminateState;
    void Enter() override;
};

/// Waits for the gate. When that isn't passed, the run ends with `closed`.
class ParentalGateState final : public TerminateState {
public:
    ParentalGateState(RateAppRun run, std::function<void()> success, RateAppFinishEventArgs closed)
        : TerminateState(std::move(run)),
          success(std::move(success)),
          closed(closed) {}
    void Enter() override;

private:
    const std::function<void()> success;
    const RateAppFinishEventArgs closed;
};

/// Opens the store or the platform's review form, and tells the share step what to wait for.
class SystemRateUsState final : public TerminateState {
public:
    using TerminateState::TerminateState;
    void Enter() override;
};

/// Waits until the parent is back from rating, then for the share menu. Dropping it stops the first of these.
class ShareMenuState final : public TerminateState, public std::enable_shared_from_this<ShareMenuState> {
public:
    using TerminateState::TerminateState;
    ~ShareMenuState() override { openShareMenu.Stop(); }

    void Enter() override;
    /// All but going to the background counts as being back.
    void Execute(const EventArgs& args, const RateAppConfig&) override;
    bool IsAbandoned() const override { return !openShareMenu.IsRunning() && TerminateState::IsAbandoned(); }

private:
    static Corvane::Routine TryOpenShareMenu(std::weak_ptr<ShareMenuState> step);
    void OpenShareMenu();

    Corvane::RoutineHandle openShareMenu;
};

/// Waits for the contact menu.
class ContactUsMenuState final : public TerminateState {
public:
    using TerminateState::TerminateState;
    void Enter() override;
};

} // namespace Orvel::ToolKit::StandardMenus

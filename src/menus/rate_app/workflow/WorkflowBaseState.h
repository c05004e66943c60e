#pragma once
#include "menus/rate_app/RateAppEvents.h"
#include "menus/side_menus/IShareMenu.h"

#include <memory>
#include <vector>

namespace Orvel::ToolKit::StandardMenus {

/// What the nodes of one run tell each other.
struct WorkflowContext {
    RateAppEventArgs RateAppMenuResponse{};
    bool ParentalGateSucceed = false, ContactUsSucceed = false, ShareMenuSucceed = false; // each of the latest one
    ShareMenuEventArgs ShareMenuMenuResponse{};
    RateAppFinishEventArgs FinishData{.RateAppMenuClosed = true}; // the outcome, were the run to end now
};

/// A node in the graph of a run.
class WorkflowBaseState {
public:
    /// Who keeps this keeps the graph, too.
    using Context = std::shared_ptr<WorkflowContext>;
    using Condition = std::function<bool(const WorkflowContext&)>;

    virtual ~WorkflowBaseState() = default;

    WorkflowBaseState& AddTransition(WorkflowBaseState& to, Condition condition) {
        transitions.push_back({&to, std::move(condition)});
        return *this;
    }
    void Enter(const Context& context) {
        if (DoEnter(context) == MoveOn::AtOnce) Transit(context);
    }
    /// Enters the first node whose condition holds, if any.
    void Transit(const Context& context) {
        for (const Transition& transition : transitions)
            if (transition.condition(*context)) return transition.to->Enter(context);
    }

protected:
    enum class MoveOn { AtOnce, Later }; // later: the node calls Transit itself
    virtual MoveOn DoEnter(const Context& context) = 0;

private:
    struct Transition {
        WorkflowBaseState* to;
        Condition condition;
    };
    std::vector<Transition> transitions;
};

/// Writes a graph as one would say it:
///
///     Transit(gate, mail, &WorkflowContext::ParentalGateSucceed).Else().Transit(finish);
///     Always(mail).Transit(finish);
namespace CleanCodeExtensions {

struct TransitInvoker {
    WorkflowBaseState& state;
    WorkflowBaseState::Condition when;

    TransitInvoker Transit(WorkflowBaseState& to) const { return {state.AddTransition(to, when), when}; }
    TransitInvoker Else() const { return {state, std::not_fn(when)}; }
};

inline TransitInvoker Transit(WorkflowBaseState& state, WorkflowBaseState& to, WorkflowBaseState::Condition when) {
    return TransitInvoker{state, std::move(when)}.Transit(to);
}
inline TransitInvoker Always(WorkflowBaseState& state) {
    return {state, [](const WorkflowContext&) { return true; }};
}

} // namespace CleanCodeExtensions

} // namespace Orvel::ToolKit::StandardMenus

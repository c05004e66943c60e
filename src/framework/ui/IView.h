#pragma once
#include "corvane/core/Task.h"
#include "framework/ui/ViewType.h"

namespace Orvel::Template::Vizu {

/// How a view ended: the action of the button that closed it, or one of these.
struct ViewAction {
    std::string value;
    friend auto operator<=>(const ViewAction&, const ViewAction&) = default;

    static const ViewAction Empty, Auto, Close, OpenMiniGame;
};
inline const ViewAction ViewAction::Empty{""};
inline const ViewAction ViewAction::Auto{"Auto"};
inline const ViewAction ViewAction::Close{"Close"};
inline const ViewAction ViewAction::OpenMiniGame{"OpenMiniGame"};

struct ViewResult {
    ViewAction action;

    static const ViewResult Empty;
};
inline const ViewResult ViewResult::Empty{};

/// Something that covers the screen until the player is done with it.
class IView {
public:
    virtual ~IView() = default;
    /// Appears, and ends when the view does. Cancelled when the view is destroyed in another way.
    virtual Corvane::Task<ViewResult> Show() = 0;
    /// Disappears for good, in answer to an action.
    virtual Corvane::Task<> Hide(ViewAction action) = 0;
    /// Takes away a view that won't be shown.
    virtual void CleanUpBeforeShow() = 0;
};

/// What factories give when there is nothing to show.
class NullView final : public IView {
public:
    Corvane::Task<ViewResult> Show() override { co_return ViewResult::Empty; }
    Corvane::Task<> Hide(ViewAction) override { return {}; }
    void CleanUpBeforeShow() override {}
};

} // namespace Orvel::Template::Vizu

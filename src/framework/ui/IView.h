#pragma once
#include "corvane/core/Task.h"

#include <string>

namespace Orvel::Template::Vizu {

/// Which view to build: the name of its template. Each kind of view declares its own.
struct ViewType {
    std::string value;
    friend bool operator==(const ViewType&, const ViewType&) = default;
};

/// How a view ended: the action of the button that closed it, or one of these.
struct ViewAction {
    std::string value;
    friend bool operator==(const ViewAction&, const ViewAction&) = default;

    static const ViewAction Empty, Close;
};
inline const ViewAction ViewAction::Empty{""};
inline const ViewAction ViewAction::Close{"Close"};

struct ViewResult {
    ViewAction action;
};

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

} // namespace Orvel::Template::Vizu

#pragma once
#include <any>
#include <functional>
#include <string>

namespace Orvel::ToolKit::StandardMenus {

/// A menu in the form that older apps know.
class IMenuDesign {
public:
    /// It gets the record of the view's own event, such as RateButtonEventArgs.
    using Callback = std::function<void(const std::any& answer)>;

    virtual ~IMenuDesign() = default;
    /// False when nothing is shown. Either callback may be absent.
    virtual bool Show(const std::string& design, Callback success, Callback closed) = 0;
};

} // namespace Orvel::ToolKit::StandardMenus

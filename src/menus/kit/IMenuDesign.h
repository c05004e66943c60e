#pragma once
#include <functional>
#include <string>

namespace Orvel::ToolKit::StandardMenus {

/// A menu in the form that older apps know.
class IMenuDesign {
public:
    virtual ~IMenuDesign() = default;
    /// False when nothing is shown. Either callback may be absent.
    virtual bool Show(const std::string& design, std::function<void()> success, std::function<void()> closed) = 0;
};

} // namespace Orvel::ToolKit::StandardMenus

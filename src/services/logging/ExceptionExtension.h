#pragma once
#include <exception>
#include <string>

namespace Orvel::ToolKit {

/// The messages of an error, of the errors that it was thrown with, and of all that an aggregate holds, one a line.
std::string ToFormattedString(const std::exception_ptr& exception);

} // namespace Orvel::ToolKit

#pragma once
#include <exception>
#include <string>
#include <vector>

namespace Orvel::ToolKit {

/// An error, and behind it those that it was thrown with, or all that an aggregate holds with theirs.
std::vector<std::exception_ptr> GetAllExceptions(const std::exception_ptr& exception);

/// Their messages, one a line; blank ones are left out.
std::string ToFormattedString(const std::exception_ptr& exception);

/// A message and the error, if any, that is its reason: "not saved: the disk is full".
std::string WithReason(std::string message, const std::exception_ptr& exception);

} // namespace Orvel::ToolKit

#pragma once
#include <string>

namespace Corvane {

/// The calls that have led the calling thread here, each on a new line, the latest first. Each is a place in the
/// program file; llvm-symbolizer turns it into a function and a line of code.
std::string StackTrace();

} // namespace Corvane

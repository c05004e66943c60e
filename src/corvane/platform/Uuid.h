#pragma once
#include <string>

namespace Corvane {

/// An identifier that nobody else has, such as "3f2b8c1e-7a40-4d9b-b6e2-05c9d1a47f38". Its chance is the system's, so
/// no seed repeats it and no game is changed by it. Any thread may call it.
std::string NewUuid();

} // namespace Corvane

#pragma once
#include <string>
#include <vector>

namespace Corvane {

/// The functions of this program that have led the calling thread here, the latest first: "Game::Oven::Bake". A lambda
/// counts as the function that it stands in. Those of libraries, and what the compiler has inlined, are missing.
std::vector<std::string> StackTrace();

} // namespace Corvane

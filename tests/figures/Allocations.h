#pragma once
#include <cstddef>

/// How often the program has asked for memory.
extern std::size_t allocations;

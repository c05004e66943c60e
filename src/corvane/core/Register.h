#pragma once
#include "corvane/core/ValueTypes.h"

namespace Corvane {

/// Makes classes known to authored data. Each library has one file that lists its own; a base class comes with the
/// first class that has it, and calling this again changes nothing.
template<class... T> void Register() { (Detail::ListType(Detail::RegisterOne<T>()), ...); }

} // namespace Corvane

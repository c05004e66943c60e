#pragma once
#include "corvane/core/Error.h"

#include <string_view>

/// The iPhone's store of secrets. This build has none: each of these throws NotSupported.
namespace Orvel::ToolKit::Prefs::Keychain {

using Text = std::string_view;
inline constexpr Text DefaultService = "default", DefaultGroup = "COMMON";

[[noreturn]] inline void Refuse() { throw Corvane::NotSupported("this build has no keychain"); }

inline std::string GetValue(Text /*keyName*/, Text = DefaultService) { Refuse(); }
inline void SetValue(Text /*keyName*/, Text /*value*/, Text = DefaultService) { Refuse(); }
inline void DeleteValue(Text /*keyName*/, Text = DefaultService) { Refuse(); }

inline std::string GetSharedValue(Text /*keyName*/, Text = DefaultGroup, Text = DefaultService) { Refuse(); }
inline void SetSharedValue(Text /*keyName*/, Text /*value*/, Text = DefaultGroup, Text = DefaultService) { Refuse(); }
inline void DeleteSharedValue(Text /*keyName*/, Text = DefaultGroup, Text = DefaultService) { Refuse(); }

} // namespace Orvel::ToolKit::Prefs::Keychain

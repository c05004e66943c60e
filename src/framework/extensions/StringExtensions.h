#pragma once
#include <string>

namespace Orvel::Template::Vizu {

/// What the name of a copied object ends with.
inline constexpr std::string_view CloneSuffix = "(Clone)";
/// The text without it, wherever it stands.
std::string ReplaceCloneSuffix(std::string text);

/// At most the first so many characters of a UTF-8 text.
std::string Truncate(std::string text, std::size_t maxLength);

} // namespace Orvel::Template::Vizu

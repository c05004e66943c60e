#pragma once
#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace Corvane {

/// Tells the versions of a bundle apart. Whoever asks for the bundle chooses it; nothing is computed.
struct Hash128 {
    std::array<std::uint32_t, 4> words{};

    constexpr Hash128() = default;
    constexpr Hash128(std::uint32_t a, std::uint32_t b, std::uint32_t c, std::uint32_t d) : words{a, b, c, d} {}
    /// The one that a plain version number stands for.
    static constexpr Hash128 OfVersion(std::uint32_t version) { return {0, 0, 0, version}; }

    /// 32 hexadecimal digits, in lower case.
    std::string ToText() const;
    /// Reads them in either case; nothing for any other text.
    static std::optional<Hash128> Parse(std::string_view text);

    friend auto operator<=>(const Hash128&, const Hash128&) = default;
};

} // namespace Corvane

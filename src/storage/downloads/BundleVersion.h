#pragma once
#include "corvane/bundles/Hash128.h"
#include "corvane/system/Format.h"

namespace Orvel::ToolKit::Storage {

/// Names a bundle.
struct BundleInfo {
    std::string Name{}, Subpath{};

    std::string ToDebugStr(bool addFieldNames) const {
        return Corvane::Format(addFieldNames ? R"(Name: "{0}" Subpath: "{1}")" : "{0} {1}", Name, Subpath);
    }
    friend bool operator==(const BundleInfo&, const BundleInfo&) = default;
};

/// Names one version of it.
struct BundleVersion : BundleInfo {
    std::string Hash{};    // that of the cache, in 32 hexadecimal digits; or empty
    std::uint32_t CRC = 0; // 0 checks nothing

    /// All zeros for a text that is no hash.
    Corvane::Hash128 GetHash128() const { return Corvane::Hash128::Parse(Hash).value_or(Corvane::Hash128()); }
    std::string ToDebugStr() const { return Corvane::Format(R"("{0}" "{1}" "{2}" "{3}")", Name, Subpath, Hash, CRC); }
    friend bool operator==(const BundleVersion&, const BundleVersion&) = default;
};

} // namespace Orvel::ToolKit::Storage

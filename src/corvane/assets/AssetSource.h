#pragma once
#include "corvane/scene/TimeAllowance.h"

#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace Corvane {

/// Named files that assets are made from: the program's content, or anything else that has bytes. Each source has names
/// of its own, and what its files refer to is looked for in it alone. Several threads call it at once.
class AssetSource {
public:
    virtual ~AssetSource() = default;

    /// Names come from data, so they may be any text.
    virtual bool Has(const std::string& name) const = 0;
    /// All bytes of a file; throws when they can't be had.
    virtual std::string Read(const std::string& name) const = 0;
    /// Whether others than the program's makers may have written it: then it is a bundle (bundles/BundleTypes.h).
    virtual bool IsForeign() const { return false; }

    /// Parses a file; what is wrong with it comes with its name.
    nlohmann::ordered_json ReadJson(const std::string& name) const;

    /// That of a bundle, for the main thread alone; null for the program's own content.
    TimeAllowance* Allowance() const { return IsForeign() ? &allowance : nullptr; }

private:
    mutable TimeAllowance allowance;
};

/// What was loaded from a source keeps it.
using SourcePtr = std::shared_ptr<const AssetSource>;

/// The folders of Content.
const SourcePtr& ContentSource();

} // namespace Corvane

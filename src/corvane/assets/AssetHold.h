#pragma once
#include <utility>

namespace Corvane {

/// The file that an asset, a template or a scene was made from, as far as those who hold it see it.
class AssetOrigin {
    friend class AssetHold;
    friend class Assets;

    int holders = 0;
    static inline bool anyLostItsLast = false; // since Assets has looked
};

/// Keeps loaded what was made from a file, and all that this refers to. Null holds nothing.
class AssetHold {
public:
    AssetHold() = default;
    explicit AssetHold(AssetOrigin* origin) : origin(origin) {
        if (origin) ++origin->holders;
    }
    AssetHold(const AssetHold& other) : AssetHold(other.origin) {}
    AssetHold& operator=(AssetHold other) noexcept {
        std::swap(origin, other.origin);
        return *this;
    }
    ~AssetHold() {
        if (origin && --origin->holders == 0) AssetOrigin::anyLostItsLast = true;
    }

    AssetOrigin* Origin() const { return origin; }

private:
    AssetOrigin* origin = nullptr;
};

} // namespace Corvane

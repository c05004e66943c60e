#pragma once
#include "cross_promo/config/ConfigPathProvider.h"
#include "cross_promo/config/RemoteJsonConfig.h"

namespace Orvel::ToolKit::CrossPromotion {

/// One of the four promotion files, which the storage has for each app in numbered versions. The record T lists
/// `codeVersion` among its fields, and has a LocalPrefsTopic and a `static constexpr ConfigPathProvider PathProvider`.
template<class T> class BaseConfig : public RemoteJsonConfig<T> {
public:
    static constexpr int FormatIteration = 0;
    static std::string ResourcePath() { return T::PathProvider.ResourcePath(); }

    /// The stored file, else the shipped copy, else an empty record; the log tells which.
    static std::shared_ptr<T> CreateFromSavedData();

    int codeVersion = 0;
};

} // namespace Orvel::ToolKit::CrossPromotion

/*
 * Loads a promotion file through RemoteJsonConfig and logs the version and source, or an error
 * when no source was found. The template's body is here and not in the header, so it exists for
 * just the types instantiated at the end.
 */
#include "cross_promo/config/BaseConfig.h"

#include "cross_promo/config/AppTransferBundlesConfig.h"
#include "cross_promo/config/AppTransferConfig.h"
#include "cross_promo/config/CrossPromoConfig.h"
#include "cross_promo/service/TypeExtensions.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

template<class T> std::shared_ptr<T> BaseConfig<T>::CreateFromSavedData() {
    ILog& log = LogFactory::CreateFor<BaseConfig>(TypeExtensions::GetNiceName<BaseConfig>());
    std::string source;
    std::shared_ptr<T> config = RemoteJsonConfig<T>::CreateFromSavedData(source);
    if (source.empty())
        log.Error("Cannot find source file; init empty instance, v 0");
    else
        log.Info("Initialise v {0} from {1}", config->codeVersion, source);
    return config;
}

// A further config type needs its own line here, with its full definition included above, or its
// users won't link.
template class BaseConfig<CrossPromoConfig>;
template class BaseConfig<BundlesConfig>;
template class BaseConfig<AppTransferConfig>;
template class BaseConfig<AppTransferBundlesConfig>;

} // namespace Orvel::ToolKit::CrossPromotion

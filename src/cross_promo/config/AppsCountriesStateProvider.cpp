/*
 * Hands its services to the AnnouncedList that answers State, together with a log and the text for
 * its requests.
 */
#include "cross_promo/config/AppsCountriesStateProvider.h"

#include "cross_promo/service/LogConstants.h"
#include "services/logging/LogFactory.h"

namespace Orvel::ToolKit::CrossPromotion {

// The log is created with the same constant that AppsCountriesState uses when it reports which
// source it loaded from.
AppsCountriesStateProvider::AppsCountriesStateProvider(Storage::IFileLoader& fileLoader,
                                                       Configuration::RemoteState remotesStateChangeToken,
                                                       Configuration::IOptionsFactory& optionsFactory)
    : list(remotesStateChangeToken, fileLoader, optionsFactory,
           LogFactory::CreateFor<AppsCountriesStateProvider>(LogConstants::AppsCountriesStateLog),
           "requesting config: {0}") {}

} // namespace Orvel::ToolKit::CrossPromotion

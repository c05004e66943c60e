#pragma once
#include "corvane/assets/Asset.h"

namespace Orvel::Template::Vizu {

/// Where the maker's legal pages are, as web addresses.
struct LinkData final : Corvane::Asset {
    FIELDS(LinkData, PrivacyPolicyUrl, TermsOfUseUrl)
    std::string PrivacyPolicyUrl, TermsOfUseUrl;
};

} // namespace Orvel::Template::Vizu

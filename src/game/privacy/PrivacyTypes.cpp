/*
 * Registers the components of the privacy page and its links with Corvane.
 */
#include "game/GameTypes.h"

#include "corvane/core/Container.h"
#include "corvane/core/Register.h"
#include "game/privacy/LinkSetter.h"
#include "game/privacy/PrivacyPolicyView.h"
#include "game/privacy/TermsSubscriber.h"

namespace Orvel::Yumbalo {

void RegisterPrivacyTypes() {
    Corvane::Register<PrivacyPolicyView, PrivacyPolicyCloseButton, TermsSubscriber>();
    // LinkSetter itself is left out: it is abstract, as Address is pure virtual.
    Corvane::Register<SetPrivacyPolicyLink, SetTermsOfUseLink>();
}

} // namespace Orvel::Yumbalo

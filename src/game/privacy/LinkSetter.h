#pragma once
#include "corvane/text/TextGraphic.h"
#include "framework/vizu_services/LinkData.h"

namespace Orvel::Yumbalo {

/// Writes an address into a link of the text on its object, and again after each translation: the tables of texts hold
/// no addresses. Links whose tags are alike all get it, so give each a placeholder of its own.
class LinkSetter : public Corvane::Component {
    FIELDS(LinkSetter, LinkIndex)
public:
    int LinkIndex = 0; // which link, from 0 on; where there is no such one, nothing changes

    void Construct(Corvane::Ref<Template::Vizu::LinkData> given) { linkData = given; }
    /// Throws when that link's tag has no end.
    void UpdateLink();

protected:
    void Wake() override;
    virtual const std::string& Address() const = 0;

    Corvane::Ref<Template::Vizu::LinkData> linkData;

private:
    Corvane::Ref<Corvane::TextGraphic> text;
};

class SetPrivacyPolicyLink final : public LinkSetter {
    FIELDS(SetPrivacyPolicyLink)
    const std::string& Address() const override { return linkData->PrivacyPolicyUrl; }
};

class SetTermsOfUseLink final : public LinkSetter {
    FIELDS(SetTermsOfUseLink)
    const std::string& Address() const override { return linkData->TermsOfUseUrl; }
};

} // namespace Orvel::Yumbalo

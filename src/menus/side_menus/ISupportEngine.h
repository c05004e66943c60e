#pragma once
#include "menus/side_menus/IContactUsMenu.h"

namespace Orvel::ToolKit::StandardMenus {

/// A parent's way to a human: a mail to the maker, with a report about the device that can be read before it is sent.
/// The parental gate is the caller's business.
class ISupportEngine {
public:
    virtual ~ISupportEngine() = default;
    /// Hands that mail to the mail program.
    virtual void OpenSupport() = 0;
    /// The mail as a link. Its headings are English, or Ukrainian while the interface is.
    virtual std::string CreateSupportUri() = 0;
    /// Reports the answer of the contact menu; without one both values are null.
    virtual void SendAnalytics(const std::optional<ContactUsEventArgs>& analytics) = 0;
};

/// What older apps called. Each of these throws.
namespace SupportEngine {
inline void OpenSupport() { throw Corvane::NotSupported("OpenSupport is not implemented"); }
inline std::string CreateSupportUri() { throw Corvane::NotSupported("CreateSupportUri is not implemented"); }
inline void SendAnalytics(const ContactUsEventArgs&) {
    throw Corvane::NotSupported("SendAnalytics is not implemented");
}
} // namespace SupportEngine

} // namespace Orvel::ToolKit::StandardMenus

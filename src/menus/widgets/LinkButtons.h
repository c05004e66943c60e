#pragma once
#include "foundation/enums/ZomaAppPlatform.h"
#include "foundation/serialization/SerializableDictionaryBase.h"
#include "menus/side_menus/ISupportEngine.h"
#include "menus/widgets/BaseOpenUrlButton.h"

namespace Orvel::ToolKit::StandardMenus {

/// Opens the link that it has for this platform, or else its default.
class UriOpenButton : public BaseOpenUrlButton {
    FIELDS(UriOpenButton, defaultUri, _uri)
public:
    using ZomaAppPlatformAndStringDictionary = SerializableDictionaryBase<ZomaAppPlatform, std::string>;

    std::string defaultUri;
    /// An empty map gets the default for iOS and Android.
    ZomaAppPlatformAndStringDictionary& uri();

protected:
    std::string GetUri() override;

private:
    ZomaAppPlatformAndStringDictionary _uri;
};

/// Opens the brand's home page.
class UrlHomeButton : public BaseOpenUrlButton {
    FIELDS(UrlHomeButton)
protected:
    std::string GetUri() override;
};

/// Opens a mail to the brand's support.
class SupportButton : public BaseOpenUrlButton {
    FIELDS(SupportButton)
protected:
    void Construct(ISupportEngine& engine) { supportEngine = &engine; }
    std::string GetUri() override;

private:
    Corvane::Injected<ISupportEngine> supportEngine;
};

} // namespace Orvel::ToolKit::StandardMenus

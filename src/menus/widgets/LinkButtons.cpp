/*
 * Supplies the addresses for three link buttons: one from its own map by platform, one from the
 * app's configuration, one from the support engine.
 */
#include "menus/widgets/LinkButtons.h"

#include "foundation/collections/DictionaryExtensions.h"
#include "foundation/enums/EnumExtensions.h"
#include "menus/kit/WarnDiResolve.h"
#include "services/app_config/AppConfig.h"

namespace Orvel::ToolKit::StandardMenus {

auto UriOpenButton::uri() -> ZomaAppPlatformAndStringDictionary& {
    if (_uri.IsEmpty()) _uri = {{ZomaAppPlatform::ios, defaultUri}, {ZomaAppPlatform::android, defaultUri}};
    return _uri;
}

std::string UriOpenButton::GetUri() {
    // uri() fills an empty map first; TryAdd then covers a platform that still has no entry, so At
    // finds one.
    TryAdd(uri(), EnumExtensions::Platform(), defaultUri);
    return _uri.At(EnumExtensions::Platform());
}

std::string UrlHomeButton::GetUri() { return App::AppConfig::HomeUrl(); }

std::string SupportButton::GetUri() { return WarnDiResolve::For(*this, supportEngine).CreateSupportUri(); }

} // namespace Orvel::ToolKit::StandardMenus

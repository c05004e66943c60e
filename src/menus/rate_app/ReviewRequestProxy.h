#pragma once

namespace Orvel::ToolKit::StandardMenus {

/// The way to the app's page in the store. It counts and reports nothing, and no gate stands before it.
namespace ReviewRequestProxy {

/// At the reviews. The server's "ztk_rw_url" may say "appPage" for the page itself, or any other address, which opens
/// as it stands.
void OpenStore();
/// Stands for the platform's own review form, and leads to the same page.
inline void OpenReview() { OpenStore(); }

} // namespace ReviewRequestProxy

} // namespace Orvel::ToolKit::StandardMenus

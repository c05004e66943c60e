/*
 * Fills the console's "Tools" menu with inspectors and two connection checks. AddTools hands the
 * console a command for each entry, and the console owns it from then on. The checks build an
 * address, pass it with a caption to RequestSender and return without waiting for the answer.
 */
#include "services/debug_tools/AddTools.h"

#include "corvane/system/Format.h"
#include "services/app_config/AppCommonConfig.h"
#include "services/app_config/Brands.h"
#include "services/debug_tools/remote_prefs/RemoteEditorViewBuilder.h"
#include "services/debug_tools/remote_prefs/RemotePrefsViewBuilder.h"
#include "services/debug_tools/tools/LocalPrefsViewBuilder.h"
#include "services/debug_tools/tools/ModulesVersionViewBuilder.h"
#include "services/debug_tools/tools/RequestSender.h"
#include "services/reachability/Utilities.h"

namespace Orvel::ToolKit::DebugConsole {

namespace {

struct InternetConnectionState final : Command {
    void Execute(Console&) override {
        RequestSender::CheckConnection(Network::Utilities::PublicAddress, "Check internet connection").Forget();
    }
};

struct ObjectStorageConnectionState final : Command {
    void Execute(Console&) override {
        // Neither check waits for the other, so the two answers may come in either order.
        Check(App::OrvelStorageAccount, "Check storage ORVEL connection");
        Check(App::QuistaroStorageAccount, "Check storage KWEM connection");
    }
    static void Check(std::string_view account, std::string caption) {
        using namespace App::AppCommonConfig;
        // Only the second slash is added here, so ObjectStorageUrl has to end with its own: for an
        // account "a" the result is the URL, then AUTH_a/, then the container.
        const std::string url = Corvane::Format("{0}AUTH_{1}/{2}", ObjectStorageUrl, account, ObjectStorageContainer);
        RequestSender::CheckConnection(url, caption).Forget();
    }
};

} // namespace

void AddTools(Console& console) {
    // The path is the entry's place in the menu and also the key for Console::Execute, so callers
    // that run a command by its path must change with it.
    console.Add("Tools/Local Prefs Inspector", std::make_unique<LocalPrefsInspector>());
    console.Add("Tools/Modules Inspector", std::make_unique<ModulesVersionInspector>());
    console.Add("Tools/Remote Prefs Inspector", std::make_unique<RemotePrefsInspector>());
    console.Add("Tools/Remotes Editor", std::make_unique<DebugRemotePrefsInspector>());
    console.Add("Tools/Check internet connection", std::make_unique<InternetConnectionState>());
    console.Add("Tools/Check storage connection", std::make_unique<ObjectStorageConnectionState>());
}

} // namespace Orvel::ToolKit::DebugConsole

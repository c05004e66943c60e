#pragma once
#include "corvane/core/JsonText.h"
#include "services/cloud/ICloud.h"

#include <map>

namespace Orvel::ToolKit::Cloud {

/// How the maker's server behaves today: cloud/server.json of the data folder, or else that of the content.
struct ServerFile {
    enum class Answer { success, throttled, error, cancelled };

    std::map<std::string, std::string> values; // what isn't a text, as its JSON
    Answer fetch = Answer::success;
    double seconds = 0; // until that answer comes
    DependencyStatus dependencies = DependencyStatus::Available;

    /// As it is now. Throws an Error that names the file and its fault.
    static ServerFile Read();
    /// Until the world ends the server has these values, too, in place of those that its file gives the same keys.
    static void Announce(const Corvane::Json& values);
};

} // namespace Orvel::ToolKit::Cloud

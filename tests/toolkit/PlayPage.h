#pragma once
#include <string>
#include <vector>

namespace Toolkit {

struct PageReport {
    int exitCode = -1;              // 0 only if nothing was logged as an error
    std::vector<std::string> story; // what the page has told
    std::string diary;              // cloud/events.jsonl
};

/// Starts the whole program with the scene "Toolkit", without a window, opens a page and plays a script there. Besides
/// the usual steps it knows `action N`, a tap on the Nth button of the left column, counted from 0, and `page NAME`.
/// Pictures stay in the folder `pictures` of the build: `shot pictures/popup.png`. `server`, if given, is
/// cloud/server.json.
PageReport PlayPage(const std::string& page, const std::string& script, const std::string& server = "");

} // namespace Toolkit

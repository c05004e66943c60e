/*
 * Lists the stored preferences as inputs and writes edits back one by one. Each of the buttons
 * ends in Refresh, which rebuilds the list from the storage. Report reads the drawn nodes, so
 * Refresh must have run before it, as it does when the view is shown.
 */
#include "services/debug_tools/tools/LocalPrefsViewBuilder.h"

#include "services/prefs/LocalPrefs.h"

namespace Orvel::ToolKit::DebugConsole {

using Prefs::LocalPrefs;

static void Edit(Node& input) {
    const std::string& key = input.caption;
    // Read before the overwrite; an absent key stays distinct from an empty text.
    const std::optional<std::string> former = LocalPrefs().GetBy(key);
    LocalPrefs().SetBy(key, input.text);
    if (LocalPrefs().Save()) return;
    // If "3" was changed to "7" and the save fails, storage and input both return to "3". A key
    // that was absent is deleted again.
    former ? LocalPrefs().SetBy(key, *former) : LocalPrefs().DeleteKey(key);
    input.text = former.value_or("");
}

LocalPrefsViewBuilder::LocalPrefsViewBuilder(Console& console) : View(console) {
    OfferToShare([this] { return Report(); });
    Node& actions = root.AddCategory("Actions");
    actions.AddButton("Refresh", "action", [this] { Refresh(); });
    actions.AddButton("Save/Flush", "action", [this] { Flush(); });
    actions.AddButton("Delete All Keys", "delete", [this] { DeleteAllKeys(); });
}

void LocalPrefsViewBuilder::Refresh() {
    std::vector<std::string> keys = LocalPrefs().Keys();
    std::ranges::sort(keys);
    root.Remove(resultNode);
    resultNode = &root.AddCategory(WithTime("Local Prefs - "));
    for (const std::string& key : keys) resultNode->AddInput(key, LocalPrefs().GetBy(key).value_or(""), Edit);
}

void LocalPrefsViewBuilder::Flush() {
    LocalPrefs().Save();
    Refresh();
}

void LocalPrefsViewBuilder::DeleteAllKeys() {
    LocalPrefs().Reset();
    // Between the reset and the save, so that what the commands keep is written back and saved
    // with the rest.
    console.SaveCommandFields();
    Flush();
}

std::string LocalPrefsViewBuilder::Report() const {
    std::string text = ReportHeading();
    for (const Node& input : resultNode->children) text += Corvane::Format("{0}: {1}\n", input.caption, input.text);
    return text;
}

} // namespace Orvel::ToolKit::DebugConsole

/*
 * Lists the versions of two groups of packages and offers the same data as text, to log or to
 * share. Refresh redraws both groups, while ToLogString asks VersionCollector itself, so the text
 * doesn't depend on what is drawn.
 */
#include "services/debug_tools/tools/ModulesVersionViewBuilder.h"

#include "services/logging/LogFactory.h"
#include "services/versions/VersionCollector.h"

namespace Orvel::ToolKit::DebugConsole {

using namespace PackagesVersionsCollector;

ModulesVersionViewBuilder::ModulesVersionViewBuilder(Console& console) : View(console) {
    OfferToShare(ToLogString);
    Node& actions = root.AddCategory("Actions");
    actions.AddButton("Refresh", "action", [this] { Refresh(); });
    actions.AddButton("Log", "action", [] { LogFactory::CreateFor<ModulesVersionViewBuilder>().Debug(ToLogString()); });
}

void ModulesVersionViewBuilder::Refresh() {
    // Takes the member pointer by reference, so that each group replaces its own category and
    // remembers the new one.
    auto draw = [this](Node*& category, const char* title, std::span<const PackageVersion> packages) {
        root.Remove(category);
        category = &root.AddCategory(WithTime(title));
        // Read-only inputs show name and version apart, and Type leaves them unchanged.
        for (const PackageVersion& package : packages)
            category->AddInput(package.Name, package.Version).isReadOnly = true;
    };
    draw(corvaneNode, "Corvane modules ", VersionCollector::PackagesVersions());
    draw(libraryNode, "Library modules ", VersionCollector::LibraryVersions());
}

std::string ModulesVersionViewBuilder::ToLogString() {
    std::string text = ReportHeading() + "Library packages:\n";
    // Each package's text is appended as it is, with no separator added here.
    for (const PackageVersion& package : VersionCollector::LibraryVersions()) text += package.ToString(true);
    text += "\nCorvane packages:\n";
    for (const PackageVersion& package : VersionCollector::PackagesVersions()) text += package.ToString(true);
    return text;
}

} // namespace Orvel::ToolKit::DebugConsole

#pragma once
#include "corvane/core/OrderedMap.h"
#include "corvane/platform/Opener.h"
#include "services/debug_tools/console/Node.h"

#include <memory>

namespace Orvel::ToolKit::DebugConsole {

class Console;

/// One page of the console. Its nodes are all there is to it, so a change needs no redrawing.
class View {
public:
    explicit View(Console& console) : console(console) {}
    View(const View&) = delete;
    virtual ~View() = default;

    Node root;
    Node actionButton; // beside its title; no button unless the view makes it one

    /// It comes to the top, for the first time or again.
    virtual void OnPrepareToShow() {}

protected:
    /// Makes the action button share a text.
    void OfferToShare(std::function<std::string()> text);
    /// A caption with the local time behind it.
    static std::string WithTime(const std::string& caption);
    /// How every report begins: which app, which device, and a rule.
    static std::string ReportHeading();

    Console& console;
};

/// An entry of the console's menu.
class Command {
public:
    virtual ~Command() = default;
    virtual void Execute(Console& console) = 0;
    /// One that keeps something in the local preferences writes it there.
    virtual void SaveFields() {}
};

/// A command that shows a view, which it makes the first time and then keeps.
template<std::derived_from<View> ViewBuilder> class ViewCommand : public Command {
public:
    void Execute(Console& console) override;

private:
    std::shared_ptr<ViewBuilder> viewBuilder;
};

/// The developer console, as plain data without a picture: a menu of commands, and a stack of views. No command closes
/// it. Its views use the world's services, so it goes before they do.
///
///     console.Execute("Tools/Local Prefs Inspector");
///     console.Top()->root.Find("launches")->Type("7");
class Console {
public:
    explicit Console(Corvane::Opener& opener) : opener(opener) {}
    Console(const Console&) = delete;

    /// Throws for a path that is taken.
    void Add(const std::string& menuPath, std::unique_ptr<Command> command);
    /// Throws for a path that it doesn't have.
    void Execute(const std::string& menuPath);
    /// Lets every command save its fields.
    void SaveCommandFields();

    void Push(std::shared_ptr<View> view);
    /// Back to the view before, or to the menu.
    void Pop();
    /// Null while the menu is shown.
    View* Top() const { return views.empty() ? nullptr : views.back().get(); }

    /// One line that tells the app and the device.
    static std::string AppAndDeviceInfo();
    /// Opens a mail without recipient that has the text as its body; an error line when that fails.
    void Share(std::string_view text);

private:
    Corvane::Opener& opener;
    Corvane::OrderedMap<std::string, std::unique_ptr<Command>> commands;
    std::vector<std::shared_ptr<View>> views;
};

template<std::derived_from<View> ViewBuilder> void ViewCommand<ViewBuilder>::Execute(Console& console) {
    if (!viewBuilder) viewBuilder = std::make_shared<ViewBuilder>(console);
    console.Push(viewBuilder);
}

} // namespace Orvel::ToolKit::DebugConsole

/*
 * Builds the tree of nodes behind a view and plays the user's part on it. Callers may keep the
 * reference that an Add method returns, since a list doesn't move its elements. Press and Type
 * check the kind, change the node's state where it has one, and run its action last, so the action
 * finds the new value.
 */
#include "services/debug_tools/console/Node.h"

#include "corvane/core/Error.h"

namespace Orvel::ToolKit::DebugConsole {

static Node& Append(Node& parent, Node child) { return parent.children.emplace_back(std::move(child)); }

/// By a copy of the action, since that may take the node away.
static void Act(Node& node) {
    // An empty action is skipped, so an input without a handler just keeps its text.
    if (const Node::OnChange action = node.action) action(node);
}

Node& Node::AddCategory(std::string caption) { return Append(*this, {Kind::Category, caption}); }
Node& Node::AddText(std::string caption) { return Append(*this, {Kind::Text, caption}); }

Node& Node::AddButton(std::string caption, std::string icon, std::function<void()> onPress) {
    return Append(*this, {.kind = Kind::Button, .caption = caption, .icon = icon, .action = [=](Node&) { onPress(); }});
}
Node& Node::AddInput(std::string caption, std::string text, OnChange onChange) {
    return Append(*this, {.kind = Kind::Input, .caption = caption, .text = text, .action = onChange});
}
Node& Node::AddCheckbox(std::string caption, bool isTicked, OnChange onChange) {
    return Append(*this, {.kind = Kind::Checkbox, .caption = caption, .isTicked = isTicked, .action = onChange});
}

void Node::Remove(Node*& child) {
    // Compares addresses, not captions, so a namesake stays.
    children.remove_if([&](const Node& each) { return &each == child; });
    child = nullptr;
}

Node* Node::Find(std::string_view beginning) {
    for (Node& child : children) {
        // Depth first: all that is below a child comes before its next sibling.
        if (child.caption.starts_with(beginning)) return &child;
        if (Node* below = child.Find(beginning)) return below;
    }
    return nullptr;
}

void Node::Press() {
    if (kind != Kind::Button && kind != Kind::Checkbox) throw Corvane::InvalidOperation(caption + " can't be pressed");
    if (kind == Kind::Checkbox) isTicked = !isTicked;
    Act(*this);
}

void Node::Type(std::string newText) {
    if (kind != Kind::Input) throw Corvane::InvalidOperation(caption + " is no input");
    // A read-only input ignores typing without an error.
    if (isReadOnly) return;
    text = std::move(newText);
    Act(*this);
}

} // namespace Orvel::ToolKit::DebugConsole

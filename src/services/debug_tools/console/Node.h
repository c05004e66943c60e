#pragma once
#include <functional>
#include <list>
#include <string>

namespace Orvel::ToolKit::DebugConsole {

/// One line of a view, with the lines below it. A node stays where it is in memory until it is removed.
struct Node {
    enum class Kind { Category, Text, Button, Input, Checkbox };
    using OnChange = std::function<void(Node& changed)>;

    Kind kind = Kind::Category;
    std::string caption{};
    std::string icon{};       // of a button
    std::string text{};       // of an input
    bool isReadOnly = false;  // the same
    bool isTicked = false;    // of a checkbox
    bool isCollapsed = false; // of a category
    OnChange action{};
    std::list<Node> children{};

    // Each adds its last child.
    Node& AddCategory(std::string caption);
    Node& AddText(std::string caption);
    Node& AddButton(std::string caption, std::string icon, std::function<void()> onPress);
    Node& AddInput(std::string caption, std::string text, OnChange onChange = {});
    Node& AddCheckbox(std::string caption, bool isTicked, OnChange onChange);
    /// Takes off a child and forgets it; null is ignored.
    void Remove(Node*& child);

    /// The first one below it whose caption begins so, or null.
    Node* Find(std::string_view beginning);

    // What a user does. They throw for the wrong kind of node, and the node may be gone afterwards.
    void Press(); // a button or a checkbox
    void Type(std::string newText);
};

} // namespace Orvel::ToolKit::DebugConsole

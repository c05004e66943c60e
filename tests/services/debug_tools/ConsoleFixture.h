#pragma once
#include "services/debug_tools/AddTools.h"
#include "services/remote_config/ConfigurationFixture.h"

namespace Orvel::ToolKit::DebugConsole {

/// A console with all tools, whose mails are only noted.
class ConsoleTest : public Configuration::ConfigurationTest {
protected:
    ConsoleTest() { AddTools(console); }

    /// The node of the top view whose caption begins so.
    Node& At(const std::string& beginning) {
        if (Node* found = console.Top()->root.Find(beginning)) return *found;
        throw Corvane::Error("the view has no " + beginning);
    }
    /// The inputs of a category as "a=1 b=2".
    std::string Listed(const std::string& category) {
        std::string all;
        for (const Node& input : At(category).children)
            all += (all.empty() ? "" : " ") + input.caption + "=" + input.text;
        return all;
    }
    std::string SharedMail() {
        console.Top()->actionButton.Press();
        return opener.Opened().at(opener.Opened().size() - 1);
    }

    Corvane::Opener opener{""};
    Console console{opener};
};

} // namespace Orvel::ToolKit::DebugConsole

#pragma once
#include "scenario/player/ScenarioPlayer.h"

namespace Orvel::ToolKit::Scenario {

// The objects that the raw lines of a player's script refer to, without running it. What is missing, or no T, is null.

namespace Detail {
Corvane::Object* ObjectOfLine(const ScenarioPlayer& player, std::string_view line);
std::vector<Corvane::Object*> ObjectsOfCommand(const ScenarioPlayer& player, std::string_view command);
} // namespace Detail

/// That of the line's first reference.
template<class T> T* GetObjectFromLine(const ScenarioPlayer& player, std::string_view line) {
    return dynamic_cast<T*>(Detail::ObjectOfLine(player, line));
}

/// Those of the lines that have the command and an object, and of the lines right after them that begin with an object.
/// Each comes once, null too.
template<class T> std::vector<T*> GetAllObjectsForCommand(const ScenarioPlayer& player, std::string_view command) {
    std::vector<T*> distinct;
    for (Corvane::Object* object : Detail::ObjectsOfCommand(player, command))
        if (T* each = dynamic_cast<T*>(object); std::ranges::count(distinct, each) == 0) distinct.push_back(each);
    return distinct;
}

} // namespace Orvel::ToolKit::Scenario

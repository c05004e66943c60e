#pragma once
#include "corvane/math/Rect.h"
#include "corvane/ui/GUIStyle.h"

#include <map>
#include <memory>
#include <string>
#include <vector>

namespace Orvel::ToolKit::Scenario {

// What a script editor keeps of the lines that it shows. A state is any object of the editor's own.

struct DisplayElement {
    Corvane::GUIStyle GUIStyle{};
    std::string Text{};
    Corvane::Rect Rect{};
    std::shared_ptr<void> State{};
    int YMinL = 0, YMaxL = 0;

    /// As wide as the element, and as high as its line.
    Corvane::Rect RectL() const { return {Rect.x, float(YMinL), Rect.width, float(YMaxL) - float(YMinL)}; }
    bool IsMeta() const;
};

struct DisplayLine {
    std::vector<DisplayElement> Elements;
    Corvane::Rect Rect;
    Corvane::GUIStyle ZeroStyle;
    std::shared_ptr<void> ZeroState;
    bool CanFold = false;
    int FoldLevel = 0, FoldCount = 0, IL = 0, IE = 0;
    int Indentation = 0; // how many of the elements
    bool IsAllWhitespace = false;

    bool IsFolded() const;
    std::string IndentationText() const;
    bool IsComment() const;
};

struct SerializerState {
    DisplayLine DLine;
    std::string Line;
    Corvane::GUIStyle BaseStyle;
    std::map<std::shared_ptr<void>, Corvane::GUIStyle> Styles;
    std::shared_ptr<void> State;
    int IL0 = 0, IE0 = 0, IL1 = 0, IE1 = 0;
    std::vector<std::string> Lines;
    std::vector<DisplayLine> DLines;
    bool ForClipboard = false;
    std::string Newline, Result;
};

} // namespace Orvel::ToolKit::Scenario

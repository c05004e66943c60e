#pragma once
#include "scenario/stages/Stage.h"

namespace Orvel::ToolKit::Scenario {

/// A block, which runs the lines under its own: the root of a thread, the call of a macro, or one of
///
///     nested 3 thread=blink    so many passes, one a frame, and for ever below 0; with a name, beside what goes on
///     if [a] >= 2              once if it holds: = <> < <= > >= for numbers, == != for texts, or one number but 0
///
/// A line with a double quote is ignored. In any other the variables are replaced; then it is an assignment (Stage.h),
/// a command, a macro (StageMacro.h) or a comment, or else it is reported and passed over. Lines cost no frame. The
/// last word of any but an assignment may be an exit symbol, which acts whatever the line is.
class StageNested : public Stage {
public:
    static constexpr std::string_view IgnoreEntrySymbol = "\"";
    /// Go on with the loop's next pass; leave the loop; end the thread.
    static constexpr std::string_view ContinueSymbol = "<", BreakSymbol = ">", ReturnSymbol = "^";

    void Init(std::string_view commandName, Arguments args) override;
    void Update() override;
    void OnGUI() override;

    /// The stage of the line that it is at; null between passes.
    Stage* CurrentStage() const { return stage.get(); }

    /// The numbers of all lines below that are no assignment, command or macro known now; comments are among them. It
    /// runs nothing. With `debugErrors` it logs what running them would.
    std::vector<int> CheckErrors(bool debugErrors);

    /// The local time before a message: "9:5:3.42: message".
    static std::string AddTime(std::string_view message);

private:
    enum class ExitMode { None, Continue, Break };
    struct Statement {
        std::string message; // with the variables replaced
        std::string text;    // and without comments in parentheses
        bool isAssignment;
    };

    bool RunLines();
    std::shared_ptr<Stage> ParseStage(ScenarioEntry& entry);
    std::optional<Statement> Read(ScenarioEntry& entry, Budget& budget) const;
    bool PassesLabelSearch(std::string& text);
    void Exit(std::string_view symbol);
    std::shared_ptr<Stage> StartCommand(ScenarioEntry& entry, const std::string& name, Arguments args);
    std::shared_ptr<Stage> CallMacro(const ScenarioEntry& entry, const std::string& name, Arguments args);
    void CheckLines(ScenarioEntry& parent, bool debugErrors, std::vector<int>& errorLines) const;
    bool IsRunnable(ScenarioEntry& entry, bool debugErrors) const;

    std::size_t StageID = 0; // the line that it is at
    int loopCount = 1;       // passes left
    ExitMode exitMode = ExitMode::None;
    bool isIf = false;
    std::shared_ptr<Stage> stage;
};

} // namespace Orvel::ToolKit::Scenario

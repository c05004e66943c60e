/*
 * Runs a block of script lines so that it can pause at a line and go on there in the next frame.
 * `Update` makes a pass through `RunLines`, which has `ParseStage` turn a line into an immediate
 * effect or into a child stage that is updated until it finishes. `Read` does the text work for
 * both running and checking. Control moves through flags: `exitMode` on the blocks, `StopScenario`
 * and `GotoLabel` on the thread they share.
 */
#include "scenario/stages/StageNested.h"

#include "corvane/system/Device.h"
#include "corvane/system/Format.h"
#include "scenario/player/ScenarioPlayer.h"
#include "scenario/stages/ScenarioStages.h"
#include "scenario/stages/StageMacro.h"
#include "scenario/stages/Substitution.h"
#include "scenario/text/StringExtensions.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

// Decides on the words after "if". With "==" the words "1" and "1.0" differ, with "=" they are
// equal; two words, or an unknown comparison, count as false.
static bool Holds(Arguments condition) {
    if (condition.size() == 1) return FloatArgAt(condition, 0, 0) != 0;
    if (condition.size() != 3) return false;
    const std::string_view comparison = condition[1];
    if (comparison == "==") return condition[0] == condition[2];
    if (comparison == "!=") return condition[0] != condition[2];

    const float a = FloatArgAt(condition, 0, 0), b = FloatArgAt(condition, 2, 0);
    if (comparison == "=") return a == b;
    if (comparison == "<>") return a != b;
    if (comparison == "<") return a < b;
    if (comparison == "<=") return a <= b;
    if (comparison == ">") return a > b;
    return comparison == ">=" && a >= b;
}

void StageNested::Init(std::string_view commandName, Arguments args) {
    isIf = commandName == "if";
    if (isIf) return void(IsFinished = IsFinished || !Holds(args));

    loopCount = IntArgAt(args, 0, 1);
    const std::string_view thread = FindArg(args, "thread");
    if (thread.empty()) return;
    Budget::OfScripts().Spend(Budget::Variable + ScenarioPlayer->Owner().name.size());
    ScenarioPlayer->AddThread(std::string(thread), shared_from_this());
}

void StageNested::Update() {
    if (IsFinished) return;
    // Without lines a block with a negative count would never end, so it finishes here. A stop
    // ends block after block, and the root takes the flag back.
    if (ScenarioThread->StopScenario || Source->Subentries.empty()) {
        if (!ParentStage) ScenarioThread->StopScenario = false;
        return void(IsFinished = true);
    }
    // A macro that calls itself gets one deeper with each call, possibly within one frame, so this
    // check ends the recursion.
    Limits::Nesting.Check(Depth);
    if (!RunLines()) return;

    StageID = 0;
    // The label was not found in this pass of the root. With `GotoLoop` the search starts again at
    // the top, and the pass isn't counted.
    if (!ParentStage && !ScenarioThread->GotoLabel.empty() && ScenarioThread->GotoLoop) return;
    // 3 becomes 2, 1 and 0, which ends the loop after the third pass; -1 stays as it is.
    if (loopCount > 0) --loopCount;
    IsFinished = loopCount == 0;
}

/// Whether the pass is over.
bool StageNested::RunLines() {
    for (; StageID < Source->Subentries.size(); ++StageID) {
        // With the budget used up no new line is begun, but one that has a stage goes on.
        // `StageID` stays, so the same line is tried in the next frame.
        if (!stage && Budget::OfScripts().IsUsedUp()) return false;
        if (!stage) stage = ParseStage(Source->Subentries[StageID]);
        if (stage) {
            stage->Update();
            if (!stage->IsFinished) return false;
            stage = nullptr;
        }
        // Looked at once the line's own stage is done: "nested 2 >" first runs its two passes,
        // then leaves this block.
        if (exitMode == ExitMode::None && !ScenarioThread->StopScenario) continue;
        // Continue keeps the passes left; a break or a stop leaves none. The mode is reset, or the
        // next pass would end after its first line.
        if (std::exchange(exitMode, ExitMode::None) != ExitMode::Continue) loopCount = 0;
        break;
    }
    return true;
}

void StageNested::OnGUI() {
    if (!IsFinished && stage) stage->OnGUI();
}

std::string StageNested::AddTime(std::string_view message) {
    const DateParts now = DateTime::Now().Parts();
    return Format("{0}:{1}:{2}.{3}: {4}", now.hour, now.minute, now.second, now.millisecond, message);
}

static void ReportUnknown(const ScenarioEntry& entry, std::string_view message, Budget& budget) {
    if (TrimBlanks(message).empty() || IsScenarioComment(message)) return;
    budget.Spend(Budget::LogLine + message.size());
    Log(LogLevel::Error, Format("Line: {0}, Command not found: {1}", entry.Line, StageNested::AddTime(message)));
}

/// Takes it off the words; empty when they end with none.
static std::string_view TakeExitSymbol(std::vector<std::string_view>& words) {
    const std::string_view last = words.empty() ? "" : words.back();
    if (last != StageNested::ContinueSymbol && last != StageNested::BreakSymbol && last != StageNested::ReturnSymbol)
        return {};
    words.pop_back();
    return last;
}

/// Does what a line says; gives the stage that has to go on with it, if there is one.
std::shared_ptr<Stage> StageNested::ParseStage(ScenarioEntry& entry) {
    ScenarioThread->LastLine = {Tree, entry.Line};
    Budget& budget = Budget::OfScripts();
    std::optional<Statement> statement = Read(entry, budget);
    if (!statement || !PassesLabelSearch(statement->text)) return nullptr;
    if (ScenarioPlayer->PrintTrace && ThisDevice().isDevelopmentBuild) {
        budget.Spend(Budget::LogLine);
        Log(LogLevel::Info, AddTime(statement->message));
    }
    if (statement->isAssignment) {
        AssignVariable(statement->text, entry.ObjectData);
        return nullptr;
    }

    std::vector<std::string_view> words = SplitWords(statement->text);
    budget.Spend(words.size() * Budget::Word);
    Exit(TakeExitSymbol(words));
    if (!words.empty()) {
        const std::string name(words.front());
        const Arguments args = Arguments(words).subspan(1);
        if (ScenarioStages::StageInfoDictionary().Contains(name)) return StartCommand(entry, name, args);
        if (StageMacro::Macros().contains(name)) return CallMacro(entry, name, args);
    }
    ReportUnknown(entry, statement->message, budget);
    return nullptr;
}

/// Where the first ":=" is that isn't part of a comment in parentheses.
static std::size_t FindAssignSymbol(std::string_view line, bool hasBracketComments) {
    // In "(a := b) [n] := 2" the parentheses nearest to the first symbol are "(" and ")", so the
    // second one is taken.
    std::size_t symbol = line.find(Stage::AssignSymbol);
    while (hasBracketComments && symbol != line.npos) {
        const std::size_t before = line.find_last_of("()", symbol), after = line.find_first_of("()", symbol);
        if (before == line.npos || after == line.npos || line[before] != '(' || line[after] != ')') break;
        symbol = line.find(Stage::AssignSymbol, after);
    }
    return symbol;
}

/// Nothing for a line that is ignored.
std::optional<StageNested::Statement> StageNested::Read(ScenarioEntry& entry, Budget& budget) const {
    budget.Spend(Budget::Line + entry.ValueData.size());
    const std::string_view line = TrimBlanks(entry.ValueData);
    // Looked for before the variables are replaced, so a quote in a value doesn't count.
    if (line.find(IgnoreEntrySymbol) != line.npos) return std::nullopt;

    const std::size_t symbol = FindAssignSymbol(line, ScenarioPlayer->UseBracketComments);
    // The name that is assigned must not be replaced: with [n] as 4, "[n] := [n] + 1" becomes "[n]
    // := 4 + 1" and not "4 := 4 + 1".
    const std::size_t unchanged = symbol == line.npos ? 0 : symbol + AssignSymbol.size();
    std::string message(line.substr(unchanged));
    // The order decides when a key is in several sets: the block's text wins, and its value may
    // name a global or local variable. With objects the last one found wins instead, and it is
    // stored in the entry.
    SubstituteTexts(message, Substitutes->Texts(), budget);
    SubstituteTexts(message, ScenarioPlayer::Globals().Texts(), budget);
    SubstituteTexts(message, ScenarioPlayer->LocalValues, budget);
    SubstituteObjects(message, Substitutes->Objects(), entry.ObjectData, budget);
    SubstituteObjects(message, ScenarioPlayer::Globals().Objects(), entry.ObjectData, budget);
    SubstituteObjects(message, ScenarioPlayer->LocalObjectValues, entry.ObjectData, budget);
    // An object name that is still here has no variable; as a blank it can't become a word of the
    // line.
    BlankGroups(message, '{', '}');
    message.insert(0, line.substr(0, unchanged));

    std::string text = message;
    if (ScenarioPlayer->UseBracketComments) {
        BlankGroups(text, '(', ')');
        text = std::string(TrimBlanks(text));
    }
    const bool isAssignment = unchanged > 0 && text.find(AssignSymbol) != text.npos; // a value may close a comment
    return Statement{std::move(message), std::move(text), isAssignment};
}

/// While the thread looks for a label, only blocks are entered. The line that has the label loses it.
bool StageNested::PassesLabelSearch(std::string& text) {
    std::string& label = ScenarioThread->GotoLabel;
    if (label.empty()) return true;
    if (text != label && !text.starts_with(label + ' ')) return text == "nested" || text.starts_with("nested ");
    // If the label is "start", the line "start move 5" ends the search and leaves "move 5"; a line
    // that is only the label leaves nothing and is skipped.
    text.erase(0, std::exchange(label, {}).size() + 1);
    return !text.empty();
}

void StageNested::Exit(std::string_view symbol) {
    if (symbol.empty()) return;
    if (symbol == ReturnSymbol) return void(ScenarioThread->StopScenario = true);
    // A "<" in an "if" inside "nested 3" must end both passes, so blocks are marked up to the
    // first that is no "if". The call of a macro is such a block: a break inside it ends just the
    // call.
    for (auto* block = this; block; block = block->isIf ? dynamic_cast<StageNested*>(block->ParentStage) : nullptr)
        block->exitMode = symbol == ContinueSymbol ? ExitMode::Continue : ExitMode::Break;
}

std::shared_ptr<Stage> StageNested::StartCommand(ScenarioEntry& entry, const std::string& name, Arguments args) {
    std::shared_ptr<Stage> command = ScenarioStages::StageInfoDictionary().At(name).Creator(this, &entry);
    command->Init(name, args);
    // `Init` may hand the stage over to another thread. Then this block must not update it as
    // well, and goes on with its next line.
    return command->ScenarioThread == ScenarioThread ? command : nullptr;
}

std::shared_ptr<Stage> StageNested::CallMacro(const ScenarioEntry& entry, const std::string& name, Arguments args) {
    const StageMacro::Macro& macro = StageMacro::Macros().at(name);
    // Without `Init` the defaults hold: one pass, and no "if". `Create` shares the caller's tree
    // and variables, so both are replaced: the lines need the tree of their definition kept alive,
    // and the caller's variables must stay hidden.
    std::shared_ptr<Stage> call = Create<StageNested>(this, macro.Entry);
    call->Tree = macro.Tree;
    call->Substitutes = std::make_shared<VariableSet>();
    StageMacro::BuildSubstitutes(*macro.Entry, args, *call->Substitutes);
    StageMacro::BuildObjSubstitutes(entry, *call->Substitutes);
    return call;
}

std::vector<int> StageNested::CheckErrors(bool debugErrors) {
    std::vector<int> errorLines;
    if (Source) CheckLines(*Source, debugErrors, errorLines);
    return errorLines;
}

void StageNested::CheckLines(ScenarioEntry& parent, bool debugErrors, std::vector<int>& errorLines) const {
    for (ScenarioEntry& entry : parent.Subentries) {
        // The list then holds only what was found so far.
        if (Budget::OfChecks().IsUsedUp()) return;
        if (!IsRunnable(entry, debugErrors) && entry.Line) errorLines.push_back(*entry.Line);
        CheckLines(entry, debugErrors, errorLines);
    }
}

bool StageNested::IsRunnable(ScenarioEntry& entry, bool debugErrors) const try {
    const std::optional<Statement> statement = Read(entry, Budget::OfChecks());
    if (!statement || statement->isAssignment) return true;
    std::vector<std::string_view> words = SplitWords(statement->text);
    TakeExitSymbol(words);
    const std::string name(ArgAt(words, 0));
    if (ScenarioStages::StageInfoDictionary().Contains(name) || StageMacro::Macros().contains(name)) return true;
    if (debugErrors) ReportUnknown(entry, statement->message, Budget::OfChecks());
    return false;
} catch (const Error& beyondLimit) {
    // A line that goes beyond a limit in `Read` counts as one that can't run, and the check goes
    // on with the next.
    if (debugErrors) LineError(entry.Line, beyondLimit.what()).Report(Tree->Address);
    return false;
}

} // namespace Orvel::ToolKit::Scenario

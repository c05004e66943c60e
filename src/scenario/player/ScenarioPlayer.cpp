/*
 * Starts, advances and ends the threads of a script. TryStart leads through Initialize to Begin,
 * which reads a tree and adds the first thread; Update then gives the threads their turns, drops
 * the finished ones and calls OnScenarioFinish when none is left. A turn goes through Advance,
 * which catches failures and charges the cost to the frame's budget, shared with the other
 * players. Stopping only sets flags on the threads, so the end comes with a later Update. Globals,
 * thread tags and the sync sound are kept per world.
 */
#include "scenario/player/ScenarioPlayer.h"

#include "corvane/core/Clock.h"
#include "corvane/core/PerWorld.h"
#include "scenario/stages/ScenarioStages.h"
#include "scenario/stages/StageNested.h"
#include "scenario/tree/Scenario.h"

namespace Orvel::ToolKit::Scenario {

using namespace Corvane;

namespace {

struct AllPlayers {
    VariableSet globals;
    std::set<std::string> threadTags;
    Ref<AudioSource> syncTimeSound;
    bool syncTimeRealtime = false;
    Ref<ScenarioPlayer> costliest; // in the last frame in which a line was run
};

void CallHooks(std::function<void()> StageInfo::* hook) {
    const auto commands = ScenarioStages::StageInfoDictionary(); // a hook may add one
    for (const auto& [name, command] : commands)
        if (command.*hook) Guarded(name.c_str(), command.*hook);
}

} // namespace

VariableSet& ScenarioPlayer::Globals() { return PerWorld<AllPlayers>().globals; }
const std::set<std::string>& ScenarioPlayer::AllThreadTags() { return PerWorld<AllPlayers>().threadTags; }
Ref<AudioSource>& ScenarioPlayer::SyncTimeSound() { return PerWorld<AllPlayers>().syncTimeSound; }
bool& ScenarioPlayer::SyncTimeRealtime() { return PerWorld<AllPlayers>().syncTimeRealtime; }

float ScenarioPlayer::SyncTime() {
    const AudioSource* sound = SyncTimeSound().Get();
    if (!sound) return SyncTimeRealtime() ? Time().RealTime() : float(Time().game);
    const int rate = sound->clip ? sound->clip->Rate() : 0;
    // Samples over rate give seconds: 22,050 samples at 44,100 per second are 0.5. Without a clip
    // the rate is 0, and so is the time.
    return rate > 0 ? float(double(sound->SamplePosition()) / rate) : 0;
}

void ScenarioPlayer::UpdateTimeVars() { Globals().SetFloatVar("[Time.time]", SyncTime()); }

void ScenarioPlayer::Wake() {
    Runner.Scenario = this;
    SceneLoader::OnOpened.Add(this, &ScenarioPlayer::OnSceneOpened);
    if (InitOnAwake) TryStart();
}

void ScenarioPlayer::Start() {
    if (InitOnStart) TryStart();
    CheckErrors(true);
}

void ScenarioPlayer::OnSceneOpened(Scene&, SceneLoader::Mode mode) {
    if (mode != SceneLoader::Mode::InPlaceOfOthers) return;
    UpdateTimeVars();
    CallHooks(&StageInfo::OnLevelWasLoaded);
}

bool ScenarioPlayer::TryStart() {
    if (IsPlaying()) return false;
    Initialize();
    OnScenarioStart(*this);
    return true;
}

bool ScenarioPlayer::TryStop() {
    // A script still waiting has no thread yet. The one added here has no source, so Setup marks
    // it finished, and the next Update removes it and calls OnScenarioFinish.
    if (std::exchange(waitsToBegin, false)) AddThread("", RootBlock(nullptr)); // to end like any other
    for (const auto& thread : threads) thread->StopScenario = true;
    return IsPlaying();
}

void ScenarioPlayer::Initialize() {
    if (!SourceCode) return;
    UpdateTimeVars();
    CallHooks(&StageInfo::OnScenarioInit);
    Begin();
}

void ScenarioPlayer::Begin() {
    // While this holds, IsPlaying is true and Update calls Begin again in each frame until there
    // is budget left.
    waitsToBegin = Budget::OfScripts().IsUsedUp();
    if (waitsToBegin) return;
    // Cleared first, so that a script that can't be read leaves no tree, and not the one of the
    // last start.
    tree = nullptr;
    try {
        tree = ReadTree(Budget::OfScripts());
    } catch (const LineError& error) {
        error.Report(Address()); // it runs as an empty script, so that who waits for its end isn't left waiting
    }
    AddRootStageThread(true);
}

std::string ScenarioPlayer::Address() const {
    return SourceCode && !SourceCode->address.empty() ? SourceCode->address : Title();
}

/// The component's tree is copied, since it may be edited or destroyed while its lines run.
std::shared_ptr<ScenarioTree> ScenarioPlayer::ReadTree(Budget& budget) {
    const Scenario* scenario = Owner().Get<Scenario>();
    if (!scenario) UseText = true;
    if (!UseText) return std::make_shared<ScenarioTree>(scenario->Title(), scenario->RootEntry);
    ScenarioEntry root;
    ParseSourceCode(root, budget);
    return std::make_shared<ScenarioTree>(Address(), std::move(root));
}

void ScenarioPlayer::ParseSourceCode(ScenarioEntry& rootEntry, Budget& budget) {
    TextWithFields.textWithFieldsInstance = SourceCode;
    ParseLines(TextWithFields, Owner(), rootEntry, budget);
}

void ScenarioPlayer::ParseSourceCode() {
    if (!SourceCode) return;
    // Appends to a copy, so running threads keep the tree they hold, and a failure while parsing
    // leaves the current one as it was.
    ScenarioEntry root = tree ? tree->Root : ScenarioEntry();
    ParseSourceCode(root);
    tree = std::make_shared<ScenarioTree>(Address(), std::move(root));
}

std::shared_ptr<StageNested> ScenarioPlayer::RootBlock(std::shared_ptr<ScenarioTree> of) {
    auto block = std::make_shared<StageNested>();
    // The block points into the tree, so its Tree must share ownership; the address is taken
    // before `of` is moved away.
    block->Setup(nullptr, of ? &of->Root : nullptr);
    block->Tree = std::move(of);
    block->ScenarioPlayer = this;
    return block;
}

void ScenarioPlayer::AddRootStageThread(bool update) {
    UpdateTimeVars();
    ScenarioThread& thread = AddThread("", RootBlock(tree));
    if (update) Advance(thread);
}

ScenarioThread& ScenarioPlayer::AddThread(std::string name, std::shared_ptr<Stage> root) {
    Limits::Threads.Check(threads.size() + 1);
    ScenarioThread& thread = *threads.emplace_back(std::make_unique<ScenarioThread>());
    thread.Tag = name.empty() ? Owner().name : Owner().name + " (" + name + ")";
    thread.Name = std::move(name);
    thread.LastLine = {root->Tree, root->Line};
    root->ParentStage = nullptr;
    root->Depth = 0;
    root->ScenarioThread = &thread;
    thread.RootStage = std::move(root);

    std::set<std::string>& tags = PerWorld<AllPlayers>().threadTags;
    if (tags.size() < MostThreadTags) tags.insert(thread.Tag.substr(0, Limits::Length.most));
    return thread;
}

void ScenarioPlayer::Update() {
    if (waitsToBegin) return Begin();
    if (!IsPlaying()) return;
    UpdateTimeVars();
    for (std::size_t i = 0; i < threads.size(); ++i) Advance(*threads[i]); // they grow meanwhile
    // Removed only after the loop, since a turn still uses its thread when the root has finished.
    std::erase_if(threads, [](const auto& thread) { return thread->RootStage->IsFinished; });
    if (!IsPlaying()) OnScenarioFinish(*this);
}

void ScenarioPlayer::Advance(ScenarioThread& thread) {
    try {
        thread.RootStage->Update();
    } catch (...) {
        thread.RootStage->IsFinished = true;
        Fail(thread.LastLine, Describe(std::current_exception()));
    }
    // Paid after a failure too, or the next thread's turn would begin with this one's cost.
    PayForTurn(thread);
}

/// The last straw may be that of a modest script, so it is the costliest one that has to go.
void ScenarioPlayer::PayForTurn(const ScenarioThread& thread) {
    Budget& budget = Budget::OfScripts();
    const std::size_t turn = budget.EndTurn();
    if (turn == 0) return;
    const long frame = Time().frame;
    cost = {frame, (cost.frame == frame ? cost.characters : 0) + turn, thread.LastLine};

    Ref<ScenarioPlayer>& costliest = PerWorld<AllPlayers>().costliest;
    // Suppose A spends 700,000 and B then 400,000 in one frame. B's turn passes the 1,000,000, but
    // A stays the costliest and is ended. An entry from an earlier frame, or of a destroyed
    // player, gives way at once.
    if (!costliest || costliest->cost.frame != frame || costliest->cost.characters < cost.characters) costliest = this;
    // GoesOn keeps a player that is already stopping from failing again with a second error line.
    if (budget.IsUsedUp() && costliest->GoesOn()) costliest->Fail(costliest->cost.lastLine, Limits::Work.Refusal());
}

bool ScenarioPlayer::GoesOn() const {
    return std::ranges::any_of(threads,
                               [](const auto& each) { return !each->StopScenario && !each->RootStage->IsFinished; });
}

void ScenarioPlayer::Fail(const ScriptLine& at, std::string_view cause) {
    LineError(at.Number, cause).Report(at.Tree ? at.Tree->Address : Address());
    TryStop();
}

std::optional<int> ScenarioPlayer::GetThreadLine(const ScenarioThread* thread) {
    auto* block = thread ? dynamic_cast<const StageNested*>(thread->RootStage.get()) : nullptr;
    if (!block) return std::nullopt;
    // Setup copies a child's line into its parent, so the innermost block reached knows the line
    // of its current stage. Once there is no inner block, the remaining rounds change nothing.
    for (int level = 0; level < 10; ++level)
        if (auto* inner = dynamic_cast<const StageNested*>(block->CurrentStage())) block = inner;
    return block->Line;
}

std::vector<int> ScenarioPlayer::ActiveLines() const {
    std::vector<int> lines;
    for (const auto& thread : threads)
        if (const std::optional<int> line = GetThreadLine(thread.get())) lines.push_back(*line);
    return lines;
}

void ScenarioPlayer::CheckErrors(bool fromCode) {
    if (!SourceCode) return Log(LogLevel::Info, "Missing script asset");
    try {
        errorsLines = RootBlock(ReadTree(Budget::OfChecks()))->CheckErrors(!fromCode);
    } catch (const LineError& error) {
        errorsLines.assign(error.line ? 1 : 0, error.line.value_or(0));
        if (!fromCode) error.Report(Address());
    }
}

} // namespace Orvel::ToolKit::Scenario

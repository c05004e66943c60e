#pragma once
#include "corvane/audio/AudioSource.h"
#include "corvane/scene/SceneLoader.h"
#include "scenario/player/ScenarioThread.h"

#include <set>

namespace Orvel::ToolKit::Scenario {

class StageNested;

struct ScenarioPlayerRunner {
    FIELDS(ScenarioPlayerRunner, Scenario)
    static constexpr Corvane::StoredName formerNames[] = {{"Scenario", "scenario"}};
    Corvane::Ref<ScenarioPlayer> Scenario;
};

/// Runs a script on its scene object; stages/StageNested.h tells the language. Each thread goes on once a frame, in the
/// order in which they began. A failure, or going beyond a limit (Limits.h), ends the whole script with one error line,
/// "scripts/Jump: Line: 4, " and the cause. When all scripts together have used up a frame's budget, the one that
/// has cost most ends, and the others go on in the next frame.
class ScenarioPlayer : public Corvane::Component {
    FIELDS(ScenarioPlayer, InitOnAwake, InitOnStart, UseText, PrintTrace, UseBracketComments, SourceCode, Runner,
           TextWithFields)
public:
    static constexpr Corvane::StoredName formerNames[] = {{"InitOnAwake", "initOnAwake"},
                                                          {"InitOnStart", "initOnStart"},
                                                          {"UseText", "useText"},
                                                          {"PrintTrace", "printTrace"},
                                                          {"UseBracketComments", "useBracketComments"},
                                                          {"SourceCode", "sourceCode"},
                                                          {"Runner", "runner"},
                                                          {"TextWithFields", "textWithFields"}};
    static constexpr int Version = 1; // of the language

    bool InitOnAwake = false, InitOnStart = true;
    bool UseText = false;            // even when there is a Scenario component beside it
    bool PrintTrace = false;         // a development build logs each line
    bool UseBracketComments = false; // what stands in parentheses is a comment
    Corvane::Ref<TextWithFieldsAsset> SourceCode;
    ScenarioPlayerRunner Runner;
    struct TextWithFields TextWithFields;

    /// Variables that the program gives this player alone; those of scripts hide them.
    TextMap LocalValues;
    ObjectMap LocalObjectValues;

    Corvane::Event<ScenarioPlayer&> OnScenarioStart, OnScenarioFinish;

    /// False while it plays. Else it reads the script anew and runs its first lines; true even if there is none.
    bool TryStart();
    /// False unless it plays. The script ends in the player's next frame.
    bool TryStop();
    bool IsPlaying() const { return waitsToBegin || !threads.empty(); }

    const std::vector<std::unique_ptr<ScenarioThread>>& Threads() const { return threads; }
    /// Starts the tree that was read last once more, in a thread of its own; `update` runs its first lines now.
    void AddRootStageThread(bool update);
    /// Makes a stage the root of a new thread; throws when there are too many.
    ScenarioThread& AddThread(std::string name, std::shared_ptr<Stage> root);

    /// The line that a thread is at, seen at most ten blocks deep; that of the first thread; those of all.
    static std::optional<int> GetThreadLine(const ScenarioThread* thread);
    std::optional<int> ActiveLine() const { return GetThreadLine(threads.empty() ? nullptr : threads.front().get()); }
    std::vector<int> ActiveLines() const;

    /// Finds the lines that are no command, and logs them unless `fromCode`. It stops at a line that is beyond a limit
    /// of the script or of the frame.
    void CheckErrors(bool fromCode);
    const std::vector<int>& ErrorsLines() const { return errorsLines; }
    void ClearErrorLines() { errorsLines.clear(); }

    /// Appends the lines of `SourceCode` to an entry, or to the tree that later threads get. Throws a LineError.
    void ParseSourceCode(ScenarioEntry& rootEntry, Budget& budget = Budget::OfScripts());
    void ParseSourceCode();

    // What all players share. Nothing clears it.

    static VariableSet& Globals();
    /// For debugging: the first `MostThreadTags`.
    static const std::set<std::string>& AllThreadTags();
    static constexpr std::size_t MostThreadTags = 1'000;

    /// The seconds that scripts see as "[Time.time]": where that sound stands, or else real time, or else game time.
    static float SyncTime();
    static Corvane::Ref<Corvane::AudioSource>& SyncTimeSound();
    static bool& SyncTimeRealtime();
    static void UpdateTimeVars();

protected:
    void Wake() override;
    void Start() override;
    void Update() override;

private:
    void Initialize();
    void Begin();
    std::shared_ptr<ScenarioTree> ReadTree(Budget& budget);
    std::shared_ptr<StageNested> RootBlock(std::shared_ptr<ScenarioTree> of);
    std::string Address() const;
    void Advance(ScenarioThread& thread);
    void PayForTurn(const ScenarioThread& thread);
    bool GoesOn() const;
    void Fail(const ScriptLine& at, std::string_view cause);
    void OnSceneOpened(Corvane::Scene& scene, Corvane::SceneLoader::Mode mode);

    std::shared_ptr<ScenarioTree> tree;
    std::vector<std::unique_ptr<ScenarioThread>> threads;
    std::vector<int> errorsLines;
    bool waitsToBegin = false; // it was started in a frame that was used up
    struct {
        long frame = -1;
        std::size_t characters = 0;
        ScriptLine lastLine;
    } cost;
};

} // namespace Orvel::ToolKit::Scenario

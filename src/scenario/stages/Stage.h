#pragma once
#include "scenario/stages/Arguments.h"
#include "scenario/stages/VariableSet.h"
#include "scenario/tree/ScenarioTree.h"

#include <memory>

namespace Orvel::ToolKit::Scenario {

class ScenarioPlayer;
struct ScenarioThread;

/// A line that is being run, and the base of all commands. Its block sets it up, calls `Init` once, then `Update` at
/// once and in every frame until it is finished. What it throws ends the script.
class Stage : public std::enable_shared_from_this<Stage> {
public:
    static constexpr std::string_view AssignSymbol = ":=";

    virtual ~Stage() = default;

    /// A new stage of a kind, set up: what the registry wants as a creator.
    template<class Kind> static std::shared_ptr<Stage> Create(Stage* parent, ScenarioEntry* source) {
        auto stage = std::make_shared<Kind>();
        stage->Setup(parent, source);
        return stage;
    }
    /// Shares what the parent has, and moves the parent's `Line` here. Without a source it stays finished.
    Stage& Setup(Stage* parent, ScenarioEntry* source);

    virtual void Init(std::string_view /*commandName*/, Arguments) {}
    virtual void Update() {}
    virtual void OnGUI() {}

    class ScenarioPlayer* ScenarioPlayer = nullptr;
    struct ScenarioThread* ScenarioThread = nullptr;
    Stage* ParentStage = nullptr;       // null for the root of a thread
    std::size_t Depth = 0;              // how many are above it
    std::shared_ptr<ScenarioTree> Tree; // keeps the source
    ScenarioEntry* Source = nullptr;
    bool IsFinished = true;
    std::optional<int> Line;
    /// The block variables, texts and objects: those of the macro call that it is in, or else of its script's run.
    std::shared_ptr<VariableSet> Substitutes;

    /// Carries out "name := expression"; a name that ends with "$" is a block variable.
    ///     [n] := 2 + 1:6       from left to right; where nothing is computed the words stay, with their ranges drawn
    ///     [text] :== 1 + 2     as it stands
    ///     {hand} := Arm/Hand   the nearest such object below `object`, or without a path that itself
    void AssignVariable(std::string_view sourceData, Corvane::Ref<Corvane::Object> object);

    /// The object of the first object variable that the entry's text names, or else its own.
    Corvane::Object* SubstituteObj(const ScenarioEntry& entry) const;
    template<class T> T* MainObject() const { return Source ? dynamic_cast<T*>(SubstituteObj(*Source)) : nullptr; }
    /// `IterateGroup` for the object of this line, and for those of the lines under it.
    template<class T> std::vector<T*> GatherObjects(bool includeThis, bool includeNested, bool useGroup) const {
        if (!Source) return {};
        std::vector<T*> all = IterateGroup<T>(includeThis ? SubstituteObj(*Source) : nullptr, useGroup);
        if (!includeNested) return all;
        for (const ScenarioEntry& child : Source->Subentries)
            for (T* each : IterateGroup<T>(SubstituteObj(child), useGroup)) all.push_back(each);
        return all;
    }
    /// The members of the object's GameObjectGroup, or else the object, each as a T; null for one that is none.
    template<class T> static std::vector<T*> IterateGroup(Corvane::Object* object, bool useGroup) {
        std::vector<T*> all;
        for (auto [target, transform] : Targets(object, useGroup)) all.push_back(ObjOrTfmTo<T>(target, transform));
        return all;
    }
    /// The first that is a T: the object, the transform, its scene object, a component there. Else null.
    template<class T> static T* ObjOrTfmTo(Corvane::Object* targetObj, Corvane::Transform* transform) {
        if (T* itself = dynamic_cast<T*>(targetObj)) return itself;
        if (T* itself = dynamic_cast<T*>(transform)) return itself;
        return transform ? Corvane::FindOn<T>(transform->Owner()) : nullptr;
    }

private:
    static std::vector<std::pair<Corvane::Object*, Corvane::Transform*>> Targets(Corvane::Object* object,
                                                                                 bool useGroup);
};

} // namespace Orvel::ToolKit::Scenario

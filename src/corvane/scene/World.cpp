/*
 * Makes, copies, wakes and ends the objects of the scenes, and runs the frame. New objects are
 * made asleep by CreateAsleep or CopyAsleep, filled in, and then woken together by Rouse. Destroy
 * merely puts an object on the list `doomed`; DestroyDoomed, near the end of Frame, takes it
 * apart, so pointers stay good through the updates. Scenes go the same way: CloseScene dooms their
 * roots, and RemoveClosedScenes drops a scene once it is empty.
 */
#include "corvane/scene/World.h"

#include "corvane/EngineTypes.h"
#include "corvane/animation/Tween.h"
#include "corvane/assets/Assets.h"
#include "corvane/core/Container.h"
#include "corvane/core/PerWorld.h"
#include "corvane/core/Waits.h"
#include "corvane/graphics/RenderTexture.h"
#include "corvane/input/Input.h"
#include "corvane/input/PointerEvents.h"
#include "corvane/scene/EndsWithPath.h"
#include "corvane/scene/GuardedEachFrame.h"
#include "corvane/scene/SceneLoader.h"
#include "corvane/scene/Twins.h"
#include "corvane/system/Preferences.h"
#include "corvane/system/StoredFile.h"
#include "corvane/ui/Canvas.h"
#include "corvane/ui/ElementLayout.h"

#include <algorithm>

namespace Corvane {

// Set early in the constructor and cleared last in the destructor, so whatever ends in between can
// still reach the world.
World* world = nullptr;

/// As with any object, what waits on it is cancelled, and its memory goes with the last task that holds it.
static void End(Scene& scene) {
    scene.Kill();
    scene.End();
}

World::World() {
    if (world) throw InvalidOperation("there is a world already");
    world = this;
    Detail::clock = &clock;
    RegisterEngineTypes();
    MainThread::Claim();
    PerWorldStates::Begin();
    // "Templates" is not loaded, so Visit and the searches built on it pass it over. CloseScenes
    // leaves it and "Kept" alone.
    kept = scenes.emplace_back(std::make_unique<Scene>("Kept", "", true)).get();
    templates = scenes.emplace_back(std::make_unique<Scene>("Templates", "", false)).get();
    active = scenes.emplace_back(std::make_unique<Scene>("Main", "", true)).get();
    container = std::make_unique<Container>();
}

/// What runs, the objects, the assets. Whatever ends later may bring new ones, so each step of the world's end does
/// this.
void World::Sweep() {
    WorkerThreads::Finish();
    MainThread::RunPosted();
    Tweens::KillAll();
    FrameWait::CancelAll();
    auto anyRoot = [this]() -> Transform* {
        // The last root, which TransformList can drop without leaving a gap. It is asked for anew
        // after each one, whatever the callbacks have added.
        for (const auto& scene : scenes)
            if (!scene->roots.IsEmpty()) return scene->roots.All().back();
        return nullptr;
    };
    while (Transform* root = anyRoot()) DestroyNow(root->Owner()); // the last callbacks may still create some
    for (const auto& each : std::exchange(doomed, {})) // what is in no scene, and would have gone with the next frame
        if (Object* target = each.object.Get()) DestroyNow(*target);
    Assets::UnloadAll();
    RenderTexture::DestroyTemporary();
    RoutineList::Step();
}

World::~World() {
    Sweep();
    // The containers end from the newest scene to the oldest, and then the world's own. The sweeps
    // around these steps take what each has left or brought.
    for (auto scene = scenes.rbegin(); scene != scenes.rend(); ++scene) (*scene)->container = nullptr;
    container = nullptr;
    PerWorldStates::Stop();
    Sweep();
    PerWorldStates::Free();
    Sweep();
    Preferences::Close();
    StoredFile::WaitForDisk();
    PointerEvents::Reset();
    Input::Reset();
    for (auto& owned : std::exchange(scenes, {})) End(*owned.release());
    world = nullptr;
}

// Create, CopyStructure and SceneReader all begin here. The transform comes first in the list of
// components and last among its siblings; the parent is set directly, as there is no place in the
// world to keep yet.
SceneObject& World::CreateAsleep(std::string name, Transform* parent, Scene& scene, const TypeInfo& transformType) {
    if (parent) parent->Owner().RefuseWhileDying();
    SceneObject& object = *Build<SceneObject>();
    object.name = std::move(name);
    object.scene = &scene;
    object.asleep = true;
    object.components.reserve(4); // most have no more
    object.transform = static_cast<Transform*>(&object.AddAsleep(transformType));
    object.transform->parent = parent;
    (parent ? parent->children : scene.roots).Add(*object.transform);
    ++Transform::treeVersion;
    return object;
}

void World::Rouse(const std::vector<SceneObject*>& roots) {
    std::vector<Ref<SceneObject>> changed;
    for (SceneObject* root : roots) {
        // Inactive objects as well, or they would still be asleep when they are switched on later.
        // All roots are gathered before FollowAll, so none is followed while another is still
        // asleep.
        root->Visit(Search::InactiveToo, [](SceneObject& object) { object.asleep = false; });
        root->CollectChanged(changed);
    }
    SceneObject::FollowAll(changed);
}

SceneObject& World::Create(std::string name, Transform* parent) {
    SceneObject& object =
        CreateAsleep(std::move(name), parent, parent ? *parent->Owner().scene : *active, TypeOf<Transform>());
    Rouse({&object});
    return object;
}

SceneObject& World::CopyStructure(const SceneObject& source, Transform* parent, Scene& scene, Twins& twins) {
    SceneObject& copy = CreateAsleep(source.name, parent, scene, *source.transform->Type());
    copy.tag = source.tag;
    copy.layer = source.layer;
    copy.flags = source.flags;
    copy.switchedOn = source.switchedOn;
    copy.origin = source.origin;
    copy.hold = AssetHold(source.origin);
    // Taken from the origin and not from the source's hold, since the parts of a template itself
    // have none.
    copy.transform->children.items.reserve(source.transform->Children().size());
    twins.Add(const_cast<SceneObject&>(source), copy);
    twins.Add(*source.transform, *copy.transform);
    for (Component* component : source.components) {
        if (component == source.transform) continue;
        Component& twin = copy.AddAsleep(*component->Type());
        twin.allowance = component->allowance;
        twins.Add(*component, twin);
    }
    for (Transform* child : source.transform->children) CopyStructure(child->Owner(), copy.transform, scene, twins);
    return copy;
}

SceneObject& World::CopyAsleep(const SceneObject& source, Transform* parent, Scene& scene) {
    source.RefuseWhileDying();
    if (parent) parent->Owner().RefuseWhileDying();
    Twins twins;
    // Made as a root first. Were the copy put below the source at once, the walk through the
    // children would come upon the copy itself and copy that too, without end.
    SceneObject& copy = CopyStructure(source, nullptr, scene, twins);
    try {
        // Fields come after the whole structure, because a reference may point to any object of
        // the tree, and Twins must know the copy of that one.
        twins.CopyFields();
    } catch (...) {
        Destroy(&copy);
        throw;
    }
    if (parent) { // only now, since it may be inside the source itself
        scene.roots.Remove(*copy.transform);
        copy.transform->parent = parent;
        parent->children.Add(*copy.transform);
        ++Transform::treeVersion;
    }
    copy.transform->OnParentChanged();
    return copy;
}

SceneObject& World::Copy(const SceneObject& source, Transform* parent,
                         const std::function<void(SceneObject&)>& prepare) {
    SceneObject& copy = CopyAsleep(source, parent, parent ? *parent->Owner().scene : *active);
    copy.name += "(Clone)";
    try {
        // The copy is still asleep, so what `prepare` sets is there before anything in it wakes.
        if (prepare) prepare(copy);
    } catch (...) {
        Destroy(&copy);
        throw;
    }
    Rouse({&copy});
    return copy;
}

void World::KeepAcrossScenes(SceneObject& object) {
    object.RefuseWhileDying();
    if (object.transform->Parent()) object.transform->SetParent(nullptr);
    // By now it is a root of its old scene. MoveToScene comes last, because the list to leave is
    // found through `object.scene`.
    object.scene->roots.Remove(*object.transform);
    kept->roots.Add(*object.transform);
    ++Transform::treeVersion;
    object.MoveToScene(*kept);
}

void World::Destroy(Object* object, float afterSeconds) {
    if (dynamic_cast<Transform*>(object)) throw InvalidOperation("an object can't lose its transform");
    // With the game clock at 12, a delay of 5 gives 17; without one, 0 is due at the next
    // DestroyDoomed. A null object is passed over, and one doomed twice is simply not found the
    // second time.
    if (object) doomed.push_back({object, afterSeconds > 0 ? clock.game + afterSeconds : 0});
}

void World::DestroyDoomed() {
    std::size_t spared = 0;
    for (std::size_t i = 0; i < doomed.size(); ++i) { // callbacks and ended waits may doom more
        // Those not yet due move to the front: at time 12, entries for 20, 0 and 30 leave 20 and
        // 30, and `spared` is 2. An index, unlike an iterator, stays good when the list grows
        // meanwhile.
        if (doomed[i].at > clock.game)
            doomed[spared++] = doomed[i];
        else if (Object* target = doomed[i].object.Get())
            DestroyNow(*target);
    }
    doomed.resize(spared);
}

void World::CollectDying(SceneObject& object) {
    // From here on SetParent, CopyAsleep and others refuse it through RefuseWhileDying. Parents
    // are listed before their children.
    object.dying = true;
    dyingObjects.push_back(&object);
    dyingComponents.insert(dyingComponents.end(), object.components.begin(), object.components.end());
    for (Transform* child : object.transform->children) CollectDying(*child->owner);
}

/// In this order: callbacks while everything still stands, then all references die, then waits end, then memory goes.
void World::DestroyNow(Object& target) {
    // The two lists belong to the world and are used again each time, so one DestroyNow must not
    // run inside another; callbacks go through Destroy, which just lists the target.
    dyingComponents.clear();
    dyingObjects.clear();
    if (auto* object = dynamic_cast<SceneObject*>(&target)) {
        CollectDying(*object);
        // The top object alone leaves its siblings. Those below stay linked, so their callbacks
        // can still walk the tree.
        object->transform->Siblings().Remove(*object->transform);
    } else if (auto* component = dynamic_cast<Component*>(&target)) {
        dyingComponents.push_back(component);
        std::erase(component->owner->components, component);
    } else {
        dyingObjects.push_back(&target); // an asset
    }
    ++Transform::treeVersion; // already now, so that no callback finds what has left
    for (Component* component : dyingComponents) component->dying = true;
    for (Component* component : dyingComponents) {
        // `running` is cleared before Leave, and OnDestroy goes to those marked awake: what has
        // not been woken gets no farewell.
        if (std::exchange(component->running, false)) component->Leave();
        component->StopRoutines();
        if (component->awake) Guarded(*component, "OnDestroy", [&] { component->OnDestroy(); });
    }
    for (Component* component : dyingComponents) // a task that goes on and fails shall still say where it was
        if (component->IsPinned()) component->name = component->owner->Title();
    dyingObjects.insert(dyingObjects.end(), dyingComponents.begin(), dyingComponents.end());
    for (Object* object : dyingObjects) object->Kill();
    for (Object* object : dyingObjects) object->End();
}

void World::Visit(Search search, const std::function<void(SceneObject&)>& visit) const {
    VisitUntil(search, [&](SceneObject& object) {
        visit(object);
        return false;
    });
}

bool World::VisitUntil(Search search, const std::function<bool(SceneObject&)>& visit) const {
    for (std::size_t i = 0; i < scenes.size(); ++i) { // a visitor may change them
        if (!scenes[i]->isLoaded) continue;
        for (std::size_t k = 0; k < scenes[i]->roots.All().size(); ++k)
            if (scenes[i]->roots.All()[k]->Owner().VisitUntil(search, visit)) return true;
    }
    return false;
}

bool EndsWithPath(const SceneObject& object, std::string_view path) {
    std::size_t slash = path.rfind('/');
    // "Room/Bear" compares "Bear" with the object, then "Room" with its parent, and stops there:
    // House/Room/Bear fits, a Bear without a parent doesn't.
    if (object.name != path.substr(slash == path.npos ? 0 : slash + 1)) return false;
    if (slash == path.npos) return true;
    const Transform* parent = object.GetTransform().Parent();
    return parent && EndsWithPath(parent->Owner(), path.substr(0, slash));
}

SceneObject* World::FindActive(const std::function<bool(const SceneObject&)>& fits) const {
    SceneObject* found = nullptr;
    VisitUntil(Search::ActiveOnly, [&](SceneObject& object) {
        if (fits(object)) found = &object;
        return found != nullptr;
    });
    return found;
}
SceneObject* World::FindByPath(std::string_view path) const {
    return FindActive([&](const SceneObject& object) { return EndsWithPath(object, path); });
}
SceneObject* World::FindByTag(std::string_view tag) const {
    return FindActive([&](const SceneObject& object) { return object.tag == tag; });
}

Scene& World::OpenScene(std::string name, std::string path) {
    active = scenes.emplace_back(std::make_unique<Scene>(std::move(name), std::move(path), true)).get();
    return *active;
}

void World::CloseScene(Scene& scene) {
    if (std::ranges::find(closing, &scene) != closing.end()) return;
    for (Transform* root : scene.roots) Destroy(&root->Owner());
    closing.push_back(&scene);
}

void World::CloseScenes() {
    for (const auto& scene : scenes)
        if (scene.get() != kept && scene.get() != templates) CloseScene(*scene);
}

bool World::IsClearingScenes() const {
    return std::ranges::any_of(closing, [](Scene* scene) { return scene->container || !scene->roots.IsEmpty(); });
}

void World::RemoveClosedScenes() {
    for (std::size_t i = 0; i < closing.size();) { // who hears of one may close more
        if (closing[i]->roots.IsEmpty()) {
            // It is erased from `closing` after RemoveScene, so if somebody closes it again
            // meanwhile, CloseScene finds it there and does nothing.
            RemoveScene(*closing[i]);
            closing.erase(closing.begin() + long(i));
        } else { // something new came into it; it goes with the next frame
            for (Transform* root : closing[i++]->roots) Destroy(&root->Owner());
        }
    }
}

void World::RemoveScene(Scene& scene) {
    std::ranges::find(scenes, &scene, &std::unique_ptr<Scene>::get)->release();
    std::erase(scenes, nullptr);
    // When just "Kept" and "Templates" are left, the last one is "Templates", so "Kept" becomes
    // active; otherwise the latest scene does.
    if (active == &scene) active = scenes.back().get() == templates ? kept : scenes.back().get();
    scene.container = nullptr;
    SceneLoader::OnClosed(scene);
    End(scene);
}

/// Calls one of the callbacks that come each frame. Nobody gets one before its start.
void World::CallAll(FrameList& list, const char* name, void (Component::*callback)()) {
    // Earlier callbacks may have made components; they get their Start first.
    StartNew();
    const TimeAllowance::Round round;
    list.Walk([&](Component& component) { GuardedEachFrame(component, name, [&] { (component.*callback)(); }); });
}

/// Also those that come while others start.
void World::StartNew() {
    const TimeAllowance::Round round;
    for (starts.Compact(); !starts.IsEmpty(); starts.Compact())
        starts.Walk([this](Component& component) {
            // Removed and marked before Start runs, so one that throws is not started again. Start
            // may bring new components; the outer loop goes on until none is left.
            starts.Remove(component);
            component.started = true;
            TimeAllowance::Begin(component.Allowance());
            Guarded(component, "Start", [&] { component.Start(); });
        });
}

/// For a frame that bundles have made too slow. Who is to blame too often is shut out, with a warning.
void World::BlameCostliest() {
    const std::vector<Component*> all = FindAll<Component>(Search::InactiveToo);
    const Component* costliest = nullptr;
    double most = 0;
    // What was paid belongs to the payer as a whole, so its components tie; with `>` the first of
    // them gives its title to the warning.
    for (const Component* component : all)
        if (const TimeAllowance* payer = component->Allowance(); payer && payer->Paid() > most) {
            costliest = component;
            most = payer->Paid();
        }
    if (!costliest || !costliest->Allowance()->Blame()) return;
    Log(LogLevel::Warning,
        costliest->Owner().Title() + " takes too much time, so nothing of its bundle is shown any more");
    for (Component* component : all)
        if (component->Allowance() == costliest->Allowance()) component->Follow();
}

void World::TickServices() {
    container->Tick();
    for (std::size_t i = 0; i < scenes.size(); ++i)
        if (scenes[i]->container) scenes[i]->container->Tick();
}

void World::Frame(float seconds, const std::function<void()>& draw) {
    clock.Advance(seconds);
    Input::Step();
    StartNew();
    Canvas::ReturnOverlays();
    PointerEvents::Step(); // only now, so that nobody hears of a press before its start
    TickServices();
    CallAll(updates, "Update", &Component::Update);

    RoutineList::Step();
    // Before RunPosted, so that what the workers have posted is still run in this frame.
    if (WorkerThreads::WaitsEachFrame()) WorkerThreads::Finish();
    MainThread::RunPosted();
    FrameWait::Step();

    Tweens::Step();
    CallAll(animations, "Animate", &Component::Animate);
    CallAll(lateUpdates, "LateUpdate", &Component::LateUpdate);
    StartNew(); // so that nothing is seen before its start
    // After the callbacks that may move or resize something, and before it is drawn.
    ElementLayout::ArrangeAll();
    if (draw) draw();

    RoutineList::StepAtFrameEnd();
    if (TimeAllowance::EndFrame()) BlameCostliest();
    // The order counts: dead objects empty their scenes, empty scenes can be removed, and assets
    // that nothing holds any more can then be unloaded.
    DestroyDoomed();
    RemoveClosedScenes();
    Assets::UnloadUnheld();
    RenderTexture::DestroyUnborrowed();
    for (FrameList* list : {&updates, &lateUpdates, &starts, &animations}) list->Compact();
    Preferences::Flush();
}

void World::SetPaused(bool paused) {
    if (std::exchange(isPaused, paused) == paused) return;
    // A callback may destroy what is in this list: that is just noted until the end of a frame, so
    // the pointers stay good.
    for (Component* component : FindAll<Component>())
        if (component->Type()->Has(Callback::Pause))
            Guarded(*component, "OnPause", [&] { component->OnPause(paused); });
    Preferences::Flush(); // the device may end a paused program without another frame
    if (paused) StoredFile::WaitForDisk();
}
void World::SetFocused(bool focused) {
    if (std::exchange(isFocused, focused) == focused) return;
    for (Component* component : FindAll<Component>())
        if (component->Type()->Has(Callback::Focus))
            Guarded(*component, "OnFocus", [&] { component->OnFocus(focused); });
}
void World::Quit() {
    // `hasQuit` stays set, so OnQuit comes at most once however often this is called.
    if (std::exchange(hasQuit, true)) return;
    for (Component* component : FindAll<Component>())
        if (component->Type()->Has(Callback::Quit)) Guarded(*component, "OnQuit", [&] { component->OnQuit(); });
}

} // namespace Corvane

#pragma once
#include "corvane/core/Clock.h"
#include "corvane/scene/FrameList.h"
#include "corvane/scene/SceneObject.h"

#include <memory>
#include <string_view>

namespace Corvane {

class Container;
class Twins;

/// Everything that is alive: the scenes with their objects, and the frames in which they live. There is one at a time.
class World {
public:
    World();
    World(const World&) = delete;
    ~World(); // destroys all objects and cancels all waits

    Clock clock;

    /// A new object with nothing on it, last among the parent's children or in the active scene.
    SceneObject& Create(std::string name, Transform* parent = nullptr);

    /// A copy of a whole tree with its authored fields; references inside it point to the copies. Its name gets
    /// "(Clone)". It wakes inside this call, after `prepare`, unless its parent is inactive.
    SceneObject& Copy(const SceneObject& source, Transform* parent = nullptr,
                      const std::function<void(SceneObject&)>& prepare = {});

    /// Destroys a scene object with all below it, or a component, at the end of this frame or of the first one after so
    /// many game seconds. Until then it works as before. Null is ignored; a transform alone is refused.
    void Destroy(Object* object, float afterSeconds = 0);

    /// The object stays when scenes change.
    void KeepAcrossScenes(SceneObject& object);

    /// Everything that happens between two pictures. `draw` makes the picture, between the layout and the frame's end.
    void Frame(float seconds, const std::function<void()>& draw = {});

    // What the device tells; each reaches the components only when it changes something.
    void SetPaused(bool paused);
    bool IsPaused() const { return isPaused; }
    void SetFocused(bool focused);
    void Quit();
    bool HasQuit() const { return hasQuit; }

    /// All loaded components of a class or interface, in the order of the scenes and of their trees.
    template<class T> std::vector<T*> FindAll(Search search = Search::ActiveOnly) const {
        std::vector<T*> all;
        Visit(search, [&](SceneObject& object) {
            for (T* found : object.GetAll<T>()) all.push_back(found);
        });
        return all;
    }
    /// The first of them, or null.
    template<class T> T* Find(Search search = Search::ActiveOnly) const {
        T* found = nullptr;
        VisitUntil(search, [&](SceneObject& object) { return (found = object.Get<T>()) != nullptr; });
        return found;
    }
    /// An active object by name, or by a path of names ("Canvas/Play") from a root or from anywhere; or null.
    SceneObject* FindByPath(std::string_view path) const;
    SceneObject* FindByTag(std::string_view tag) const;
    /// Calls `visit` for all loaded objects, in that order.
    void Visit(Search search, const std::function<void(SceneObject&)>& visit) const;
    /// The same until `visit` returns true; tells whether it did.
    bool VisitUntil(Search search, const std::function<bool(SceneObject&)>& visit) const;

    // The scenes. Loading them by name is the business of SceneLoader.h.
    Scene& ActiveScene() const { return *active; }
    Scene& Templates() const { return *templates; }
    const std::vector<std::unique_ptr<Scene>>& Scenes() const { return scenes; }
    Scene& OpenScene(std::string name, std::string path); // becomes the active one
    /// With its objects, at the end of this frame. If it was the active one, the last one opened takes over.
    void CloseScene(Scene& scene);
    void CloseScenes(); // all that are open

    /// The services that live as long as the program; a scene's own container sees them.
    std::unique_ptr<Container> container;

private:
    friend class Component;
    friend class SceneObject;
    friend class SceneReader;
    friend class SceneLoader;
    friend class Assets;

    SceneObject& CreateAsleep(std::string name, Transform* parent, Scene& scene, const TypeInfo& transformType);
    SceneObject& CopyAsleep(const SceneObject& source, Transform* parent, Scene& scene);
    SceneObject* FindActive(const std::function<bool(const SceneObject&)>& fits) const;
    SceneObject& CopyStructure(const SceneObject& source, Transform* parent, Scene& scene, Twins& twins);
    /// Ends the making of these trees: first all flags, then the callbacks.
    void Rouse(const std::vector<SceneObject*>& roots);

    void Sweep();
    void StartNew();
    void CallAll(FrameList& list, const char* name, void (Component::*callback)());
    void BlameCostliest();
    void TickServices();
    void DestroyDoomed();
    void DestroyNow(Object& target);
    void CollectDying(SceneObject& object);
    void RemoveClosedScenes();
    void RemoveScene(Scene& scene);
    bool IsClearingScenes() const;

    struct Doomed {
        Ref<Object> object;
        double at;
    };
    std::vector<std::unique_ptr<Scene>> scenes;
    Scene *kept, *templates, *active;
    std::vector<Scene*> closing;
    FrameList updates{0}, lateUpdates{1}, starts{2}, animations{3};
    std::vector<Doomed> doomed;
    std::vector<Component*> dyingComponents; // those of the tree that is being destroyed
    std::vector<Object*> dyingObjects;
    int replacingLoads = 0; // how many scenes were asked for in place of the others
    bool isPaused = false, isFocused = true, hasQuit = false;
};

/// The one that runs, or null.
extern World* world;

} // namespace Corvane

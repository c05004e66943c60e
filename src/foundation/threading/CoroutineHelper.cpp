/*
 * Runs routines for callers without a component on one scene object, made at the first request and
 * kept from then on, and builds routines that wait and then call back.
 */
#include "foundation/threading/CoroutineHelper.h"

#include "corvane/scene/World.h"

using namespace Corvane;

namespace Orvel::ToolKit {

static Ref<CoroutineHelper::VoidBehaviour> coroutineHandler;

RoutineHandle CoroutineHelper::StartCoroutine(Routine routine) {
    if (!coroutineHandler) {
        SceneObject& object = world->Create("__coroutineHandler");
        world->KeepAcrossScenes(object);
        coroutineHandler = &object.Add<VoidBehaviour>();
    }
    return coroutineHandler->Run(std::move(routine));
}

Routine CoroutineHelper::WaitEndOfFrameThenCallback(std::function<void()> callback) {
    co_yield EndOfFrame();
    if (callback) callback();
}

Routine CoroutineHelper::WaitThenCallback(float time, std::function<void()> callback) {
    co_yield Seconds(time);
    if (callback) callback();
}

Routine CoroutineHelper::WaitThenCallback(int frame, std::function<void()> callback) {
    // With 2 it yields twice and calls back on the third step; with 0 or less it never yields.
    for (; frame > 0; --frame) co_yield OneFrame();
    if (callback) callback();
}

} // namespace Orvel::ToolKit

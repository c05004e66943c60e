#pragma once
#include "corvane/core/Log.h"
#include "corvane/core/detail/Residence.h"
#include "corvane/scene/World.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

/// A world of its own for each test, stepped by hand. When the test ends, nothing may be left of it, and whatever was
/// logged must have been expected. The test itself may own subscriptions, `event.Add(this, …)`: they end before its
/// world does. Content folders, device, screen and chance are as new for each.
class EngineTest : public testing::Test {
protected:
    EngineTest();
    ~EngineTest() override;

    static void Run(float seconds, float step = 1 / 60.0f);

    /// The error lines since the last call.
    std::vector<std::string> TakeErrors() { return std::exchange(errors, {}); }
    /// All lines since the last call, errors too, which still have to be taken.
    std::vector<std::string> TakeLines() { return std::exchange(lines, {}); }

    template<class T> T& Make(const std::string& name = "object") { return world.Create(name).Add<T>(); }
    /// An object as a scene file would describe it.
    Corvane::SceneObject& Read(const std::string& data);
    /// Appends how a task ends, when it does.
    static Corvane::Task<> Note(Corvane::Task<> task, std::vector<Corvane::TaskStatus>& ends);

private:
    Corvane::LogHandler formerHandler;
    std::vector<std::string> lines, errors;
    Corvane::Object* life = new Corvane::Object;
    Corvane::Residence residence{this, 1, *life}; // the test alone, none of its members

protected:
    std::optional<Corvane::World> ownWorld;
    Corvane::World& world;
    /// Ends the world early, for tests of what then happens.
    void EndWorld() { ownWorld.reset(); }
};

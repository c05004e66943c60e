/*
 * Sets up one test's world and takes it down again. From construction on, log lines go into the
 * test's lists; the destructor ends the world first and only then looks at the errors and objects
 * left, so trouble during the ending counts too.
 */
#include "corvane/EngineFixture.h"

#include "corvane/assets/Content.h"
#include "corvane/core/JsonText.h"
#include "corvane/graphics/Screen.h"
#include "corvane/scene/SceneReader.h"
#include "corvane/system/Device.h"
#include "corvane/system/Random.h"

#include <nlohmann/json.hpp>

using namespace Corvane;

/// A run of a whole program leaves traces, too, so this comes before a test and after it.
static void ForgetProgram() {
    Content::SetFolders({});
    ThisDevice() = {};
    Screen::width = 1280, Screen::height = 720;
    Random::Seed(0);
}

EngineTest::EngineTest()
    : formerHandler(SetLogHandler([this](LogLevel level, const std::string& text) {
          lines.push_back(text);
          if (level == LogLevel::Error) errors.push_back(text);
      })),
      ownWorld(std::in_place),
      world(*ownWorld) {
    ForgetProgram();
}

EngineTest::~EngineTest() {
    life->Kill(); // the members of the test's own class have gone
    life->Pin();
    life->End();
    // After a test's own EndWorld this does nothing more. `life` stays pinned meanwhile, and is
    // let go before objects are counted.
    EndWorld();
    life->Unpin();
    SetLogHandler(formerHandler);
    EXPECT_THAT(errors, testing::IsEmpty());
    EXPECT_EQ(Object::Count().living, 0u);
    EXPECT_EQ(Object::Count().held, 0u) << "something waits for ever";
    ForgetProgram();
}

SceneObject& EngineTest::Read(const std::string& data) {
    return world.Copy(*SceneReader(world.Templates()).Read(ParseJson(data)).front());
}

// The pointer is used when the task ends, so the vector must live until then.
static Task<> NoteEnd(Task<> task, std::vector<TaskStatus>* ends) { ends->push_back(co_await task.Settled()); }
Task<> EngineTest::Note(Task<> task, std::vector<TaskStatus>& ends) { return NoteEnd(task, &ends); }

void EngineTest::Run(float seconds, float step) {
    // Whole steps only: Run(0.1f, 0.04f) makes three frames, 0.12 seconds in all.
    for (float passed = 0; passed < seconds; passed += step) Corvane::world->Frame(step);
}

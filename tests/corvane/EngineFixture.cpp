#include "corvane/EngineFixture.h"

using namespace Corvane;

EngineTest::EngineTest()
    : formerHandler(SetLogHandler([this](LogLevel level, const std::string& text) {
          lines.push_back(text);
          if (level == LogLevel::Error) errors.push_back(text);
      })),
      ownWorld(std::in_place),
      world(*ownWorld) {}

EngineTest::~EngineTest() {
    EndWorld();
    SetLogHandler(formerHandler);
    EXPECT_THAT(errors, testing::IsEmpty());
    EXPECT_EQ(Object::Count().living, 0u);
    EXPECT_EQ(Object::Count().held, 0u) << "something waits for ever";
}

void EngineTest::Run(float seconds, float step) {
    for (float passed = 0; passed < seconds; passed += step) Corvane::world->Frame(step);
}

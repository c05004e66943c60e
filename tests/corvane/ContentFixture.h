#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"

/// An engine test with a content folder of its own, which goes when the test ends.
class ContentTest : public EngineTest {
protected:
    ContentTest();

    void WriteContent(const std::string& name, const std::string& text);

    const TemporaryFolder folder;
};

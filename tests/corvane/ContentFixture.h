#pragma once
#include "corvane/EngineFixture.h"
#include "corvane/TemporaryFolder.h"

/// An engine test with a content folder of its own, which goes when the test ends. Its frames wait for the worker
/// threads, so that loads end in a fixed frame.
class ContentTest : public EngineTest {
protected:
    ContentTest();
    ~ContentTest() override;

    void WriteContent(const std::string& name, const std::string& text);

    const TemporaryFolder folder;
};

#pragma once
#include "corvane/EngineFixture.h"

#include <filesystem>

/// An engine test with a content folder of its own, which goes when the test ends.
class ContentTest : public EngineTest {
protected:
    ContentTest();
    ~ContentTest() override;

    void WriteContent(const std::string& name, const std::string& text);

    const std::filesystem::path folder;
};
